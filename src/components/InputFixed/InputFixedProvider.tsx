import { useLayoutEffect, useMemo, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { InputFixedContext, type InputFixedContextValue } from './context';

type Props = Pick<
  InputFixedContextValue,
  'identifier' | 'defaultInputId' | 'focused' | 'lockSend' | 'LockSendElement'
> & {
  children: ReactNode;
  /** Without it the children stand in whatever is around the provider. */
  withContainer?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  disabled?: boolean;
};

/** Around a screen, or a sheet on top of one, whose texts are typed into one docked input. */
export function InputFixedProvider({
  children,
  identifier,
  defaultInputId,
  focused,
  lockSend,
  LockSendElement,
  withContainer = true,
  containerStyle,
  disabled = false,
}: Props) {
  const inputHeight = useSharedValue(0);
  useLayoutEffect(() => {
    if (!disabled) inputHeight.set(0);
  }, [disabled, inputHeight]);

  const value = useMemo(
    () => ({
      identifier,
      defaultInputId,
      focused: focused && !disabled,
      lockSend,
      LockSendElement,
      inputHeight,
      disabled,
    }),
    [identifier, defaultInputId, focused, lockSend, LockSendElement, inputHeight, disabled],
  );
  return (
    <InputFixedContext.Provider value={value}>
      {withContainer ? <View style={[styles.container, containerStyle]}>{children}</View> : children}
    </InputFixedContext.Provider>
  );
}

const styles = StyleSheet.create({ container: { flex: 1 } });
