import type { ReactNode } from 'react';
import { Accordion } from '@/components/Accordion';
import { Caption } from './Caption';

type FoldedSectionProps = { id: string; title: string; children: ReactNode };

/** A section of the profile that shows its beginning until it is opened. */
export const FoldedSection = ({ id, title, children }: FoldedSectionProps) => (
  <Accordion title={<Caption testID={id} title={title} />} titleStyle={FLUSH} minHeight={150}>
    {children}
  </Accordion>
);

const FLUSH = { paddingHorizontal: 0 };
