/*
 * Shows the general room's last messages in a card on the Home tab and leads to the Chat tab. The
 * messages and their state come from one hook; the preview draws them, and the loading state is
 * told to the parent through an effect.
 */
import { useEffect } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Card } from '@/components/Card';
import { Section } from '@/components/Section';
import { analytics } from '@/core/analytics';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { testBox } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { ChatPreviewMessages } from './ChatPreviewMessages';
import { LiveChatBadge } from './LiveChatBadge';
import { GENERAL_ROOM } from './state';
import { usePreviewChat } from './usePreviewChat';

type HomeGeneralChatProps = {
  /** With each change the section tells anew whether it is loading. */
  reportKey?: unknown;
  onLoadingChange?: (isLoading: boolean) => void;
};

/** The general room on the Home tab. */
export function HomeGeneralChat({ reportKey, onLoadingChange }: HomeGeneralChatProps) {
  const t = useTranslate();
  const navigation = useAppNavigation();
  const { messages, loading, isKnown } = usePreviewChat(GENERAL_ROOM);
  // `reportKey` isn't read here, but a change of it runs the effect again even when `loading` is
  // the same. A new callback does so too, so a parent that passes a fresh function with each
  // render is told after each one.
  useEffect(() => onLoadingChange?.(loading), [loading, onLoadingChange, reportKey]);

  // Both the card and the section's action come here, so they are logged as the same event.
  const open = () => {
    analytics.log('home_chat_tap');
    navigation.navigate('BottomNavigator', { screen: 'Chat' });
  };
  return (
    <Section
      {...testBox('home_general_chat')}
      title={t('home.generalChat')}
      actionLabel={t('home.generalChat.open')}
      onSeeAll={open}
    >
      <Pressable role="button" onPress={open} style={({ pressed }) => pressed && styles.pressed}>
        <Card style={styles.card}>
          <LiveChatBadge />
          <ChatPreviewMessages messages={messages} isKnown={isKnown} emptyLabel={t('liveChat.event.empty')} />
        </Card>
      </Pressable>
    </Section>
  );
}

const styles = StyleSheet.create({
  card: { gap: THEME_SPACE.lg, marginVertical: 0 },
  pressed: { opacity: 0.9 },
});
