import { hide, preventAutoHideAsync, setOptions } from 'expo-splash-screen';
import type { Splash } from './types/device';

// From the start on: else it would go as soon as there is anything to draw, and leave an empty window.
preventAutoHideAsync().catch(() => {});
setOptions({ fade: true });

export const splash: Splash = { module: { hide: () => hide() } };
