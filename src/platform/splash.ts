/*
 * Offers a splash without a module, so `module` has to be optional.
 */
import type { Splash } from './types/device';

export const splash: Splash = {};
