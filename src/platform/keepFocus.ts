import type { ViewProps } from 'react-native';

/** Props of a view that can be touched without the text field losing the focus; on phones every view can. */
export const keepFocus: ViewProps = {};
