/*
 * Draws the inbox from what NotificationsContext holds, marking entries that arrived after the
 * moment useInboxVisit fixed for this visit. Without the notification permission it opens the
 * request screen, and the inbox behind it carries a card that offers to turn notifications on.
 * BlockList gets one renderer for phones and one for tablets, and the cards around the entries
 * take a block's width on a tablet.
 */
import { useAtomValue } from 'jotai';
import { useContext, useEffect, useMemo } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { BlockList, getBlockWidth, ListEnd } from '@/components/blocks';
import { Card } from '@/components/Card';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Slot } from '@/components/slots';
import { Title } from '@/components/titles';
import { useGoBack, useNotificationPermissions } from '@/core/hooks';
import { isTabletState, safeAreaState } from '@/core/shared/layout';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { NotificationsContext } from '../NotificationsContext';
import { NotificationEnable } from '../settings/NotificationEnable';
import { Notification, NotificationTablet, type NotificationProps } from './Notification';
import { useInboxVisit } from './useInboxVisit';

/**
 * An entry whose title the sender has changed keeps its id but gets a new key.
 */
const keyOf = ({ id, title }: NotificationProps) => `${id}_${title}`;
/**
 * Both renderers stand outside the component, so the list gets the same functions on each render.
 */
const renderItem = ({ item }: { item: NotificationProps }) => <Notification {...item} />;
const renderItemTablet = ({ item, numColumns }: { item: NotificationProps; numColumns: number }) => (
  <NotificationTablet {...item} numColumns={numColumns} />
);

/** Every notification that reached this device, newest first. */
export function Notifications() {
  const t = useTranslate();
  const styles = useThemeStyles(stylesTable);
  const navigation = useAppNavigation();
  const { top } = useAtomValue(safeAreaState);
  const isTablet = useAtomValue(isTabletState);
  const { width: windowWidth, fontScale } = useWindowDimensions();
  // Lines up with the blocks.
  const cardStyle = isTablet && { width: getBlockWidth(windowWidth, 1) };
  const { access } = useNotificationPermissions();
  const { notifications } = useContext(NotificationsContext);
  // Stays the same while this screen is mounted, although the visit itself moves the stored time
  // forward. Reading the stored time here instead would take the marks away as soon as the screen
  // got focus.
  const since = useInboxVisit();
  // The comparison is strict: with since at 100, an entry of 100 is old and one of 101 is new.
  const blocks = useMemo(
    () => notifications.map((info) => ({ ...info, newEvent: info.receivingTime > since })),
    [notifications, since],
  );
  useGoBack();
  // Runs on mounting and when the access changes, not on each focus. Whoever comes back from the
  // request without granting anything can therefore stay in the inbox, where the card still offers
  // it.
  useEffect(() => {
    if (!access) navigation.navigate('NotificationsRequest');
  }, [access, navigation]);

  // The title grows with the font size, but within limits: a scale of 0.9 gives 40, 1.2 gives 48
  // and 2 gives 52, each plus the top inset.
  return (
    <View {...testBox('notifications')} style={styles.screen}>
      <Title title={t('notifications.title')} style={{ height: 40 * Math.min(1.3, Math.max(1, fontScale)) + top }} />
      <Slot name="adBanner" unitId="notifications" />
      <BlockList
        blocks={blocks}
        keyExtractor={keyOf}
        renderItem={renderItem}
        renderItemTablet={renderItemTablet}
        ListHeaderComponent={
          access ? null : (
            <Card cardTop style={cardStyle}>
              <NotificationEnable />
            </Card>
          )
        }
        ListFooterComponent={
          <>
            <ListEnd
              {...testBox('notifications_end')}
              icon={icons.Bell}
              text={t('notifications.end')}
              style={cardStyle}
            />
            <SafeAreaBottomInset />
          </>
        }
      >
        {({ scroll, scrollTablet }) => scroll ?? scrollTablet}
      </BlockList>
    </View>
  );
}

const stylesTable = createThemeStyles(({ background }) => ({ screen: { flex: 1, backgroundColor: background } }));
