import { useColorScheme } from 'react-native';
import { os } from '../os';

const light = {
  surface: os === 'ios' ? '#f7f7f9' : '#eceef4',
  page: '#f2f2f7',
  text: '#111318',
  secondary: '#5b5e66',
  line: '#c9cad1',
  accent: os === 'ios' ? '#0070e0' : '#2a5bb5',
  danger: '#d70015',
  pressed: '#00000014',
};

const dark: typeof light = {
  surface: os === 'ios' ? '#2b2b2f' : '#2a2c33',
  page: '#111114',
  text: '#f4f4f7',
  secondary: '#b1b3bb',
  line: '#4a4c54',
  accent: os === 'ios' ? '#4ea3ff' : '#a9c7ff',
  danger: '#ff6961',
  pressed: '#ffffff1f',
};

export type SystemColours = typeof light;

/** The system's own dialogs follow the system's colour scheme, whatever the app's theme. */
export const useSystemColours = (): SystemColours => (useColorScheme() === 'dark' ? dark : light);
