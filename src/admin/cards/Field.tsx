import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { LineInput } from '@/components/LineInput';
import { SmallText } from '@/theme/texts';

/** A text field that says what it is for also while it is filled. */
export const Field = (props: ComponentProps<typeof LineInput> & { placeholder: string }) => (
  <View>
    <SmallText style={LABEL}>{props.placeholder}</SmallText>
    <LineInput accessibilityLabel={props.placeholder} {...props} />
  </View>
);

const LABEL = { opacity: 0.6, marginBottom: 2 };
