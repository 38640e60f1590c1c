/** The text components for features. Rooms below them import the single files. */
export { Link } from './Link';
export { AnimText, Text } from './Text';
export * from './texts';
export { TextUrl } from './TextUrl';
export { textsThemeStyles } from './presets';
export { useTextsThemeStyles } from '../styles';
