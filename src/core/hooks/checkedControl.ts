import { Animated } from 'react-native';

export type CheckedAnimation = (target: number, animValue: Animated.Value) => Animated.CompositeAnimation;

export type CheckedCallbacks = {
  onAnimated: CheckedAnimation;
  onChangeStart?: (target: number, onAnimated: CheckedAnimation) => void;
  /** Another number than the target sends the control there; a failure sends it back. */
  onChange?: (target: number) => unknown;
  onChangeEnd?: (final: number, onAnimated: CheckedAnimation) => void;
};

/** An animated number whose owner confirms, redirects or refuses each change. */
export function createCheckedControl(
  initial: number,
  callbacks: Readonly<CheckedCallbacks>,
  onConfirmed: (value: number) => void,
) {
  const animValue = new Animated.Value(initial);
  let requested = initial;
  let confirmed = initial;
  /** Counts the changes asked for from outside: a newer one makes the outcome of an older one void. */
  let generation = 0;

  const animateTo = (target: number) =>
    new Promise<boolean>((resolve) => {
      callbacks.onAnimated(target, animValue).start(({ finished }) => resolve(finished));
    });

  const end = (own: number, final: number) => {
    if (own === generation) callbacks.onChangeEnd?.(final, callbacks.onAnimated);
  };

  /** `previous` is where a failure goes back to: not to a number that the owner has just redirected. */
  async function change(target: number, own: number, previous = requested, isRollback = false): Promise<boolean> {
    if (target === requested) return false;
    animValue.stopAnimation();
    requested = target;
    callbacks.onChangeStart?.(target, callbacks.onAnimated);
    const isFinished = await animateTo(target);
    if (!isFinished || own !== generation) return false;

    let answer: unknown;
    try {
      answer = await callbacks.onChange?.(target);
    } catch {
      if (own !== generation) return false;
      if (isRollback || target === previous) return settle();
      const isBack = await change(previous, own, previous, true);
      end(own, requested);
      return isBack;
    }
    if (own !== generation) return false;

    if (typeof answer === 'number' && answer !== target) {
      const isRedirected = await change(answer, own, previous, isRollback);
      end(own, answer);
      return isRedirected;
    }
    confirmed = target;
    onConfirmed(target);
    end(own, target);
    return true;
  }

  /** Refused on the way back too: what was confirmed last needs no asking. */
  async function settle(): Promise<false> {
    if (requested !== confirmed) {
      requested = confirmed;
      await animateTo(confirmed);
    }
    return false;
  }

  /** True when the change ended confirmed. */
  async function changeValue(target: number): Promise<boolean> {
    if (target === requested) return false;
    generation += 1;
    return change(target, generation);
  }

  return { animValue, changeValue };
}
