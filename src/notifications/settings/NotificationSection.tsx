/*
 * Lays out a titled card around a group of settings rows. The head can also be used on its own,
 * which is how the live-fight alerts show the same title and description without this card around
 * them.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { THEME_SPACE } from '@/theme/palette';
import { H4, SmallText } from '@/theme/texts';

type SectionHeadProps = { title: string; description?: string };

export function SectionHead({ title, description }: SectionHeadProps) {
  return (
    <View style={styles.head}>
      <H4 role="heading" style={styles.title}>
        {title}
      </H4>
      {description ? <SmallText style={styles.description}>{description}</SmallText> : null}
    </View>
  );
}

/**
 * All props but `children` go on to the head unchanged, so a prop added to `SectionHeadProps`
 * reaches it without a change here.
 */
export function NotificationSection({ children, ...head }: SectionHeadProps & { children: ReactNode }) {
  return (
    <Card>
      <SectionHead {...head} />
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({
  head: { gap: 2, marginBottom: THEME_SPACE.xl },
  title: { textTransform: 'uppercase' },
  description: { opacity: 0.7 },
  split: { marginVertical: THEME_SPACE.lg },
});

/** Of the lines between the rows. */
export const splitStyle = styles.split;
