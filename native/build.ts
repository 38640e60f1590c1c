import { existsSync, readFileSync } from 'node:fs';

/** A release takes nothing from here but what its settings say. */
const isRelease = process.env.PHONE_RELEASE === '1';
const missing: string[] = [];

function setting(name: string, standIn = ''): string {
  const value = process.env[name];
  if (!value && isRelease) missing.push(name);
  return value || standIn;
}

function file(name: string, standIn: string): string {
  const path = setting(name, standIn);
  if (!existsSync(path)) throw new Error(`${name} names "${path}", which isn't there.`);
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

if (isRelease) {
  const settings = readFileSync(new URL('../src/platform/settings.ts', import.meta.url), 'utf8');
  const names = new Set(settings.match(/EXPO_PUBLIC_\w+/g));
  for (const name of names) if (!OPTIONAL.includes(name)) setting(name);
}

// Read by Gradle, in native/withAndroidBuild.ts.
if (setting('ANDROID_KEYSTORE')) file('ANDROID_KEYSTORE', '');
for (const name of ['ANDROID_KEYSTORE_PASSWORD', 'ANDROID_KEY_ALIAS', 'ANDROID_KEY_PASSWORD']) setting(name);

const webOrigin = process.env.EXPO_PUBLIC_WEB_ORIGIN;
const isDirect = process.env.PHONE_CHANNEL === 'direct';

/** What sets one build for phones apart from another. Without settings it runs, but reaches no outside service. */
export const build = {
  isRelease,
  number: process.env.PHONE_BUILD_NUMBER || '1',
  webHost: webOrigin && new URL(webOrigin).host,
  /** The two channels of Android, Google's store and the own web site, have an app each. */
  androidPackage: isDirect
    ? process.env.EXPO_PUBLIC_DIRECT_APPLICATION_ID || 'app.corvane.direct'
    : process.env.EXPO_PUBLIC_PLAY_APPLICATION_ID || 'app.corvane',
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

if (missing.length) throw new Error(`A release for phones lacks these settings:\n  ${missing.join('\n  ')}`);
