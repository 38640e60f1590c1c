import { Picker } from '@react-native-picker/picker';
import { useEffect, useState } from 'react';
import { Modal, Pressable, StyleSheet, View } from 'react-native';
import { Inert } from './Inert';
import { os } from './os';
import type { SelectProps } from './types/select';

/** Lets the system ask for one of several values when its content is touched: a dialog on Android, a wheel on iOS. */
export function Select<Value extends string>(props: SelectProps<Value>) {
  return os === 'android' ? <Dialog {...props} /> : <Wheel {...props} />;
}

const toItems = <Value extends string>({ items }: SelectProps<Value>) =>
  items.map(({ label, value }) => <Picker.Item key={value} label={label} value={value} />);

function Dialog<Value extends string>(props: SelectProps<Value>) {
  const { value, onChange, onOpenChange, label, children } = props;
  return (
    <View style={styles.clipped}>
      <Inert inert>{children}</Inert>
      <Picker
        accessibilityLabel={label}
        mode="dialog"
        selectedValue={value}
        onValueChange={onChange}
        onFocus={() => onOpenChange(true)}
        onBlur={() => onOpenChange(false)}
        style={styles.unseen}
      >
        {toItems(props)}
      </Picker>
    </View>
  );
}

function Wheel<Value extends string>(props: SelectProps<Value>) {
  const { value, onChange, onOpenChange, isFocused, label, closeLabel, isDark, children } = props;
  const [isOpen, setIsOpen] = useState(false);
  if (isOpen && !isFocused) setIsOpen(false);
  useEffect(() => onOpenChange(isOpen), [isOpen, onOpenChange]);
  return (
    <Pressable role="button" accessibilityLabel={label} hitSlop={10} onPress={() => setIsOpen(true)}>
      {children}
      <Modal transparent animationType="slide" visible={isOpen} onRequestClose={() => setIsOpen(false)}>
        <Pressable
          role="button"
          accessibilityLabel={closeLabel}
          style={styles.around}
          onPress={() => setIsOpen(false)}
        />
        <View onAccessibilityEscape={() => setIsOpen(false)} style={isDark ? styles.dark : styles.light}>
          <Picker selectedValue={value} onValueChange={onChange} itemStyle={isDark && styles.darkItem}>
            {toItems(props)}
          </Picker>
        </View>
      </Modal>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  clipped: { overflow: 'hidden' },
  // TalkBack passes over what is wholly transparent.
  unseen: { ...StyleSheet.absoluteFill, opacity: 0.01 },
  around: { flex: 1 },
  light: { backgroundColor: '#d0d4da' },
  dark: { backgroundColor: '#232323' },
  darkItem: { color: '#fff' },
});
