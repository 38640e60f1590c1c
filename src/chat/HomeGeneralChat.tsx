import { useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Card, useCardWidth } from '@/components/Card';
import { SplitWithTitle } from '@/components/dividers';
import { homeActionColor } from '@/components/homeActionColor';
import { analytics } from '@/core/analytics';
import { HOME_SECTION_GAP, HOME_TITLE_GAP } from '@/core/shared/homeLayout';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { GENERAL_CHAT_ID } from '@/services/paths';
import { createThemeStyles, testID, useThemeStyles } from '@/theme';
import { H5 } from '@/theme/texts';
import { ChatPreviewMessages, CHAT_PREVIEW_POOL } from './ChatPreviewMessages';
import { LiveChatBadge } from './LiveChatBadge';
import { useChat } from './useChat';

type HomeGeneralChatProps = {
  /** With each change the section tells anew whether it is loading. */
  reportKey?: unknown;
  onLoadingChange?: (isLoading: boolean) => void;
};

/** The general room on the Home tab. */
export function HomeGeneralChat({ reportKey, onLoadingChange }: HomeGeneralChatProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const navigation = useAppNavigation();
  const { chat, loading } = useChat({
    collection: 'chat',
    idCollection: GENERAL_CHAT_ID,
    sliceChat: CHAT_PREVIEW_POOL,
    preview: true,
  });
  useEffect(() => onLoadingChange?.(loading), [loading, onLoadingChange, reportKey]);

  const open = () => {
    analytics.log('home_chat_tap');
    navigation.navigate('BottomNavigator', { screen: 'Chat' });
  };
  return (
    <View {...testID('home_general_chat')} style={styles.section}>
      <View style={[styles.head, { width: useCardWidth() }]}>
        <SplitWithTitle variant="plain" numberOfLines={1} title={t('home.generalChat')} style={styles.title} />
        <Pressable role="link" hitSlop={8} onPress={open}>
          <H5 numberOfLines={1} style={styles.link}>
            {t('home.generalChat.open')}
          </H5>
        </Pressable>
      </View>
      <Pressable
        role="button"
        aria-label={t('home.generalChat.open')}
        onPress={open}
        style={({ pressed }) => pressed && styles.pressed}
      >
        <Card style={styles.card}>
          <LiveChatBadge />
          <ChatPreviewMessages messages={chat} loading={loading} emptyLabel={t('liveChat.event.empty')} />
        </Card>
      </Pressable>
    </View>
  );
}

const themeStyles = createThemeStyles(({ id, color, primary, space }) =>
  StyleSheet.create({
    section: { gap: HOME_TITLE_GAP, marginBottom: HOME_SECTION_GAP },
    head: { alignItems: 'center', alignSelf: 'center', flexDirection: 'row', gap: space.md },
    title: { flex: 1 },
    link: { color: homeActionColor(id, primary, color) },
    card: { gap: space.lg, marginVertical: 0 },
    pressed: { opacity: 0.9 },
  }),
);
