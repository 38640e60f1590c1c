/*
 * Puts answers in JavaScript in the place of the native modules that the SDKs call. Firebase's
 * modules are built from a fixed table, the others are proxies that make a method when it is first
 * asked for. Both use createMethod, which records the call and then answers on the shared native
 * thread, while news such as a changed user goes out as a device event. Importing the module is
 * enough: the statements at its end change react-native's own objects.
 */
import { DeviceEventEmitter, NativeModules, TurboModuleRegistry } from 'react-native';
import { configMethods } from './configSide';
import { queryMethods } from './databaseSide';
import { collectionMethods, documentMethods } from './documentsSide';
import { onNativeThread } from './nativeThread';
import { notificationMethods, opening } from './notificationsSide';
import { dialogModule, permissionMethods } from './systemSide';

/**
 * With never[] as parameters, functions with parameters of any type can stand in the tables.
 */
type Answer = (...args: never[]) => unknown;
type NativeModule = Record<string, unknown>;

/** What the SDKs asked of the phone, in order: "module.method" and what it was given. */
export const calls: [name: string, ...args: unknown[]][] = [];

/**
 * The timer lets the calling code finish first, so a listener added right after the call still
 * hears the event. Under a faked clock it comes only when the clock moves.
 */
const later = (event: string, content: object) => void setTimeout(() => DeviceEventEmitter.emit(event, content));
const visitor = { uid: 'visitor', isAnonymous: true, providerData: [], metadata: {} };
/** Who comes by a credential of Apple's, which names nobody (RNFBAuthModule.m, `getCredentialForProvider`). */
const fan = { uid: 'fan', isAnonymous: false, displayName: null, providerData: [], metadata: {} };

/** Whether a sign-in gets through. */
export const authService = { isInReach: true };

async function signIn(user: object) {
  const userInfo = { code: 'network-request-failed', message: 'A network error has occurred.' };
  // Thrown before the event is planned, so a failed sign-in changes no user.
  if (!authService.isInReach) throw Object.assign(new Error('offline'), { userInfo });
  later('rnfb_auth_state_changed', { appName: '[DEFAULT]', user });
  return { user, additionalUserInfo: null };
}

/** Firebase only sees the methods that a module lists. */
const FIREBASE: Record<string, Record<string, Answer | undefined>> = {
  RNFBAnalyticsModule: { logEvent: undefined },
  RNFBAuthModule: {
    // Tells that nobody is signed in, whoever signed in before the call.
    addAuthStateListener: () => later('rnfb_auth_state_changed', { appName: '[DEFAULT]', user: null }),
    addIdTokenListener: undefined,
    configureAuthDomain: undefined,
    getIdToken: async () => 'token',
    signInAnonymously: () => signIn(visitor),
    signInWithCredential: () => signIn(fan),
    // Gives back a changed copy and sends no event. The fan itself stays without a name, so a
    // later sign-in brings displayName null again.
    async updateProfile(_app: string, profile: object) {
      await new Promise((resolve) => setTimeout(resolve, 20));
      return { ...fan, ...profile };
    },
  },
  RNFBConfigModule: configMethods,
  RNFBCrashlyticsModule: { log: undefined, recordError: undefined },
  RNFBDatabaseModule: { setPersistenceEnabled: undefined },
  RNFBDatabaseOnDisconnectModule: {},
  RNFBDatabaseQueryModule: queryMethods,
  RNFBDatabaseReferenceModule: { set: undefined, update: undefined },
  RNFBDatabaseTransactionModule: {},
  RNFBFirestoreCollectionModule: collectionMethods,
  RNFBFirestoreDocumentModule: documentMethods,
  RNFBFirestoreModule: {},
  RNFBFirestoreTransactionModule: {},
  RNFBMessagingModule: {
    getInitialNotification: async () => opening.message,
    getToken: async () => 'token',
    signalBackgroundMessageHandlerSet: undefined,
    subscribeToTopic: undefined,
  },
  RNFBStorageModule: {},
};

const OTHERS: Record<string, Record<string, Answer>> = {
  NotifeeApiModule: notificationMethods,
  RNPermissions: permissionMethods,
};

/** Waits for its answer on the thread where Android calls it (UniversalFirebaseConfigModule.java). */
const HOLDING = 'RNFBConfigModule.ensureInitialized';

/**
 * A method listed as undefined gets the default answer, a promise of null.
 */
const createMethod =
  (name: string, answer: Answer = async () => null) =>
  (...args: never[]) => {
    // Recorded when asked, not when its turn comes, so a call that waits behind a held one is
    // already in the list.
    calls.push([name, ...args]);
    // Only the one method named above keeps the calls after it waiting for its answer.
    return onNativeThread(() => answer(...args), name === HOLDING);
  };

function createFirebaseModule(name: string): NativeModule {
  // Object.entries keeps keys whose value is undefined, so those methods exist on the module too.
  const methods = Object.entries(FIREBASE[name]!);
  return Object.fromEntries(methods.map(([method, answer]) => [method, createMethod(`${name}.${method}`, answer)]));
}

/** Has every method that it is asked for. */
const createOther = (name: string): NativeModule =>
  new Proxy<NativeModule>(
    { addListener() {}, removeListeners() {}, getConstants: () => ({}) },
    {
      // The made method is stored on the target, so asking twice gives the same function. The
      // three methods given above are found there first and leave no trace in calls.
      get: (target, method: string) => (target[method] ??= createMethod(`${name}.${method}`, OTHERS[name]?.[method])),
    },
  );

for (const name of Object.keys(FIREBASE)) NativeModules[name] = createFirebaseModule(name);
// These are constants, which the table of methods can't hold, so they are added once the module
// exists.
Object.assign(NativeModules.RNFBAuthModule, { APP_USER: {}, APP_LANGUAGE: {} });
NativeModules.RNFBAppModule = {
  NATIVE_FIREBASE_APPS: [
    {
      appConfig: { name: '[DEFAULT]' },
      options: { databaseURL: 'https://local.example', storageBucket: 'corvane.example' },
    },
  ],
  FIREBASE_RAW_JSON: '{}',
  addListener() {},
  removeListeners() {},
  eventsAddListener() {},
  eventsNotifyReady() {},
  eventsRemoveListener() {},
};
for (const name of ['FBSettings', 'NotifeeApiModule', 'PCAppsFlyer', 'RNAppsFlyer'])
  NativeModules[name] = createOther(name);

if (dialogModule) NativeModules.DialogManagerAndroid = dialogModule;

/**
 * Taken before it is replaced below; otherwise the replacement would call itself without end.
 */
const { getEnforcing } = TurboModuleRegistry;
const made = new Map<string, NativeModule>();

TurboModuleRegistry.getEnforcing = ((name: string) => {
  // A module that react-native finds itself comes first; a proxy is made only for one whose lookup
  // throws.
  try {
    return getEnforcing(name);
  } catch {
    // Kept by name, so everyone who asks for a module shares one object and its methods.
    if (!made.has(name)) made.set(name, createOther(name));
    return made.get(name);
  }
}) as typeof getEnforcing;
