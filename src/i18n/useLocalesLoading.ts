import { useEffect, useState } from 'react';
import { translationsReady } from './setup';

/** True until the texts are ready. */
export function useLocalesLoading(): boolean {
  const [isLoading, setLoading] = useState(true);
  useEffect(() => void translationsReady.then(() => setLoading(false)), []);
  return isLoading;
}
