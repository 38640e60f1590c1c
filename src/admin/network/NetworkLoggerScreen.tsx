/*
 * Shows the logged requests, newest first, and over them the details of the one that was pressed.
 * The log lives outside React and is subscribed to; this screen keeps just the id of the open
 * request. The header button and the system's back action share one function, which closes the
 * details first and leaves the screen on the next call.
 */
import { useCallback, useEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonBack } from '@/components/buttons';
import { List } from '@/components/List';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Title } from '@/components/titles';
import { useBackHandler } from '@/core/hooks';
import { navigationGoBack } from '@/core/shared/navigation';
import { Inert } from '@/platform/Inert';
import { requestLog, type LoggedRequest } from '@/platform/requestLog';
import { testID, useTheme } from '@/theme';
import { setBarsStyle } from '@/theme/setBarsStyle';
import { H1 } from '@/theme/texts';
import { colors } from './colors';
import { RequestDetails } from './RequestDetails';
import { RequestRow } from './RequestRow';

const keyOf = ({ id }: LoggedRequest) => String(id);

/** What the app asked of its services since it started. */
export function NetworkLoggerScreen() {
  // Both functions are handed over detached, so they must work without their object. The entries
  // must also stay the same array until something changes, or React would render without end.
  const requests = useSyncExternalStore(requestLog.subscribe, requestLog.entries);
  // Makes a reversed copy; reversing in place would disturb the log's own array.
  const newestFirst = useMemo(() => requests.toReversed(), [requests]);
  const [openId, setOpenId] = useState<number>();
  // Looked up anew in each render, so open details gain status and answer when they arrive. If the
  // entry leaves the log, the details close.
  const open = requests.find(({ id }) => id === openId);

  const { background } = useTheme().theme;
  // The log has its own dark colours, so the system bars are matched to it and given back the
  // theme's background on leaving.
  useEffect(() => {
    setBarsStyle(colors.background);
    return () => setBarsStyle(background);
  }, [background]);

  const back = () => (open ? setOpenId(undefined) : navigationGoBack());
  useBackHandler(() => {
    back();
    // Tells the system that the back action is dealt with, so it doesn't also act by itself.
    return true;
  });

  // The state setter never changes, so the empty list is right and the rows get a stable renderer.
  const renderItem = useCallback(
    ({ item }: { item: LoggedRequest }) => <RequestRow request={item} onPress={setOpenId} />,
    [],
  );

  return (
    <View {...testID('network_logger', 'Network logger')} style={styles.screen}>
      <Title
        backgroundColor={colors.card}
        leftChildren={<ButtonBack titleColor={[colors.text, colors.text]} onPress={back} />}
      >
        <H1 numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.65} style={styles.title}>
          Network logger
        </H1>
      </Title>
      <View style={styles.log}>
        <Inert inert={Boolean(open)} style={styles.log}>
          <List data={newestFirst} keyExtractor={keyOf} renderItem={renderItem} recycle />
        </Inert>
        {open ? <RequestDetails key={open.id} request={open} /> : null}
      </View>
      <SafeAreaBottomInset />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  title: { color: colors.text, textAlign: 'center' },
  log: { flex: 1 },
});
