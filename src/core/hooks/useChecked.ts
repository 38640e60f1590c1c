import { useCallback, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useLatest } from './useLatest';

export type CheckedAnimation = (target: number, animValue: Animated.Value) => Animated.CompositeAnimation;

export type CheckedOptions = {
  /** What the owner wants shown. */
  value?: number | null;
  defaultValue?: number;
  onAnimated: CheckedAnimation;
  onChangeStart?: (target: number, onAnimated: CheckedAnimation) => void;
  /** Another number than the target sends the control there; a failure sends it back. */
  onChange?: (target: number) => unknown;
  onChangeEnd?: (final: number, onAnimated: CheckedAnimation) => void;
};

const createControl = (value: number) => ({
  animValue: new Animated.Value(value),
  requested: value,
  confirmed: value,
  /** Counts the changes asked for from outside: a newer one makes the outcome of an older one void. */
  generation: 0,
});

/** An animated number (a check box, a row of stars) whose owner confirms, redirects or refuses each change. */
export function useChecked({ value, defaultValue, ...callbacks }: CheckedOptions) {
  const wanted = value ?? defaultValue ?? 0;
  const [checked, setChecked] = useState(wanted);
  const [control] = useState(() => createControl(wanted));
  const latest = useLatest(callbacks);

  const changeValue = useCallback(
    (newTarget: number): Promise<boolean> => {
      const animateTo = (target: number) =>
        new Promise<boolean>((resolve) => {
          latest.onAnimated(target, control.animValue).start(({ finished }) => resolve(finished));
        });

      async function change(target: number, generation: number, isRollback = false): Promise<boolean> {
        if (target === control.requested) return false;
        control.animValue.stopAnimation();
        const previous = control.requested;
        control.requested = target;
        latest.onChangeStart?.(target, latest.onAnimated);
        const isFinished = await animateTo(target);
        if (!isFinished || generation !== control.generation) return false;

        let answer: unknown;
        try {
          answer = await latest.onChange?.(target);
        } catch {
          if (generation !== control.generation) return false;
          // Refused again on the way back: what was last confirmed needs no asking.
          if (isRollback) return settle();
          const isBack = await change(previous, generation, true);
          if (generation === control.generation) latest.onChangeEnd?.(control.requested, latest.onAnimated);
          return isBack;
        }
        if (generation !== control.generation) return false;

        if (typeof answer === 'number' && answer !== target) {
          const isRedirected = await change(answer, generation);
          if (generation === control.generation) latest.onChangeEnd?.(answer, latest.onAnimated);
          return isRedirected;
        }
        control.confirmed = target;
        setChecked(target);
        latest.onChangeEnd?.(target, latest.onAnimated);
        return true;
      }

      async function settle(): Promise<false> {
        if (control.requested !== control.confirmed) {
          control.requested = control.confirmed;
          await animateTo(control.confirmed);
        }
        return false;
      }

      if (newTarget === control.requested) return Promise.resolve(false);
      control.generation += 1;
      return change(newTarget, control.generation);
    },
    [control, latest],
  );

  useEffect(() => {
    void changeValue(wanted);
  }, [changeValue, wanted]);

  return { checked, animValue: control.animValue, changeValue };
}
