import { createContext, use, useMemo, useState } from 'react';
import { Pressable, type PressableProps, type ViewProps } from 'react-native';

type CardPress = Pick<PressableProps, 'onPress' | 'onPressIn' | 'onPressOut'>;

const CardPressContext = createContext<CardPress>({});

type PressableCardProps = ViewProps & {
  onPress: () => void;
  /** While pressed. */
  opacity?: number;
  onPressedChange?: (isPressed: boolean) => void;
};

/**
 * A card that opens wherever it is pressed, and may hold buttons of its own. Buttons can't hold buttons for those who
 * hear the screen or use a keyboard: to them, the `CardButton` in it is what opens the card.
 */
export function PressableCard({ onPress, opacity = 0.9, onPressedChange, style, ...props }: PressableCardProps) {
  const [isPressed, setPressed] = useState(false);
  const press = useMemo((): CardPress => {
    const change = (next: boolean) => {
      setPressed(next);
      onPressedChange?.(next);
    };
    return { onPress, onPressIn: () => change(true), onPressOut: () => change(false) };
  }, [onPress, onPressedChange]);
  return (
    <CardPressContext value={press}>
      <Pressable {...props} {...press} accessible={false} tabIndex={-1} style={[style, isPressed && { opacity }]} />
    </CardPressContext>
  );
}

/** The texts of a card, read as one. */
export function CardButton(props: ViewProps) {
  return <Pressable accessibilityRole="button" {...props} {...use(CardPressContext)} />;
}
