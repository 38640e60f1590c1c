import { analyticsService } from '../analytics';
import { emitAppState } from '../appState';
import { backHandler } from '../backHandler';
import { crashlytics } from '../crashlytics';
import { emitKeyboard } from '../keyboard';
import { createKeyValueStore } from '../keyValue';
import { receiveLink } from '../linking';
import { setLocationServices } from '../locationServices';
import { setAds } from './ads/adRequests';
import { outsideLog } from './outsideLog';
import { setPermission } from './permissionsStandIn';
import { setPosition } from './positionStandIn';

/** Backups leave out the system's own, and what belongs to one installation (native/withoutBackup.ts). */
const NOT_IN_BACKUPS = [
  'attribution',
  'device',
  'messaging',
  'notification_channels',
  'notification_launches',
  'permissions',
];

/** What happens around the app on a phone; browser tests play it through `corvaneDevice`. */
export const deviceControls = {
  pressBack: backHandler.press,
  openLink: receiveLink,
  setAppState: emitAppState,
  setKeyboard: emitKeyboard,
  setPermission,
  setLocationServices,
  setPosition,
  /** Leaves what a new phone takes from this one's backup; it starts with the page's next load. */
  restoreBackup: () => NOT_IN_BACKUPS.forEach((store) => createKeyValueStore(store).clearAll()),
  /** What comes of the ads that are asked for from now on. */
  setAds,
  /** What the app handed to other apps. */
  outside: outsideLog.entries,
  analytics: analyticsService.entries,
  crashLog: crashlytics.entries,
};
