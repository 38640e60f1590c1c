/*
 * Shows the profile of the user named in the route: a spinner until the record is known, a short
 * text if it can't be shown, otherwise the card, the starred boxers and the scorecards.
 * `UserProfile` decides which of these it is, and `Profile` mounts only once there is a record, so
 * its hooks can count on one. Whether the profile is the reader's own decides the title, whether
 * the photo can be changed, and how a refresh works. Changes of the photo go through the sheet
 * with `UploadImage` and then into the public record.
 */
import { useAtomValue } from 'jotai';
import { useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { ButtonBackRound } from '@/components/buttons';
import { RefreshControl } from '@/components/processing';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { useOpenSheet } from '@/components/screens/SheetHost';
import { TitleAutoResizing, TitleText } from '@/components/titles';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useGoBack, useInputScrollHandler, useLoadableValue } from '@/core/hooks';
import { authState } from '@/core/shared/authState';
import { useAppRoute } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import type { UserPublic } from '@/core/shared/userState';
import { store } from '@/core/store';
import { isModerationActive } from '@/core/utils';
import { useProfileScorecards } from '@/scorecards/useProfileScorecards';
import { createThemeStyles, testBox, useTheme, useThemeStyles } from '@/theme';
import { BodyText } from '@/theme/texts';
import { readPublicRecord } from '../records/readPublicRecord';
import { usersState } from '../state';
import { usersPublicSelect } from '../usersPublicSelect';
import { ProfileCard } from './ProfileCard';
import { StarredBoxers } from './StarredBoxers';
import { UploadImage } from './UploadImage';
import { UserProfileScorecards } from './UserProfileScorecards';
import { useUserUpdatePhoto } from './userUpdates';
import { useStarredBoxers } from './useStarredBoxers';

/** A fan as others see them; the own profile can be changed here. */
export function UserProfile() {
  const { userId } = useAppRoute<'UserProfile'>().params;
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const { theme } = useTheme();
  const isAdmin = useAdminKeySelector('isAdmin');
  // Follows the sign-in, so the same screen turns from own to foreign when the account changes
  // while it is open.
  const isOwn = useAtomValue(authState).docId === userId;
  const { contents: record, hasValue } = useLoadableValue(usersPublicSelect(userId), null);
  useGoBack();

  // Three cases: no value yet is not hidden and gets the spinner; a value of null is hidden; a
  // record with an active ban is hidden from everybody but admins. Without `hasValue` a profile
  // that is still loading would be called unavailable.
  const isHidden = hasValue && (!record || (isModerationActive(record.ban) && !isAdmin));
  return (
    <View {...testBox('user_profile')} style={styles.screen}>
      <TitleAutoResizing backgroundColor={theme.backgroundAlt} leftChildren={<ButtonBackRound />}>
        <TitleText minimumFontScale={0.5} style={styles.title}>
          {t(isOwn ? 'userProfile.titleOwn' : 'userProfile.title')}
        </TitleText>
      </TitleAutoResizing>
      {record && !isHidden ? (
        // What its owner has open here ends with the account.
        <Profile key={String(isOwn)} userId={userId} isOwn={isOwn} record={record} />
      ) : (
        <View style={styles.center}>
          {isHidden ? <BodyText>{t('userProfile.unavailable')}</BodyText> : <ActivityIndicator color={theme.color} />}
        </View>
      )}
    </View>
  );
}

type ProfileProps = { userId: string; isOwn: boolean; record: UserPublic };

/**
 * Gets `isOwn` from the parent, which also uses it as the key: when it changes, this component
 * mounts anew and loses its state.
 */
function Profile({ userId, isOwn, record }: ProfileProps) {
  const styles = useThemeStyles(themeStyles);
  const { starred, isLoading, onRefresh } = useStarredBoxers(record);
  const { loading, scorecards } = useProfileScorecards(userId);
  const { scrollHandler } = useInputScrollHandler();
  const [isRefreshing, setRefreshing] = useState(false);
  const openSheet = useOpenSheet();
  const { onUserUpdatePhoto } = useUserUpdatePhoto();
  // The photo of the account itself, which the profile falls back to when the uploaded one is
  // removed.
  const { photo: accountPhoto } = useAtomValue(authState);
  // The file is named after the user, so a new upload takes the place of the earlier one. A
  // removal is offered only if the record has a photo other than the account's: with the same one
  // in both there is nothing to take away.
  const changePhoto = () =>
    openSheet((onClose) => (
      <UploadImage
        fileName={userId}
        onPressOutside={onClose}
        onPhoto={async (me, url) => {
          // The sheet closes only after the record has taken the address. If that fails, the error
          // goes up to `UploadImage`, which logs it and leaves the sheet open.
          await onUserUpdatePhoto(me, url);
          onClose();
        }}
        onPhotoRemove={
          record.photo && record.photo !== accountPhoto
            ? (me) => {
                // The file is gone by now, so the sheet closes without waiting for the record. The
                // empty catch keeps a refusal from becoming an unhandled rejection.
                void onUserUpdatePhoto(me, accountPhoto).catch(() => {});
                onClose();
              }
            : undefined
        }
      />
    ));

  // Reads the record before the boxers, one after the other; if the record can't be read, the
  // boxers aren't asked for again either.
  async function refresh() {
    setRefreshing(true);
    try {
      // The own record is live.
      if (!isOwn) store.set(usersState(userId), await readPublicRecord(userId, true));
      await onRefresh();
    } catch {
      // What is known stays.
    }
    // Reached after a failure too, since the catch throws nothing on; otherwise the refresh sign
    // would keep turning.
    setRefreshing(false);
  }

  return (
    <ScrollView
      {...scrollHandler}
      testID="user_profile_scroll"
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
    >
      <ProfileCard record={record} onPressPhoto={isOwn ? changePhoto : undefined} />
      <StarredBoxers boxers={starred} loading={isLoading} />
      <UserProfileScorecards isOwnProfile={isOwn} loading={loading} scorecards={scorecards} />
      <SafeAreaBottomInset />
      <View style={styles.gap} />
    </ScrollView>
  );
}

const themeStyles = createThemeStyles(({ background, space }) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: background },
    center: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.xl },
    title: { textAlign: 'center' },
    gap: { height: space.xl },
  }),
);
