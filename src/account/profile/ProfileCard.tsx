/*
 * Draws a fan's public record as a card with a ban notice, a header and a bio, both for other
 * people and for the owner. The presence of onPressPhoto decides which it is, and with it whether
 * the edit buttons appear. Name and bio each have a draft of their own, fed from the record and
 * saved through the matching update hook, so editing one leaves the other alone.
 */
import dayjs from 'dayjs';
import { Pressable, StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Input } from '@/components/Input';
import { PhotoRound } from '@/components/PhotoRound';
import { SectionTitle } from '@/components/titles';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useTranslate } from '@/core/shared/text';
import type { UserPublic } from '@/core/shared/userState';
import { isModerationActive } from '@/core/utils';
import { useDateText } from '@/events/eventTexts';
import { createThemeStyles, palette, testID, useThemeStyles } from '@/theme';
import { BodyText, H2, H4, SmallText } from '@/theme/texts';
import { MAX_BIO, USER_DEFAULT_NAME } from '../userRecord';
import { EditButton } from './EditButton';
import { useDraft } from './useDraft';
import { useUserUpdateBio, useUserUpdateName } from './userUpdates';

const PHOTO = 56;
/**
 * Applies to the input alone; a longer name in the record is still shown, shrunk to fit and cut at
 * one line.
 */
const MAX_NAME = 30;

/**
 * Date.parse gives NaN for a missing or unreadable date; that is falsy, as 0 is, so the text comes
 * out empty and the header leaves the line out.
 */
const monthLine = (time: number): string => (time ? dayjs(time).format('MMM YYYY') : '');

type ProfileCardProps = {
  record: UserPublic;
  /** On the own profile: it can be changed, the photo by this. */
  onPressPhoto?: () => void;
};

/** Who a fan is, in their own words. */
export function ProfileCard({ record, onPressPhoto }: ProfileCardProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  return (
    <>
      <SectionTitle title={t('userProfile.sectionProfile')} />
      <Card cardBottom style={styles.card}>
        {isModerationActive(record.ban) ? <H4 style={styles.ban}>{t('userProfile.userBan')}</H4> : null}
        <Header record={record} onPressPhoto={onPressPhoto} />
        <Bio record={record} isOwn={onPressPhoto !== undefined} />
      </Card>
    </>
  );
}

function Header({ record, onPressPhoto }: ProfileCardProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const isAdmin = useAdminKeySelector('isAdmin');
  const { onUserUpdateName } = useUserUpdateName();
  // The draft starts from the raw name, not from the default, so somebody without a name gets an
  // empty field and does not save the default as their own.
  const draft = useDraft(record.name ?? '', onUserUpdateName);
  // An empty name falls back as well as a missing one, hence || and not ??.
  const name = record.name || USER_DEFAULT_NAME;
  const photo = <PhotoRound name={name} source={record.photo ? { uri: record.photo } : undefined} size={PHOTO} />;
  const since = useDateText(monthLine, Date.parse(record.memberSince ?? ''));
  return (
    <View style={styles.header}>
      {onPressPhoto ? (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('uploadImage.uploadNewPhoto')}
          style={styles.photo}
          onPress={onPressPhoto}
        >
          {photo}
        </Pressable>
      ) : (
        photo
      )}
      <View style={styles.facts}>
        <View style={styles.row}>
          {draft.isEditing ? (
            <Input
              {...testID('user_profile_name_input', t('signIn.input.placeholder'))}
              autoFocus
              maxLength={MAX_NAME}
              placeholder={t('signIn.input.placeholder')}
              value={draft.text}
              onChangeText={draft.setText}
              onSubmitEditing={draft.toggle}
              style={styles.nameInput}
            />
          ) : (
            <H2 numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.7} style={styles.name}>
              {name}
            </H2>
          )}
          {onPressPhoto ? (
            <EditButton id="user_profile_name_edit" label={t('signIn.input.placeholder')} draft={draft} size={40} />
          ) : null}
        </View>
        {since ? <SmallText style={styles.faint}>{t('userProfile.memberSince', { date: since })}</SmallText> : null}
        {isAdmin ? (
          <SmallText style={styles.faint}>
            {t('userProfile.fanStarsPlaced', { count: record.votedBoxers?.length ?? 0 })}
          </SmallText>
        ) : null}
      </View>
    </View>
  );
}

/**
 * Without isOwn there is no button, so a reader has nothing to open the draft with.
 */
function Bio({ record, isOwn }: { record: UserPublic; isOwn: boolean }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const { onUserUpdateBio } = useUserUpdateBio();
  // Submitting is not wired to the draft here, unlike in the name field; the edit button is what
  // ends the editing. The counter reads the draft, not the record, so it follows the typing before
  // anything is saved.
  const draft = useDraft(record.bio ?? '', onUserUpdateBio);
  const title = t('userProfile.bioTitle');
  return (
    <View style={styles.bio}>
      <View style={styles.row}>
        <H4 role="heading" style={styles.name}>
          {title}
        </H4>
        {isOwn ? <EditButton id="user_profile_bio_edit" label={title} draft={draft} size={34} /> : null}
      </View>
      {draft.isEditing ? (
        <>
          <Input
            {...testID('user_profile_bio_input', title)}
            autoFocus
            multiline
            numberOfLines={5}
            maxLength={MAX_BIO}
            placeholder={t('userProfile.bioPlaceholder')}
            value={draft.text}
            onChangeText={draft.setText}
            style={styles.bioInput}
          />
          <SmallText style={styles.counter}>{`${draft.text.length}/${MAX_BIO}`}</SmallText>
        </>
      ) : (
        <BodyText style={!record.bio && styles.faint}>{record.bio || t('userProfile.bioEmpty')}</BodyText>
      )}
    </View>
  );
}

/**
 * The row is at least 40 high, like the name field and its button, so it keeps its height when
 * editing starts. minWidth: 0 lets the facts and the name field shrink instead of pushing the
 * button out. The bio field is 5 * 20 + 28 = 128 high, which has room for five lines of 20, and
 * half of PHOTO, 28, rounds the pressable area like the photo.
 */
const themeStyles = createThemeStyles(({ space }, { body }) =>
  StyleSheet.create({
    card: { gap: space.xl },
    ban: { color: palette.danger[400] },
    header: { flexDirection: 'row', alignItems: 'center', gap: space.lg },
    photo: { borderRadius: PHOTO / 2 },
    facts: { flex: 1, minWidth: 0, gap: space.xs },
    row: { flexDirection: 'row', alignItems: 'center', gap: space.md, minHeight: 40 },
    name: { flex: 1 },
    nameInput: { height: 40, paddingVertical: 0, minWidth: 0 },
    bio: { gap: space.sm },
    bioInput: {
      flex: undefined,
      height: 5 * 20 + 28,
      lineHeight: 20,
      fontSize: body.fontSize,
      textAlignVertical: 'top',
    },
    counter: { alignSelf: 'flex-end', opacity: 0.6 },
    faint: { opacity: 0.6 },
  }),
);
