import { existsSync, readFileSync } from 'node:fs';

const { env, argv } = process;
const atRoot = (path: string) => new URL(`../${path}`, import.meta.url);

/** Whom the command is for, as in "run:ios" or "--platform ios"; without it, for both. */
const platform = (['android', 'ios'] as const).find((name) =>
  argv.some((word) => ['', 'run:', '--platform='].some((start) => word === start + name)),
);

/** Xcode and Gradle bundle by the latter, and know nothing of what the project was generated with. */
const isBundled = env.NODE_ENV === 'production' && argv.some((word) => /^(run:\w+|export:embed)$/.test(word));

/** A release takes nothing from here but what its settings say. */
const isRelease = env.PHONE_RELEASE === '1' || isBundled;
const faults: string[] = [];

const FORMS: [names: RegExp, form: RegExp, hint: string][] = [
  [/_ORIGIN$/, /^https:\/\/\S*[^/\s]$/, 'begins with https:// and ends without a slash'],
  [/^PHONE_BUILD_NUMBER$/, /^[1-9]\d{0,8}$/, 'is a whole number'],
  [/^PHONE_CHANNEL$/, /^direct$/, 'is "direct", or not set for Google\'s store'],
];

/** The settings that only the other platform takes. */
const ofOthers = { android: /_IOS_|_PLIST$/, ios: /ANDROID|_PLAY_|_JSON$/ }[platform!];
const isConcerned = (name: string) => !ofOthers?.test(name);

function setting(name: string, standIn = '', isOptional = false): string {
  const value = env[name];
  if (isRelease && isConcerned(name)) {
    const form = FORMS.find(([names]) => names.test(name));
    if (!value && !isOptional) faults.push(`${name} is missing`);
    if (value && form && !form[1].test(value)) faults.push(`${name} ${form[2]}; it says "${value}"`);
  }
  return value || standIn;
}

function file(name: string, standIn = ''): string {
  const path = setting(name, standIn);
  if (path && isConcerned(name) && !existsSync(path)) faults.push(`${name} names "${path}", which isn't there`);
  return path;
}

/** These have a default that holds for everybody, or serve only those who develop or administer the app. */
const OPTIONAL = [
  'EXPO_PUBLIC_AD_PUBLISHER_NUMBER',
  'EXPO_PUBLIC_AGENT_PREFIX',
  'EXPO_PUBLIC_DIRECT_APPLICATION_ID',
  'EXPO_PUBLIC_LOCAL_ORIGIN',
  'EXPO_PUBLIC_MAPS_ORIGIN',
  'EXPO_PUBLIC_PLAY_APPLICATION_ID',
  'EXPO_PUBLIC_SAMPLE_VIDEO_URL',
  'EXPO_PUBLIC_SERVICES_ORIGIN',
  'EXPO_PUBLIC_STAGE_ORIGIN',
];

for (const name of new Set(readFileSync(atRoot('src/platform/settings.ts'), 'utf8').match(/EXPO_PUBLIC_\w+/g)))
  setting(name, '', OPTIONAL.includes(name));

// Read by Gradle, in native/withAndroidBuild.ts.
file('ANDROID_KEYSTORE');
for (const name of ['ANDROID_KEYSTORE_PASSWORD', 'ANDROID_KEY_ALIAS', 'ANDROID_KEY_PASSWORD']) setting(name);

if (env.PHONE_RELEASE && env.PHONE_RELEASE !== '1')
  faults.push(`PHONE_RELEASE is 1, or not set; it says "${env.PHONE_RELEASE}"`);

/** What sets one build for phones apart from another. Without settings it runs, but reaches no outside service. */
export const build = {
  isRelease,
  number: setting('PHONE_BUILD_NUMBER', '1'),
  webHost: URL.parse(env.EXPO_PUBLIC_WEB_ORIGIN ?? '')?.host,
  /** The two channels of Android, Google's store and the own web site, have an app each. */
  androidPackage:
    setting('PHONE_CHANNEL', '', true) === 'direct'
      ? env.EXPO_PUBLIC_DIRECT_APPLICATION_ID || 'app.corvane.direct'
      : env.EXPO_PUBLIC_PLAY_APPLICATION_ID || 'app.corvane',
  androidServices: file('GOOGLE_SERVICES_JSON', './native/google-services.json'),
  iosServices: file('GOOGLE_SERVICES_PLIST', './native/GoogleService-Info.plist'),
  androidMapsKey: setting('GOOGLE_MAPS_ANDROID_KEY', 'none'),
  iosMapsKey: setting('GOOGLE_MAPS_IOS_KEY', 'none'),
  // Google's sample apps: without an id the ads SDK ends the app at its start.
  androidAdsId: setting('ADS_ANDROID_APP_ID', 'ca-app-pub-3940256099942544~3347511713'),
  iosAdsId: setting('ADS_IOS_APP_ID', 'ca-app-pub-3940256099942544~1458002511'),
  facebookId: setting('FACEBOOK_APP_ID', '0'),
  facebookToken: setting('FACEBOOK_CLIENT_TOKEN', 'none'),
};

/** A generated project keeps it, as its settings may change before it is bundled. */
export const generatedWith = JSON.stringify({ ...build, isRelease: undefined });
export const GENERATED_WITH = 'settings.json';

const generated = atRoot(`${platform}/${GENERATED_WITH}`);
if (!faults.length && isBundled && existsSync(generated) && readFileSync(generated, 'utf8') !== generatedWith)
  faults.push(`the folder "${platform}" was generated with others; "npx expo prebuild --clean" makes it anew`);

if (faults.length) throw new Error(`The settings of this build for phones aren't right:\n  ${faults.join('\n  ')}`);
