/*
 * Turns the gap and direction props into view styles; the style prop can override direction, but
 * not a given gap.
 */
import { View, type ViewProps, type ViewStyle } from 'react-native';

type FlexProps = ViewProps & { gap?: number; direction?: ViewStyle['flexDirection'] };

/** A view that spaces its children. */
export function Flex({ gap, direction, style, ...props }: FlexProps) {
  return <View {...props} style={[direction && { flexDirection: direction }, style, { gap }]} />;
}
