export { AdContext, useAd } from '@/core/shared/adContext';
export { AdRuntimeBootstrap } from './AdRuntimeBootstrap';
export { adInterstitialModalState, adRuntimeState, isAdState } from './state';
