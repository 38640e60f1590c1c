import { useState } from 'react';
import { useLoadableValue } from '@/core/hooks';
import type { UserPublic } from '@/core/shared/userState';
import { isModerationActive } from '@/core/utils';
import { usersPublicSelect } from './usersPublicSelect';
import { usersPublicServerSelect } from './usersPublicServerSelect';
import { useUserServerActions } from './useUserServerActions';

const UNKNOWN: UserPublic = {};

/** Whether somebody is muted or banned now, and how an administrator changes it. */
export function useUserModeration(uid: string) {
  const [opened] = useState(() => String(Date.now()));
  // Until the server has answered, what the rows show holds here, too.
  const { contents: known } = useLoadableValue(usersPublicSelect(uid), UNKNOWN);
  const { contents: user } = useLoadableValue(usersPublicServerSelect({ id: uid, key: opened }), known);
  const { onMuteUser, onBanUser } = useUserServerActions({ uid });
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
