import { Platform } from 'react-native';

type Values = Record<string, string>;

/** The service's values, and how long it takes to tell them. */
export const configService = { values: {} as Values, answersAfter: 0 };

/** What the phone keeps over a restart. */
const stored = { defaults: {} as Values, fetched: {} as Values, active: {} as Values };

const entriesOf = (values: Values, source: string) =>
  Object.entries(values).map(([key, value]) => [key, { value: String(value), source }]);

/** Every answer brings all values that hold (UniversalFirebaseConfigModule.java, `getConstantsForApp`). */
const answer = (result: boolean | null = null) => ({
  result,
  constants: {
    values: Object.fromEntries([...entriesOf(stored.defaults, 'default'), ...entriesOf(stored.active, 'remote')]),
    fetchTimeout: 60,
    minimumFetchInterval: 43_200,
  },
});

async function fetch() {
  const { answersAfter, values } = configService;
  if (answersAfter) await new Promise((resolve) => setTimeout(resolve, answersAfter));
  stored.fetched = values;
  return answer();
}

async function activate() {
  const isChanged = stored.active !== stored.fetched;
  stored.active = stored.fetched;
  return answer(isChanged);
}

async function fetchAndActivate() {
  await fetch();
  return activate();
}

export const configMethods = {
  activate,
  fetch,
  fetchAndActivate,
  /** Android has it wait for the service (UniversalFirebaseConfigModule.java, RNFBConfigModule.m). */
  ensureInitialized: async () => (Platform.OS === 'android' ? fetchAndActivate() : answer()),
  async setDefaults(_app: string, defaults: Values) {
    stored.defaults = defaults;
    return answer();
  },
};
