import { Alert } from 'react-native';
import type { SystemUi } from '../types/device';

/** On a phone the facilities without an SDK ask through the real alert. */
export const systemUi: SystemUi = {
  dialogs: () => [],
  subscribe: () => ({ remove() {} }),
  show({ title, message, buttons, isCancelable, onAnswer }) {
    Alert.alert(
      title,
      message,
      buttons.map((button, index) => ({ ...button, onPress: () => onAnswer(index) })),
      { cancelable: isCancelable, onDismiss: () => onAnswer() },
    );
  },
  answer() {},
  press() {},
  back: () => false,
};
