import { useNotificationPermissions } from '@/core/hooks';
import { analytics } from '@/core/analytics';
import { useTranslate } from '@/core/shared/text';
import { messagingPermissions } from '@/core/utils';
import { NotificationSetting } from './NotificationSetting';

async function enable(isWanted: boolean): Promise<boolean> {
  if (!isWanted) return false;
  // The person may have given the permission in the system settings, where the refusal led.
  const isGranted = (await messagingPermissions.request()) || (await messagingPermissions.check());
  analytics.log('settings_notification_enable', { active: isGranted });
  return isGranted;
}

/** Asks for the permission to show notifications; there only while it is missing. */
export function NotificationEnable() {
  const t = useTranslate();
  const { access } = useNotificationPermissions();
  if (access) return null;
  return (
    <NotificationSetting
      testId="notification_enable"
      title={t('notifications.settingsEnable')}
      active={false}
      onChange={enable}
    />
  );
}
