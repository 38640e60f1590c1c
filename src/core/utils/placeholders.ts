import { makeMutable, type SharedValue } from 'react-native-reanimated';

// Defaults of contexts, in place until a provider brings the real members.

export function absurd(): void {}

/** A function in place of a member that only a provider supplies; `message` says which one is missing. */
export function absurdCreate<T extends (...args: never[]) => unknown>(message?: string): T {
  const placeholder = () => {
    if (__DEV__ && message) console.warn(message);
  };
  return placeholder as unknown as T;
}

/** Stands for a context's value until a provider supplies one. */
export const absurdValue = {} as never;

/** An animated value that nobody moves. */
export const absurdSharedValue: SharedValue<number> = makeMutable(0);
