/*
 * Draws a title and a switch in one row and keeps no state: the caller hands in `toggle` and has
 * to act on `onChange`.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { Switch } from '@/components/Switch';
import { testID } from '@/theme';
import { BodyText } from '@/theme/texts';

type ToggleProps = Omit<ViewProps, 'children'> & {
  title: string;
  toggle: boolean;
  /**
   * Taken from Switch itself, so the two signatures can't drift apart.
   */
  onChange: ComponentProps<typeof Switch>['onChange'];
};

/** A row with a switch, whose test id tells how it stands. */
export function Toggle({ title, toggle, onChange, style, ...props }: ToggleProps) {
  // "Show Ad Info" switched on becomes `admin_show_ad_info_enabled`. A flip changes the id, so
  // look the row up again afterwards.
  const id = `admin_${title.toLowerCase().replaceAll(' ', '_')}_${toggle ? 'enabled' : 'disabled'}`;
  return (
    <View {...props} style={[styles.row, style]}>
      <BodyText numberOfLines={1} style={styles.title}>
        {title}
      </BodyText>
      <Switch {...testID(id, title)} hitSlop={6} checked={toggle} onChange={onChange} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 40, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
});
