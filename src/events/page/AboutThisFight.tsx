/*
 * Shows an event's description as Markdown in a card under a section title, inside an accordion
 * that receives a minimum height.
 */
import { Accordion } from '@/components/Accordion';
import { Card } from '@/components/Card';
import { Markdown } from '@/components/markdown';
import { useTranslate } from '@/core/shared/text';
import { testBox } from '@/theme';
import { SectionTitle } from '@/components/titles';

const FOLDED_HEIGHT = 250;

type AboutThisFightProps = { description?: string; eventName?: string; cardBottom?: boolean };

/** The event's description; a long one is folded. */
export function AboutThisFight({ description, eventName, cardBottom }: AboutThisFightProps) {
  const t = useTranslate();
  // A description of nothing but spaces trims to an empty string, so title and card are both left
  // out, just as for a missing one.
  const text = description?.trim();
  if (!text) return null;
  return (
    <>
      <SectionTitle
        numberOfLines={3}
        title={eventName ? t('fight.aboutThisFightNamed', { eventName }) : t('fight.aboutThisFight')}
      />
      <Card {...testBox('fight_about')} cardBottom={cardBottom}>
        <Accordion chevron={false} minHeight={FOLDED_HEIGHT} analyticValue="read_more_fight_description">
          <Markdown>{text}</Markdown>
        </Accordion>
      </Card>
    </>
  );
}
