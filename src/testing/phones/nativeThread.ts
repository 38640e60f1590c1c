import { Platform } from 'react-native';

type Thread = <T>(work: () => T | Promise<T>, isHeld?: boolean) => Promise<T>;

/** Does one thing after the other; a held one goes on only when the answer to the last is there. */
function createThread(): Thread {
  let last: Promise<unknown> = Promise.resolve();
  return async (work, isHeld = false) => {
    const begun = last.then(() => ({ answer: work() }));
    last = (isHeld ? begun.then(({ answer }) => answer) : begun).catch(() => {});
    return (await begun).answer;
  };
}

const atOnce: Thread = async (work) => work();

/** Android's modules work on threads; iOS tells when something is done. */
export const createAndroidThread = (): Thread => (Platform.OS === 'android' ? createThread() : atOnce);

/** On which Android calls the methods of all modules (react-native: JavaTurboModule.cpp, ReactQueueConfigurationSpec.kt). */
export const onNativeThread = createAndroidThread();
