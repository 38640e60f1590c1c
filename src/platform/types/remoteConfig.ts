type ConfigValue = string | number | boolean;
export type RemoteConfig = {
  fetch(cacheSeconds: number): Promise<void>;
  /** Brings the stored values, too: before that there are none. */
  setDefaults(values: Record<string, ConfigValue>): Promise<void>;
  /** What was fetched holds from now on; true when that changed the values. */
  activate(): Promise<boolean>;
  getString(key: string): string;
  /** 0 for a text that is no number. */
  getNumber(key: string): number;
  getAll(): Record<string, string>;
};
