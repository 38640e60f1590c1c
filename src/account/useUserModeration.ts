import { useState } from 'react';
import { useLoadableValue } from '@/core/hooks';
import { isModerationActive } from '@/core/utils';
import { usersPublicServerSelect } from './usersPublicServerSelect';
import { useUserServerActions } from './useUserServerActions';

/** Whether somebody is muted or banned now, and how an administrator changes it. */
export function useUserModeration(uid: string) {
  const [opened] = useState(() => String(Date.now()));
  const { contents } = useLoadableValue(usersPublicServerSelect({ id: uid, key: opened }), null);
  const { onMuteUser, onBanUser } = useUserServerActions({ uid });
  const user = contents ?? {};
  const isMuted = isModerationActive(user.mute);
  const isBanned = isModerationActive(user.ban);
  // A change that fails leaves everything as it is.
  return {
    user,
    isMuted,
    isBanned,
    toggleMute: () => onMuteUser(!isMuted).catch(() => {}),
    toggleBan: () => onBanUser(!isBanned).catch(() => {}),
  };
}
