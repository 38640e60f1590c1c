/*
 * Shows the technical overview of a boxer as Markdown in a folded section on its own card.
 */
import { View } from 'react-native';
import { Card } from '@/components/Card';
import { Markdown } from '@/components/markdown';
import { useTranslate } from '@/core/shared/text';
import type { BoxerEventAttributes } from '@/services/records';
import { FoldedSection } from './FoldedSection';

export function BoxerProfileTechnicalOverview({ attributes }: { attributes: BoxerEventAttributes }) {
  const t = useTranslate();
  const { technicalOverview } = attributes;
  // Missing and empty text both end here, so no card with a bare title appears. The hook stays
  // above this return, since hooks must run on every render.
  if (!technicalOverview) return null;
  return (
    <Card>
      <FoldedSection id="boxer_profile_technical_overview" title={t('boxerProfile.technicalOverview')}>
        <View testID="boxer_profile_technical_overview_description">
          <Markdown>{technicalOverview}</Markdown>
        </View>
      </FoldedSection>
    </Card>
  );
}
