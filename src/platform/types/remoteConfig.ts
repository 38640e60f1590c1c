type ConfigValue = string | number | boolean;
export type RemoteConfig = {
  fetch(cacheSeconds: number): Promise<void>;
  setDefaults(values: Record<string, ConfigValue>): Promise<void>;
  /** True when the active values changed. */
  fetchAndActivate(): Promise<boolean>;
  getString(key: string): string;
  /** 0 for a text that is no number. */
  getNumber(key: string): number;
  getAll(): Record<string, string>;
};
