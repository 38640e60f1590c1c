import { analyticsService } from '../analytics';
import { emitAppState } from '../appState';
import { backHandler } from '../backHandler';
import { crashlytics } from '../crashlytics';
import { emitKeyboard } from '../keyboard';
import { receiveLink } from '../linking';
import { setLocationServices } from '../locationServices';
import { setAds } from './ads/adRequests';
import { outsideLog } from './outsideLog';
import { setPermission } from './permissionsStandIn';
import { setPosition } from './positionStandIn';

/** What happens around the app on a phone; browser tests play it through `corvaneDevice`. */
export const deviceControls = {
  pressBack: backHandler.press,
  openLink: receiveLink,
  setAppState: emitAppState,
  setKeyboard: emitKeyboard,
  setPermission,
  setLocationServices,
  setPosition,
  /** What comes of the ads that are asked for from now on. */
  setAds,
  /** What the app handed to other apps. */
  outside: outsideLog.entries,
  analytics: analyticsService.entries,
  crashLog: crashlytics.entries,
};
