// In the place of react-native-screens, whose own part for browsers forgets the style of a screen.
export { View as Screen, View as ScreenContainer } from 'react-native';
export const screensEnabled = () => false;
