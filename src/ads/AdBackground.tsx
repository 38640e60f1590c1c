/*
 * Mounts the ad runtime's bootstrap and the interstitial modal together, without passing them
 * anything.
 */
import { AdRuntimeBootstrap } from './runtime/AdRuntimeBootstrap';
import { AdInterstitialModal } from './sponsor/AdInterstitialModal';

export function AdBackground() {
  return (
    <>
      <AdRuntimeBootstrap />
      <AdInterstitialModal />
    </>
  );
}
