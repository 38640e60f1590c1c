import { useAtomValue } from 'jotai';
import { anyipUserPreferenceState } from '../state';
import { computeShouldRunPartnerSdk } from './preference';

export const useShouldRunPartnerSdk = (): boolean => computeShouldRunPartnerSdk(useAtomValue(anyipUserPreferenceState));

/** Where the partner's SDK is to be started and stopped as `useShouldRunPartnerSdk` says; the app doesn't carry it yet. */
export const PartnerSDKGate = (): null => null;
