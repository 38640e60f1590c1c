/*
 * Offers the rows with which administrators hide or delete a message, mute or ban its author and
 * unfold what is stored about that person. The two message actions go through moderateMessage and
 * close the sheet when they succeed. Those on the author come from useUserModeration and leave it
 * open, so the titles can turn into their opposites. The details show the user record of that same
 * hook.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUserModeration } from '@/account/useUserModeration';
import { Split } from '@/components/dividers';
import type { UserPublic } from '@/core/shared/userState';
import { useTranslate } from '@/core/shared/text';
import { moderationExpiryMs } from '@/core/utils';
import { createThemeStyles, useTheme, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { BodyText, SmallText } from '@/theme/texts';
import type { MessagePlace } from '../moderation/links';
import { moderateMessage } from '../moderation/moderateMessage';
import { ActionRow } from './ActionRow';

/** A stored time as the device writes it; nothing for none. */
export function formatStamp(value: unknown): string | undefined {
  // Numbers, 0 included, go through moderationExpiryMs, and other values are parsed as date text.
  // Null, undefined and an empty text give null, which needs its own check below:
  // Number.isNaN(null) is false, and new Date(null) would show the start of 1970. Text that is no
  // date gives NaN and so nothing.
  const time = typeof value === 'number' ? moderationExpiryMs(value) : value ? Date.parse(String(value)) : null;
  return time === null || Number.isNaN(time) ? undefined : new Date(time).toLocaleString();
}

/** What administrators can do to a message and its author. */
export function AdminActions({ message, onClose }: { message: MessagePlace; onClose: () => void }) {
  const { uid } = message;
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const { theme } = useTheme();
  const { user, isMuted, isBanned, toggleMute, toggleBan } = useUserModeration(uid);
  const [hasDetails, setHasDetails] = useState(false);

  // Called while rendering, it only binds the status; the function it returns does the work on a
  // press. When the change is refused the sheet stays open. The answer concerns this message
  // alone, as its other half is dealt with separately.
  const moderate = (status: 'invisible' | 'deleted') => async () => {
    if (await moderateMessage(message, status)) onClose();
  };

  return (
    <>
      <Split style={styles.split} />
      <ActionRow title={t('chat.admin.hide')} onPress={moderate('invisible')} />
      <ActionRow danger title={t('chat.admin.delete')} onPress={moderate('deleted')} />
      <ActionRow title={t(isMuted ? 'chat.admin.unmute' : 'chat.admin.mute')} onPress={toggleMute} />
      <ActionRow danger title={t(isBanned ? 'chat.admin.unban' : 'chat.admin.ban')} onPress={toggleBan} />
      <ActionRow
        title={t('chat.admin.details')}
        onPress={() => setHasDetails(!hasDetails)}
        trailing={
          <icons.ChevronRight color={theme.color} style={{ transform: [{ rotate: hasDetails ? '90deg' : '0deg' }] }} />
        }
      />
      {hasDetails ? <UserDetails user={user} uid={uid} /> : null}
    </>
  );
}

function UserDetails({ user, uid }: { user: UserPublic; uid: string }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // The label is also the React key of its line, so no two labels may be the same in a
  // translation.
  const lines = [
    [t('chat.admin.uid'), uid],
    [t('chat.admin.bio'), user.bio],
    [t('chat.admin.memberSince'), formatStamp(user.memberSince)],
    [t('chat.admin.fanStars'), user.fanStarsAvailable],
    [t('chat.admin.mute'), formatStamp(user.mute)],
    [t('chat.admin.ban'), formatStamp(user.ban)],
    [t('chat.admin.chatLock'), formatStamp(user.lockSendChat)],
    [t('chat.admin.commentLock'), formatStamp(user.lockSendComment)],
  ] as const;
  // Lines are left out for undefined, null and empty text, not for everything falsy: an author
  // with 0 fan stars still gets that line, while an empty bio gets none.
  return (
    <View style={styles.details}>
      {lines.map(([label, value]) =>
        value === undefined || value === null || value === '' ? null : (
          <View key={label}>
            <SmallText style={styles.label}>{label}</SmallText>
            <BodyText selectable>{value}</BodyText>
          </View>
        ),
      )}
    </View>
  );
}

/**
 * Stands below the components that use it, which works because they read it only when they render,
 * after the module has been evaluated.
 */
const themeStyles = createThemeStyles(({ space }) =>
  StyleSheet.create({
    split: { marginVertical: space.sm, opacity: 0.3 },
    details: { gap: space.md, paddingHorizontal: space.xl, paddingVertical: space.md },
    label: { opacity: 0.6 },
  }),
);
