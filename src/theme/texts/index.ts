/** The text components for features. Rooms below them import the single files. */
export { Link } from './Link';
export { AnimText, Text } from './Text';
export { H1, H2, H3, H4, H5, LargeText, BodyText, SmallText, AnimH4, AnimH5, AnimSmallText } from './texts';
export { TextUrl } from './TextUrl';
export { textsThemeStyles } from './presets';
export { useTextsThemeStyles } from '../styles';
export { useWholeWordSize } from './wholeWords';
