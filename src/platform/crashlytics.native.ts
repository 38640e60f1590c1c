import { getCrashlytics, log, recordError } from '@react-native-firebase/crashlytics';

export const crashlytics = {
  log: (text: string): void => log(getCrashlytics(), text),
  recordError: (error: unknown): void =>
    recordError(getCrashlytics(), error instanceof Error ? error : new Error(String(error))),
};
