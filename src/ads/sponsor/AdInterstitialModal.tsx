import { useAtom } from 'jotai';
import { adInterstitialModalState } from '../state';
import { AdInterstitialFrame } from './AdInterstitialFrame';

/** The sponsor's page on screen. */
export function AdInterstitialModal() {
  const [page, setPage] = useAtom(adInterstitialModalState);
  if (!page) return null;
  const close = () => {
    setPage(null);
    page.closeEvent.emit();
  };
  // The next one begins anew, with its own patience.
  return <AdInterstitialFrame key={page.id} {...page} onClose={close} />;
}
