/*
 * Shows a switch for each network of the events filter, and a button that turns all of them on or
 * off. Both parts read and write prevFightsNetworksFilterState, the list being edited, so the
 * button's text follows each switch. While the list is mounted, networks that arrive late are
 * added to it.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useAtom, useAtomValue, useSetAtom } from 'jotai';
import { Fragment, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { buttons } from '@/components/buttons';
import { SplitEvent } from '@/components/dividers';
import { Switch } from '@/components/Switch';
import { analytics } from '@/core/analytics';
import { retryFailed, useShowPerformanceComponent } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { networksState } from '@/services/lists';
import { type ColorPair, palette, testBox, testID, useTheme } from '@/theme';
import { BodyText } from '@/theme/texts';
import { addLateNetworks, prevFightsNetworksFilterSelector, prevFightsNetworksFilterState } from './editing';

const ON_ACCENT: ColorPair = [palette.primary[500], palette.primary[500]];

/** Turns the networks off while most of them are on, else on. */
export function NetworkSelectButton() {
  const [networks, setNetworks] = useAtom(prevFightsNetworksFilterState);
  const t = useTranslate();
  const { background } = useTheme().theme.fights.networks.selectButton;
  // Half is enough: with 2 of 4 on, the button offers to deselect all, with 1 of 4 to select all.
  // Without networks 0 >= 0 holds, and a press just maps an empty list.
  const isMostlyOn = networks.filter(({ checked }) => checked).length >= networks.length / 2;
  const title = t(isMostlyOn ? 'fights.filters.network.deselectAll' : 'fights.filters.network.selectAll');
  return (
    <buttons.ButtonTitle
      {...testID(isMostlyOn ? 'filters_deselect_all' : 'filters_select_all', title)}
      title={title}
      heightButton={36}
      backgroundColors={background}
      titleColor={ON_ACCENT}
      onPress={() => {
        analytics.log(isMostlyOn ? 'filter_deselect_all' : 'filter_select_all');
        // Gives each network the same value, so one press ends a mixed state: with 3 of 4 on, all
        // 4 go off, and the next press turns all 4 on.
        setNetworks(networks.map((network) => ({ ...network, checked: !isMostlyOn })));
      }}
    />
  );
}

/** Asks once more for networks that couldn't be loaded, and shows them when they come. */
function useLateNetworks(): void {
  const queries = useQueryClient();
  const catalog = useAtomValue(networksState);
  const addNetworks = useSetAtom(addLateNetworks);
  // Runs on mounting and again only if the query client is another one, not at each render.
  useEffect(() => retryFailed(queries), [queries]);
  // The catalog isn't passed on; it is a dependency so that the effect runs again when networks
  // arrive. Repeated calls are fine, because addLateNetworks leaves the choices already made as
  // they are.
  useEffect(() => addNetworks(), [addNetworks, catalog]);
}

export function NetworksFilter() {
  const { show } = useShowPerformanceComponent();
  const networks = useAtomValue(prevFightsNetworksFilterState);
  // Stands before the early return, so the networks are asked for even while `show` is still
  // false, and the order of hooks stays the same.
  useLateNetworks();
  if (!show) return null;
  return networks.map(({ id }, index) => (
    <Fragment key={id}>
      {index > 0 ? <SplitEvent {...testBox('filters_networks_item_split')} width="100%" style={styles.split} /> : null}
      <NetworkFilter id={id} />
    </Fragment>
  ));
}

function NetworkFilter({ id }: { id: number }) {
  const option = useAtomValue(prevFightsNetworksFilterSelector(id));
  const setNetworks = useSetAtom(prevFightsNetworksFilterState);
  if (!option) return null;

  const { alias, title, checked } = option;
  const change = (next: boolean) => {
    // A report of the value the network already has is neither logged nor written.
    if (next === checked) return;
    analytics.log('filter_network_applied', { alias });
    // Starts from the newest list rather than the one of this render, so two quick changes don't
    // undo each other. The other networks keep their objects.
    setNetworks((networks) => networks.map((network) => (network.id === id ? { ...network, checked: next } : network)));
  };
  return (
    <View style={styles.row}>
      <BodyText numberOfLines={1} style={styles.name}>
        {title}
      </BodyText>
      <Switch
        {...testID(`filters_networks_toggle ${title}${checked ? ' selected' : ''}`, title)}
        checked={checked}
        onChange={change}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 40 },
  name: { flex: 1 },
  split: { marginHorizontal: 0 },
});
