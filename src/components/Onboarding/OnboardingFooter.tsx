/*
 * Stacks a main button and an optional second one at the end of the footer's space.
 */
import { StyleSheet } from 'react-native';
import { ButtonTitle, ButtonTitleSecondary } from '@/components/buttons';
import { Flex } from '@/components/Flex';
import { THEME_SPACE } from '@/theme/palette';

export type OnboardingFooterProps = {
  titleOk: string;
  onOk: () => unknown;
  titleCancel?: string;
  onCancel?: () => unknown;
};

export function OnboardingFooter({ titleOk, onOk, titleCancel, onCancel }: OnboardingFooterProps) {
  // The second button needs both a title and a handler. The !! turns an empty title into false,
  // since React Native can't draw a bare string outside Text.
  return (
    <Flex gap={THEME_SPACE.md} style={styles.footer}>
      <ButtonTitle title={titleOk} style={styles.button} onPress={onOk} />
      {!!titleCancel && onCancel && (
        <ButtonTitleSecondary alt title={titleCancel} style={styles.button} onPress={onCancel} />
      )}
    </Flex>
  );
}

const styles = StyleSheet.create({
  footer: { justifyContent: 'flex-end' },
  button: { justifyContent: 'center' },
});
