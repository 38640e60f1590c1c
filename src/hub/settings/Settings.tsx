/*
 * Draws the settings screen: a title, a row of tabs, the content of the selected tab and a bar
 * with an advert fixed to the bottom. The selected tab is local state that picks an entry of
 * `CONTENTS`. The bar floats over the list, so its measured height goes back into the list as
 * padding.
 */
import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Card } from '@/components/Card';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Slot } from '@/components/slots';
import { Title } from '@/components/titles';
import { UnderlineTabs } from '@/components/UnderlineTabs';
import { analytics } from '@/core/analytics';
import { useGoBack } from '@/core/hooks';
import { useTranslate, type TextKey } from '@/core/shared/text';
import { NotificationSettings } from '@/notifications/NotificationSettings';
import { LanguagesSelector } from '@/onboarding/LanguagesSelector';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { AdditionalSettings } from './AdditionalSettings';
import { ThemesSelector } from './ThemesSelector';

/**
 * A new tab needs an id here and an entry in `CONTENTS`, which the compiler demands, and one in
 * `TABS`, which it doesn't: without that the tab is never offered.
 */
type TabId = 'notifications' | 'appearance' | 'languages' | 'additional';
type Tab = { label: string; value: TabId };

/**
 * The order here is the order on the screen. Labels are text keys, translated while drawing, so
 * that they aren't fixed to the language in use when the module loads.
 */
const TABS: readonly { value: TabId; label: TextKey }[] = [
  { value: 'notifications', label: 'settings.notifications.title' },
  { value: 'appearance', label: 'settings.appearance' },
  { value: 'languages', label: 'settings.languages' },
  { value: 'additional', label: 'settings.notifications.additional' },
];

/**
 * Functions, so that only the selected tab's content is created. They are called directly and not
 * drawn as components, so they must not use hooks themselves: those would count as hooks of
 * `Settings` and change with the tab.
 */
const CONTENTS: Record<TabId, () => ReactNode> = {
  notifications: () => (
    <View {...testBox('settings_notifications')}>
      <NotificationSettings />
    </View>
  ),
  appearance: () => (
    <Card {...testBox('settings_appearance')}>
      <ThemesSelector />
    </Card>
  ),
  languages: () => (
    <Card {...testBox('settings_languages')}>
      <LanguagesSelector />
    </Card>
  ),
  additional: () => (
    <View {...testBox('settings_additional')}>
      <AdditionalSettings />
    </View>
  ),
};

type SettingsTabsProps = {
  value: TabId;
  tabs: readonly Tab[];
  onChange: (value: TabId) => void;
  style?: StyleProp<ViewStyle>;
};

/**
 * Renames `value` to the `id` that the underlying tabs expect. The cast back holds because the ids
 * handed in come from `tabs`.
 */
export function SettingsTabs({ value, tabs, onChange, style }: SettingsTabsProps) {
  return (
    <UnderlineTabs
      variant="pill"
      bar={false}
      tabs={tabs.map((tab) => ({ id: tab.value, label: tab.label }))}
      selectedId={value}
      onSelect={(id) => onChange(id as TabId)}
      style={style}
    />
  );
}

/** What the user chose for this device. */
export function Settings() {
  const t = useTranslate();
  const themed = useThemeStyles(themeStyles);
  // Not stored anywhere, so a newly mounted screen starts with the notifications.
  const [selected, setSelected] = useState<TabId>('notifications');
  // Stays 0 until the bar has been laid out, and follows it when the advert changes its height.
  // Rounding up, 83.3 to 84, keeps the bar from covering the last fraction of the content.
  const [overlayHeight, setOverlayHeight] = useState(0);
  useGoBack();

  const choose = (tab: TabId) => {
    analytics.log('settings_tab_tap', { tab });
    setSelected(tab);
  };
  return (
    <View {...testBox('settings', t('settings.title'))} style={themed.screen}>
      <Title title={t('settings.title')} />
      <SettingsTabs
        value={selected}
        tabs={TABS.map(({ value, label }) => ({ value, label: t(label) }))}
        onChange={choose}
        style={styles.tabs}
      />
      <ScrollView testID="settings_scroll" contentContainerStyle={{ paddingBottom: overlayHeight }}>
        {CONTENTS[selected]()}
      </ScrollView>
      <View
        onLayout={({ nativeEvent }) => setOverlayHeight(Math.ceil(nativeEvent.layout.height))}
        style={[styles.overlay, themed.overlay]}
      >
        <Slot name="adBanner" unitId="settings" />
        <SafeAreaBottomInset />
      </View>
    </View>
  );
}

/**
 * With `box-none` the bar itself takes no touches, while the views inside it still do.
 */
const styles = StyleSheet.create({
  tabs: { marginTop: 8 },
  overlay: { bottom: 0, left: 0, pointerEvents: 'box-none', position: 'absolute', right: 0 },
});

/**
 * The bar needs a background of its own, as the list scrolls beneath it.
 */
const themeStyles = createThemeStyles(({ background }) =>
  StyleSheet.create({ screen: { backgroundColor: background, flex: 1 }, overlay: { backgroundColor: background } }),
);
