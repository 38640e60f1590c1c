import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { usersPublicSelect } from '@/account/usersPublicSelect';
import { usersPublicServerSelect } from '@/account/usersPublicServerSelect';
import { useUserServerActions } from '@/account/useUserServerActions';
import { ButtonTitle } from '@/components/buttons';
import { Modal } from '@/components/Modal';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useLoadableValue } from '@/core/hooks';
import { isModerationActive } from '@/core/utils';
import type { Comment } from '@/services/records';
import { createThemeStyles, testID, useThemeStyles } from '@/theme';
import { H3, SmallText } from '@/theme/texts';
import { moderateComment, type CommentPlace } from '../sending/moderateComment';

type Props = CommentPlace & Pick<Comment, 'uid' | 'comment' | 'visible'> & { onClose: () => void };

/** What administrators can do about a comment and its author. */
export function CommentAction(props: Props) {
  return useAdminKeySelector('isAdmin') ? <Actions {...props} /> : null;
}

function Actions({ uid, comment, visible, onClose, ...place }: Props) {
  const styles = useThemeStyles(themeStyles);
  const { height } = useWindowDimensions();
  const { contents: author } = useLoadableValue(usersPublicSelect(uid), null);
  const [opened] = useState(() => String(Date.now()));
  const { contents: record } = useLoadableValue(usersPublicServerSelect({ id: uid, key: opened }), null);
  const { onMuteUser, onBanUser } = useUserServerActions({ uid });
  const isMuted = isModerationActive(record?.mute);
  const isBanned = isModerationActive(record?.ban);
  /** One that fails leaves the title as it is. */
  const set = (change: (isOn: boolean) => Promise<void>, isOn: boolean) => () => change(isOn).catch(() => {});

  return (
    <Modal {...testID('comment_modal_action')} animationType="fade" style={styles.around} onPressOutside={onClose}>
      <View style={[styles.card, { maxHeight: height * 0.85 }]}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.column}>
          {visible ? <H3 style={styles.visible}>{visible}</H3> : null}
          <SmallText selectable style={styles.text}>{`User id: ${uid}\nUser name: ${author?.name ?? ''}\n`}</SmallText>
          <SmallText style={styles.text}>{`Comment Text:\n${comment}`}</SmallText>
          <H3 style={styles.text}>Admin actions:</H3>
          <ButtonTitle alt title="Delete" onPress={() => moderateComment(place, 'delete')} />
          <ButtonTitle alt title="Hide" onPress={() => moderateComment(place, 'hide')} />
          <ButtonTitle alt title={isMuted ? 'User Unmute' : 'User Mute'} onPress={set(onMuteUser, !isMuted)} />
          <ButtonTitle alt title={isBanned ? 'User Unbanned' : 'User ban'} onPress={set(onBanUser, !isBanned)} />
          <ButtonTitle alt title="Close" onPress={onClose} />
          <SmallText style={styles.text}>{`UserInfo:\n${JSON.stringify(record ?? {}, null, '\t\t')}`}</SmallText>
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
