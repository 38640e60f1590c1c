/*
 * Wraps a step's questions in a scrolling card. Other props go to the `ScrollView` after the
 * defaults, so a caller can replace `keyboardShouldPersistTaps`, whose 'handled' lets a button
 * react to the first tap while the keyboard is open.
 */
import type { ComponentProps, ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { Card } from '@/components/Card';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { THEME_SPACE } from '@/theme/palette';
import { BodyText } from '@/theme/texts';

type SurveyFormProps = ComponentProps<typeof ScrollView> & { top: ReactNode; text: string };

/** A step with questions. */
export function SurveyForm({ top, text, children, ...props }: SurveyFormProps) {
  return (
    <ScrollView keyboardShouldPersistTaps="handled" {...props}>
      <Card cardTop cardBottom style={card}>
        {top}
        <BodyText>{text}</BodyText>
        {children}
      </Card>
      <SafeAreaBottomInset />
    </ScrollView>
  );
}

const card = { gap: THEME_SPACE.xxl };
