/*
 * Draws one comment: its author and time, its text, and a row with like and reply. CommentItem
 * looks up the author first and shows a placeholder until that is known. Item then joins what a
 * touch can do: unfold the text, open the input for a reply or, for administrators, open
 * CommentAction with a long press. The targets of likes and replies are worked out once in Item
 * and shared by the parts that need them.
 */
import { useRef, type ComponentRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useOpenSignIn } from '@/account/useOpenSignIn';
import { BrandBadge } from '@/chat/BrandBadge';
import { BrandPhotoRound } from '@/chat/BrandPhotoRound';
import { useTimePassed } from '@/components/blocks';
import { useInputFixedId, useSentInView } from '@/components/InputFixed';
import { PhotoRound } from '@/components/PhotoRound';
import { useOpenSheet } from '@/components/screens/SheetHost';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useIsTextLarge } from '@/core/hooks';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { Like } from '@/likes/Like';
import { LikeCount } from '@/likes/LikeCount';
import { noButton } from '@/platform/noButton';
import { answersBelow, commentKey } from '@/services/talk/comments';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { H3, H4, SmallText } from '@/theme/texts';
import { getReplyInputId } from '../input/inputIds';
import { sendComment } from '../sending/sendComment';
import { isVisibleComment } from './order';
import { useCommentsDisabled } from './useCommentsDisabled';
import { CommentAction } from './CommentAction';
import { CommentPlaceholder } from './CommentPlaceholder';
import type { CommentItemProps } from './commentProps';
import { CommentText, useClamp } from './CommentText';
import { useCommentAuthor } from './useCommentAuthor';

/**
 * Also part of the indent of a time that stands below the name, so that picture and indent change
 * together.
 */
const AVATAR = 32;

type Author = ReturnType<typeof useCommentAuthor>;

export function CommentItem(props: CommentItemProps) {
  const author = useCommentAuthor(props);
  // The hooks of Item, among them the one that sets up the reply input, run only once the author
  // is known.
  return author.isKnown ? <Item {...props} author={author} /> : <CommentPlaceholder />;
}

function Item({ author, ...props }: CommentItemProps & { author: Author }) {
  const { id, comment, visible, collection, collectionReply, idCollection, source } = props;
  const styles = useThemeStyles(themeStyles);
  const t = useTranslate();
  const isAdmin = useAdminKeySelector('isAdmin');
  const isReply = useAdminKeySelector('isShowCommentsReply');
  const { isCommentsLock } = useCommentsDisabled();
  const openSignIn = useOpenSignIn();
  // The key names the row state in which useClamp remembers whether this text is open, so it must
  // differ from comment to comment.
  const clamp = useClamp(commentKey(props), comment);
  const openSheet = useOpenSheet();
  const ref = useRef<ComponentRef<typeof View>>(null);
  // Where replies to this comment go. The input id and sendComment are both built from it, so a
  // text typed for this comment is sent below this comment.
  const replies = { ...answersBelow(props, collectionReply), source };
  const { onSetInputFixedId, invisibleInputFixedId } = useInputFixedId({
    id: getReplyInputId(replies),
    title: author.name,
    comment,
    onSend: (text) => sendComment({ ...replies, title: author.name, text }),
    ref,
  });
  useSentInView(id, ref);
  // Spread into both the button and the count, so that they stand for one and the same like:
  // idLike is the comment, id the list it belongs to. With comments locked, a press opens the
  // sign-in instead.
  const like = { collection, id: idCollection, idLike: id, onPressOverride: isCommentsLock ? openSignIn : undefined };
  // While invisibleInputFixedId is set the row is dimmed, and a long press does nothing even for
  // administrators.
  const canAct = isAdmin && !invisibleInputFixedId;

  // The row itself is no accessibility element and takes no tab focus, which leaves the author,
  // the text and the buttons inside to be reached one by one. A tap on the row toggles the clamp,
  // which changes nothing for a text in the plain state.
  return (
    <Pressable
      ref={ref}
      {...testBox('comment', author.name)}
      accessible={false}
      tabIndex={-1}
      style={({ pressed }) => [styles.item, pressed && styles.pressed, invisibleInputFixedId && styles.dimmed]}
      onPress={clamp.toggle}
      onLongPress={
        canAct ? () => openSheet((onClose) => <CommentAction comment={props} onClose={onClose} />) : undefined
      }
    >
      <View style={styles.box}>
        <AuthorRow {...props} author={author} />
        <CommentText text={comment} {...clamp} />
        {isAdmin && !isVisibleComment(props) ? <H3>{visible}</H3> : null}
      </View>
      <View style={styles.buttons}>
        {/* The heart does the same, and says how many. */}
        <Like testID="comment_like" accessible={false} aria-hidden tabIndex={-1} {...like}>
          <H4 style={styles.button}>{t('chat.action.like')}</H4>
        </Like>
        {isReply ? (
          <Pressable
            role="button"
            hitSlop={10}
            style={styles.reply}
            onPress={isCommentsLock ? openSignIn : onSetInputFixedId}
          >
            <H4 style={styles.button}>Reply</H4>
          </Pressable>
        ) : null}
        <View style={styles.gap} />
        <LikeCount testID="comment_like_count" isCommentBlock {...like} />
      </View>
    </Pressable>
  );
}

