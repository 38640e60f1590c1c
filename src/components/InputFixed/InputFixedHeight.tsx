import { useContext } from 'react';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { InputFixedContext } from './context';

/** As high as the dock, at the end of what scrolls behind it. */
export function InputFixedHeight() {
  const { inputHeight, disabled } = useContext(InputFixedContext);
  const height = useAnimatedStyle(() => ({ height: inputHeight.get() }));
  return disabled ? null : <Animated.View style={height} />;
}
