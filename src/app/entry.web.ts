import { loadDisplayFont } from '@/platform/displayFont.web';
import { ignoreHovering } from '@/platform/ignoreHovering.web';
import { loadKeyValueStores } from '@/platform/keyValue';
import { dragRowsByMouse } from '@/platform/mouseDrag.web';
import { applyPersonChoice } from '@/platform/personChoice.web';
import { applyBackendChoice } from './backendChoice.web';
import { applyOnboardingChoice } from './onboardingChoice.web';
import { showPhoneFrame } from './phoneFrame.web';

/** Waits for the browser's stores and the display face; a wide window shows the app in the frame of a device. */
export function start(load: () => void): void {
  if (showPhoneFrame()) return;
  dragRowsByMouse();
  ignoreHovering();
  void Promise.all([loadKeyValueStores(), loadDisplayFont()]).then(async () => {
    applyBackendChoice();
    applyOnboardingChoice();
    await applyPersonChoice();
    load();
  });
}
