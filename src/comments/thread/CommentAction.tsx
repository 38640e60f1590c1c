/*
 * Draws a modal in which an administrator can delete or hide one comment, and mute or ban its
 * author; anybody else gets nothing. The comment comes in as a prop, but its visibility is read
 * from the live lists that hold it, so a change made meanwhile shows in the heading. Deleting and
 * hiding go through moderateComment, muting and banning through useUserModeration.
 */
import { atom, useAtomValue } from 'jotai';
import { useEffect, useMemo } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useUserModeration } from '@/account/useUserModeration';
import { ButtonTitle } from '@/components/buttons';
import { Modal } from '@/components/Modal';
import { useAdminKeySelector } from '@/core/admin/flags';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { H3, SmallText } from '@/theme/texts';
import { moderateComment } from '../sending/moderateComment';
import type { CommentItemProps } from './commentProps';
import { liveCommentsOf } from './liveComments';

type Props = { comment: CommentItemProps; onClose: () => void };

/** What administrators can do about a comment and its author. */
export function CommentAction(props: Props) {
  // The check stands apart from Actions so that the hooks there, with their subscriptions and
  // their hold on the lists, run for administrators alone.
  return useAdminKeySelector('isAdmin') ? <Actions {...props} /> : null;
}

/** It as its lists have it by now: somebody may have hidden it. */
const listedState = (comment: CommentItemProps) =>
  atom((get) => {
    const lists = liveCommentsOf(comment).map(({ state }) => get(state).items);
    // The first list that has the id decides; when none has it, the comment as it was passed in is
    // used.
    return lists.flat().find(({ id }) => id === comment.id) ?? comment;
  });

function Actions({ comment, onClose }: Props) {
  // The atom has to stay the same between renders: a new one each time would mean a new
  // subscription each time.
  const { visible } = useAtomValue(useMemo(() => listedState(comment), [comment]));
  const { uid } = comment;
  useEffect(() => {
    // Every list of these comments is asked to keep this one while the modal is mounted. The
    // returned functions end that on unmount, or when another comment comes in.
    const ends = liveCommentsOf(comment).map((live) => live.keep(comment.id));
    return () => ends.forEach((end) => end());
  }, [comment]);
  const styles = useThemeStyles(themeStyles);
  const { height } = useWindowDimensions();
  const { user, isMuted, isBanned, toggleMute, toggleBan } = useUserModeration(uid);

  const remove = async () => {
    // Only a truthy result closes the modal; after any other it stays open, as it does after Hide.
    if (await moderateComment(comment, 'delete')) onClose();
  };

  return (
    <Modal testID="comment_modal_action" animationType="fade" style={styles.around} onPressOutside={onClose}>
      <View style={[styles.card, { maxHeight: height * 0.85 }]}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.column}>
          {visible ? <H3 style={styles.visible}>{visible}</H3> : null}
          <SmallText selectable style={styles.text}>{`User id: ${uid}\nUser name: ${user.name ?? ''}\n`}</SmallText>
          <SmallText style={styles.text}>{`Comment Text:\n${comment.comment}`}</SmallText>
          <H3 style={styles.text}>Admin actions:</H3>
          <ButtonTitle alt title="Delete" onPress={remove} />
          <ButtonTitle alt title="Hide" onPress={() => moderateComment(comment, 'hide')} />
          <ButtonTitle alt title={isMuted ? 'User Unmute' : 'User Mute'} onPress={toggleMute} />
          <ButtonTitle alt title={isBanned ? 'User Unbanned' : 'User ban'} onPress={toggleBan} />
          <ButtonTitle alt title="Close" onPress={onClose} />
          <SmallText style={styles.text}>{`UserInfo:\n${JSON.stringify(user, null, '\t\t')}`}</SmallText>
        </ScrollView>
      </View>
    </Modal>
  );
}

const themeStyles = createThemeStyles(({ backgroundAlt, primary, radius, space }) =>
  StyleSheet.create({
    around: { backgroundColor: '#0008' },
    card: { width: 320, minHeight: 200, borderRadius: radius.xl, overflow: 'hidden', backgroundColor: primary },
    column: { gap: space.md, padding: space.xl },
    visible: { backgroundColor: backgroundAlt, padding: space.sm },
    text: { color: '#fff' },
  }),
);
