import { StyleSheet } from 'react-native';
import { FadeIn } from 'react-native-reanimated';
import { ButtonTitleSecondary } from '@/components/buttons';
import { Card, CardAnimated } from '@/components/Card';
import { useTranslate } from '@/core/shared/text';
import { testBox } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { BodyText, H2 } from '@/theme/texts';
import { pastDateLine, useDateText, whenLine } from '../eventTexts';

type AbsentFightProps = {
  /** What is known of it. */
  title?: string;
  startAt?: number;
  location?: string;
  isPast: boolean;
  /** There is no such event. */
  isMissing: boolean;
  /** It could not be loaded so far. */
  hasFailed: boolean;
  onRetry: () => Promise<void>;
};

/** An event that loads quickly needs no stand-in. */
const whenSlow = FadeIn.delay(400);

/** In place of an event that hasn't loaded: what its caller knew, and what is the matter. */
export function AbsentFight({ isMissing, hasFailed, onRetry, ...known }: AbsentFightProps) {
  const t = useTranslate();
  if (isMissing) {
    return (
      <Card {...testBox('fight_absent')} cardTop>
        <BodyText style={styles.centred}>{t('fight.unavailable')}</BodyText>
      </Card>
    );
  }
  return (
    <>
      <KnownFacts {...known} />
      {hasFailed ? (
        <Card {...testBox('fight_absent')} style={styles.problem}>
          <BodyText style={styles.centred}>{t('fight.loadFailed')}</BodyText>
          <ButtonTitleSecondary title={t('common.retry')} onPress={() => void onRetry()} />
        </Card>
      ) : null}
    </>
  );
}

function KnownFacts({
  title,
  startAt = NaN,
  location,
  isPast,
}: Pick<AbsentFightProps, 'title' | 'startAt' | 'location' | 'isPast'>) {
  const date = useDateText(isPast ? pastDateLine : whenLine, startAt);
  if (!title && !date && !location) return null;
  return (
    <CardAnimated {...testBox('fight_known_facts')} entering={whenSlow} style={styles.facts}>
      {title ? <H2>{title}</H2> : null}
      {date ? <BodyText>{date}</BodyText> : null}
      {location ? <BodyText>{location}</BodyText> : null}
    </CardAnimated>
  );
}

const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  facts: { gap: THEME_SPACE.md },
  problem: { alignItems: 'center', gap: THEME_SPACE.xl },
});
