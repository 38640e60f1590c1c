// In the place of react-native-screens, which in 4.30 forgets the style of a screen in browsers.
export { View as Screen, View as ScreenContainer } from 'react-native';
export const screensEnabled = () => false;
