import type { TextInputProps } from 'react-native';

/** Props of a text field of several lines that is as high as its text; on phones every one is. */
export const growingField: TextInputProps = {};