/**
 * A comment written as the brand gets the brand's picture and badge, while the name still comes
 * from the author. The banned badge is for administrators alone.
 */
function AuthorRow(props: CommentItemProps & { author: Author }) {
  const { author, uid, as_brand, updated_at, created_at } = props;
  const styles = useThemeStyles(themeStyles);
  const t = useTranslate();
  const navigation = useAppNavigation();
  const isAdmin = useAdminKeySelector('isAdmin');
  // A comment without updated_at, or with 0 there, shows the time since it was created.
  const time = useTimePassed(updated_at || created_at);
  // A long name needs the whole line then.
  const isLarge = useIsTextLarge();
  // With large text the head becomes a column: the time moves below the name, indented by the
  // avatar and the gap so that it starts where the name does.
  return (
    <View style={[styles.head, isLarge && styles.column]}>
      <Pressable
        {...(author.hasProfile ? { role: 'link', 'aria-label': author.name } : noButton)}
        style={({ pressed }) => [styles.author, pressed && styles.authorPressed]}
        onPress={() => navigation.navigate('UserProfile', { userId: uid })}
      >
        <View {...testBox('comment_photo')}>
          {as_brand ? (
            <BrandPhotoRound size={AVATAR} />
          ) : (
            <PhotoRound name={author.name} source={author.photo ? { uri: author.photo } : undefined} size={AVATAR} />
          )}
        </View>
        <H3 numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.7} style={styles.name}>
          {author.name}
        </H3>
        {as_brand ? <BrandBadge /> : null}
        {isAdmin && author.isBanned ? <SmallText style={styles.banned}>{t('chat.admin.bannedBadge')}</SmallText> : null}
      </Pressable>
      <SmallText
        {...testID(`comment_time ${time}`, time)}
        numberOfLines={1}
        style={[styles.time, isLarge && styles.timeBelow]}
      >
        {time}
      </SmallText>
    </View>
  );
}

/**
 * The author takes the width that is left, which puts the time at the far end, and the name may
 * shrink to leave room for the badges. The time has an opacity of 0.5 in the themes light and
 * dark, and 0.8 in others.
 */
const themeStyles = createThemeStyles(({ color, comment, id, logo, radius, space }) =>
  StyleSheet.create({
    item: { gap: space.sm },
    pressed: { opacity: 0.96 },
    dimmed: { opacity: 0.6 },
    box: { borderRadius: radius.lg, padding: space.lg, gap: space.md, backgroundColor: comment.containerUser },
    head: { flexDirection: 'row', alignItems: 'center', gap: space.md },
    column: { alignItems: 'stretch', flexDirection: 'column', gap: 0 },
    author: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.md },
    authorPressed: { opacity: 0.85 },
    name: { flexShrink: 1 },
    banned: { color: logo.secondary, fontWeight: '700', textTransform: 'uppercase', fontSize: 11 },
    timeBelow: { marginLeft: AVATAR + space.md },
    time: { color, opacity: id === 'light' || id === 'dark' ? 0.5 : 0.8 },
    buttons: { flexDirection: 'row', alignItems: 'center', gap: space.xl, paddingHorizontal: space.lg },
    button: { opacity: 0.7 },
    reply: { minHeight: 24, justifyContent: 'center' },
    gap: { flex: 1 },
  }),
);
