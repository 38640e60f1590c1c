import type { WidgetBridge } from './deviceTypes';
import { os } from './os';
import { outsideLog } from './outsideLog';

export type { WidgetBridge } from './deviceTypes';

/** The app's own native module behind the home-screen widget; iOS only. */
export const widgetBridge: Partial<WidgetBridge> | undefined =
  os === 'ios'
    ? {
        async setSnapshot(json) {
          outsideLog.add('widget', json);
        },
      }
    : undefined;
