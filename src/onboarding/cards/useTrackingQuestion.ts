import { useEffect } from 'react';
import { useConfigString } from '@/core/hooks';
import { IDFA } from '@/core/utils';

/** Asks for advertising tracking at the first card, unless remote configuration has it later or never. */
export function useTrackingQuestion(): void {
  const idfaShow = useConfigString('idfaShow');
  useEffect(() => {
    if (idfaShow === 'first') void IDFA();
  }, [idfaShow]);
}
