/*
 * Fills a dialog with whichever parts it has: a message, labelled values, switches and a link, in
 * that order. Absent parts draw nothing, and an empty message or link counts as absent. The dialog
 * is only read, except that a switch calls its item's own `toggle`.
 */
import { useState } from 'react';
import { StyleSheet, Switch, Text, View } from 'react-native';
import type { SystemDialog, SystemSwitch } from '../types/device';
import type { SystemColours } from './look';

type Props = { dialog: SystemDialog; colours: SystemColours };

/**
 * The item lives outside React, which doesn't notice when it changes, so the row keeps a copy of
 * `isOn`. The copy is taken on mounting and after a toggle in this row; a change from elsewhere
 * doesn't show.
 */
function SwitchRow({ item, colours }: { item: SystemSwitch; colours: SystemColours }) {
  const [isOn, setOn] = useState(item.isOn);
  const toggle = () => {
    item.toggle();
    // Read back from the item instead of taken from the switch, so the row follows what `toggle`
    // made of it. This needs a `toggle` that changes `isOn` before it returns.
    setOn(item.isOn);
  };
  return (
    <View style={[styles.switch, { borderColor: colours.line }]}>
      <Text style={[styles.value, { color: colours.text }]}>{item.label}</Text>
      <Switch aria-label={item.label} value={isOn} onValueChange={toggle} />
    </View>
  );
}

/** What a dialog tells below its title. */
export function SystemContent({ dialog, colours }: Props) {
  const secondary = { color: colours.secondary };
  const primary = { color: colours.text };
  const row = { borderColor: colours.line };
  // Labels serve as keys below, so no two fields, and no two switches, may share one.
  return (
    <>
      {dialog.message ? <Text style={[styles.message, secondary]}>{dialog.message}</Text> : null}
      {dialog.fields?.map(({ label, value }) => (
        <View key={label} style={[styles.field, row]}>
          <Text style={[styles.label, secondary]}>{label}</Text>
          <Text selectable style={[styles.value, primary]}>
            {value}
          </Text>
        </View>
      ))}
      {dialog.switches?.map((item) => (
        <SwitchRow key={item.label} item={item} colours={colours} />
      ))}
      {dialog.link ? (
        <Text
          role="link"
          style={[styles.link, { color: colours.accent }]}
          // Only a browser's text takes an address.
          {...({ href: dialog.link, hrefAttrs: { target: '_blank', rel: 'noopener noreferrer' } } as object)}
        >
          Open it in a new tab
        </Text>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  message: { fontSize: 14, lineHeight: 20 },
  field: { paddingVertical: 10, gap: 2, borderTopWidth: StyleSheet.hairlineWidth },
  switch: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  label: { fontSize: 12 },
  value: { fontSize: 16, lineHeight: 22 },
  link: { fontSize: 16, paddingVertical: 12 },
});
