import { os } from '../os';

let open = 0;

/** Whether one of the app's own windows lies over it, as Android opens them for some work: the app rests meanwhile. */
export const isOwnWindowOpen = (): boolean => os === 'android' && open > 0;

/** Work with a window of its own on Android. */
export async function inOwnWindow<T>(work: () => Promise<T>): Promise<T> {
  open += 1;
  try {
    return await work();
  } finally {
    open -= 1;
  }
}
