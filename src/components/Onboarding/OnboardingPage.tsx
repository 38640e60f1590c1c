import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { ImageResource } from '@/components/images/sources';
import { Flex } from '@/components/Flex';
import { THEME_SPACE } from '@/theme/palette';
import { OnboardingFooter, type OnboardingFooterProps } from './OnboardingFooter';
import { OnboardingLayout } from './OnboardingLayout';
import { OnboardingPreview } from './OnboardingPreview';
import { OnboardingDescription, OnboardingTitle } from './texts';

type OnboardingPageProps = OnboardingFooterProps & {
  picture: ImageResource;
  /** An `OnboardingIcon`. */
  badge: ReactNode;
  title: string;
  text?: string;
  /** Below the title, as the text is. */
  children?: ReactNode;
};

/** What the cards of the first launch and the call to update look like. */
export function OnboardingPage({ picture, badge, title, text, children, ...footer }: OnboardingPageProps) {
  return (
    <OnboardingLayout footer={<OnboardingFooter {...footer} />}>
      <OnboardingPreview source={picture} />
      <Flex gap={THEME_SPACE.md} style={styles.words}>
        {badge}
        <OnboardingTitle>{title}</OnboardingTitle>
        {!!text && <OnboardingDescription>{text}</OnboardingDescription>}
        {children}
      </Flex>
    </OnboardingLayout>
  );
}

// In the middle of what the picture leaves.
const styles = StyleSheet.create({ words: { flexGrow: 1, justifyContent: 'center' } });
