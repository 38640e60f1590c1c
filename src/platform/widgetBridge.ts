import { os } from './os';
import { outsideLog } from './standIns/outsideLog';
import type { WidgetBridge } from './types/device';

export type { WidgetBridge } from './types/device';

/** The app's own native module behind the home-screen widget; iOS only. */
export const widgetBridge: Partial<WidgetBridge> | undefined =
  os === 'ios'
    ? {
        async setSnapshot(json) {
          outsideLog.add('widget', json);
        },
      }
    : undefined;
