import { useMemo } from 'react';
import { useAdminKeySelector } from '@/core/admin/flags';
import { moderateUser, type Moderation } from './records/moderateUser';

type Options = {
  uid: string;
  /** The caller has found out by itself that the viewer is an administrator. */
  asAdmin?: boolean;
};

/** What an administrator does about somebody else; nothing happens for anybody who is none. */
export function useUserServerActions({ uid, asAdmin = false }: Options) {
  const isAdmin = useAdminKeySelector('isAdmin') || asAdmin;
  return useMemo(() => {
    const action = (kind: Moderation) => async (isOn: boolean) => {
      if (isAdmin) await moderateUser(uid, kind, isOn);
    };
    return { onMuteUser: action('mute'), onBanUser: action('ban') };
  }, [isAdmin, uid]);
}
