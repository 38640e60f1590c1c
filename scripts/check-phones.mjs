// Starts the app as phones do, then generates both native projects and looks for what the SDKs need in them: their
// plugins may leave it out in silence.
import { spawnSync } from 'node:child_process';
import { cpSync, mkdirSync, openSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { fail, install, node, readModule, run, runTool } from './setup.mjs';

// The packages must be there before readModule and the tools below run, since all of them use the
// Node in node_modules.
install();

// Of its own, so that the projects somebody works in stay as they are.
const folder = '.cache/native';
/**
 * Copied into the folder under the same relative paths, so that the project generated there finds
 * its config, native files and assets where it expects them.
 */
const sources = [
  'app.json',
  'app.config.ts',
  'package.json',
  'firebase.json',
  'native',
  'assets',
  'src/platform/settings.ts',
];

/** What the template and the SDKs would ask for, and the app leaves out. */
const blocked = [
  'ACCESS_NOTIFICATION_POLICY',
  'FOREGROUND_SERVICE',
  'READ_CALENDAR',
  'READ_MEDIA_IMAGES',
  'READ_MEDIA_VIDEO',
  'RECEIVE_BOOT_COMPLETED',
  'RECORD_AUDIO',
  'SCHEDULE_EXACT_ALARM',
  'SYSTEM_ALERT_WINDOW',
];

/** What iOS asks the person, with a reason in each of the app's languages. */
const questions = [
  'NSCalendarsUsageDescription',
  'NSCalendarsWriteOnlyAccessUsageDescription',
  'NSCameraUsageDescription',
  'NSLocationWhenInUseUsageDescription',
  'NSPhotoLibraryAddUsageDescription',
  'NSPhotoLibraryUsageDescription',
  'NSUserTrackingUsageDescription',
];
/**
 * Taken from the app's own list: a language added there is at once looked for in Info.plist and in
 * an InfoPlist.strings of its own.
 */
const { LANGUAGES: languages } = readModule('src/core/shared/languages.ts');

/**
 * The plist text of a key with exactly these values. The closing array tag belongs to the text, so
 * one orientation too many, or another order, counts as lacking.
 */
const inPlist = (key, ...values) =>
  `<key>${key}</key>\n    <array>\n${values.map((value) => `      <string>${value}</string>\n`).join('')}    </array>`;

/**
 * Maps a path below the folder to the texts its file must contain. An empty list, as for
 * notification_icon.png, asks only that the file is there. The path with ../../ climbs out of
 * .cache/native to the project's own node_modules.
 */
const needed = {
  'ios/Corvane/AppDelegate.swift': [
    'import FirebaseCore',
    'FirebaseApp.configure()',
    'GMSServices.provideAPIKey',
    'AppsFlyerAttribution.shared().handleOpen',
    'AppsFlyerAttribution.shared().continue',
    'isExcludedFromBackup = true',
    'objc_getClass("RNFBMessagingUNUserNotificationCenter")',
  ],
  'ios/Corvane/Corvane-Bridging-Header.h': ['RNAppsFlyer.h'],
  'ios/Corvane/GoogleService-Info.plist': ['GOOGLE_APP_ID'],
  'ios/Corvane/Info.plist': [
    'GADApplicationIdentifier',
    'SKAdNetworkItems',
    'ExpoLocalization_supportsRTL</key>\n    <false/>',
    'com.googleusercontent.apps.',
    '<string>app-1-',
    'remote-notification',
    'NSCalendarsUsageDescription</key>\n    <string>Corvane',
    'NSLocationWhenInUseUsageDescription</key>\n    <string>Corvane',
    ...questions,
    'CFBundleLocalizations',
    ...languages.map((language) => `      <string>${language}</string>`),
    inPlist('UISupportedInterfaceOrientations', 'UIInterfaceOrientationPortrait'),
    inPlist(
      'UISupportedInterfaceOrientations~ipad',
      'UIInterfaceOrientationPortrait',
      'UIInterfaceOrientationPortraitUpsideDown',
      'UIInterfaceOrientationLandscapeLeft',
      'UIInterfaceOrientationLandscapeRight',
    ),
  ],
  ...Object.fromEntries(
    languages.map((language) => [`ios/Corvane/Supporting/${language}.lproj/InfoPlist.strings`, questions]),
  ),
  'ios/Corvane/Corvane.entitlements': ['aps-environment', 'com.apple.developer.applesignin'],
  'ios/Podfile': ['setup_permissions', 'react-native-maps/Google'],
  'ios/Podfile.properties.json': [
    'RNFBApp',
    '"ios.useFrameworks": "static"',
    '"ios.buildReactNativeFromSource": "true"',
  ],
  'android/app/google-services.json': ['project_info'],
  'android/build.gradle': ["project(':react-native-appsflyer')", 'android.buildFeatures.buildConfig = true'],
  'android/app/build.gradle': [
    'com.google.gms.google-services',
    'com.google.firebase.crashlytics',
    "System.getenv('ANDROID_KEYSTORE')",
    'signingConfig signingConfigs.release',
  ],
  'android/app/proguard-rules.pro': ['-keep class com.appsflyer.**'],
  'android/app/src/main/AndroidManifest.xml': [
    'com.facebook.sdk.ApplicationId',
    'com.google.android.geo.API_KEY',
    'com.google.android.gms.ads.APPLICATION_ID',
    'com.google.android.gms.permission.AD_ID',
    'com.google.firebase.messaging.default_notification_icon',
    'android.permission.ACCESS_FINE_LOCATION',
    'android.permission.WRITE_CALENDAR',
    'android:supportsRtl="false"',
    // The app itself holds phones upright: what stands here would hold tablets, too.
    'android:screenOrientation="unspecified"',
    'android:dataExtractionRules="@xml/data_extraction_rules"',
    'android:fullBackupContent="@xml/backup_content"',
    'android:dataExtractionRules,android:supportsRtl"',
    ...blocked.map((name) => `android.permission.${name}" tools:node="remove"`),
  ],
  'android/app/src/main/java/app/corvane/MainActivity.kt': [
    'import android.content.Intent\n',
    'if (savedInstanceState != null || isFromHistory) intent = Intent(Intent.ACTION_MAIN)\n',
    'setIntent(intent)\n',
    'super.onCreate(null)\n',
  ],
  'android/app/src/main/res/xml/backup_content.xml': ['mmkv/device'],
  'android/app/src/main/res/xml/data_extraction_rules.xml': ['mmkv/device'],
  'android/app/src/main/res/drawable-mdpi/notification_icon.png': [],
  // AppDelegate.swift calls these by their names.
  '../../node_modules/@react-native-firebase/messaging/ios/RNFBMessaging/RNFBMessaging+UNUserNotificationCenter.h': [
    '@interface RNFBMessagingUNUserNotificationCenter',
    '+ (_Nonnull instancetype)sharedInstance',
    '- (void)observe',
  ],
  // What Gradle will link, as Expo tells it.
  'linked.json': ['app.corvane.systembars.SystemBarsModule'],
};

/**
 * Gives one line for each absent text, or a single line when the file can't be read. The search is
 * literal, so spaces and line breaks within a text count.
 */
function missingIn(path, texts) {
  try {
    const content = readFileSync(join(folder, path), 'utf8');
    return texts.filter((text) => !content.includes(text)).map((text) => `${path} lacks ${text}`);
  } catch {
    return [`${path} is missing`];
  }
}

const clear = () => rmSync(folder, { recursive: true, force: true });
// fail ends the process through process.exit, which still fires this event, so the folder goes
// after a failure as well as after a success.
process.on('exit', clear);

if (runTool('jest', ['--config', 'jest.phones.config.cjs', '--ci', '--silent']) !== 0)
  fail("The app doesn't start as it does on phones.");

/** What a command says of its settings in an environment that has no others. */
function faultsOf(command, settings = {}) {
  // Of the caller's environment only PATH and HOME are passed on, so a setting exported in
  // somebody's shell can't hide that a release lacks it. EXPO_NO_DOTENV keeps .env files from
  // filling the gap.
  const env = { PATH: process.env.PATH, HOME: process.env.HOME, EXPO_NO_DOTENV: '1', EXPO_OFFLINE: '1', ...settings };
  // Only the text on stderr is judged, not the exit code: a command that prints nothing there
  // names no setting, and the loop below reports that.
  return spawnSync(node(), command, { env, encoding: 'utf8' }).stderr;
}

// Xcode's and Gradle's command for a release's bundle.
const embed = ['export:embed', '--dev', 'false', '--entry-file', 'index.ts', '--bundle-output', `${folder}/bundle`];
/**
 * Settings that are present but must be refused. The last release below looks for the values, not
 * the names: its errors have to quote 1.2, store and the others.
 */
const wrong = {
  PHONE_RELEASE: 'true',
  PHONE_BUILD_NUMBER: '1.2',
  PHONE_CHANNEL: 'store',
  EXPO_PUBLIC_API_ORIGIN: 'http://api.example',
  EXPO_PUBLIC_WEB_ORIGIN: 'https://web.example/',
};
/**
 * Each row holds what a command printed, the texts that must be in it and, optionally, one that
 * must not. The iOS row has to name API_ORIGIN and MAPS_IOS_KEY but not ANDROID; the last row has
 * no third item, so that test is skipped. The commands run one by one while this array is built.
 */
const releases = [
  [faultsOf(['node_modules/expo/bin/cli', ...embed, '--platform', 'ios']), ['API_ORIGIN', 'MAPS_IOS_KEY'], 'ANDROID'],
  [faultsOf(['native/build.ts', 'run:android'], { NODE_ENV: 'production' }), ['ANDROID_KEYSTORE'], '_IOS_'],
  [faultsOf(['native/build.ts', 'export:embed'], { NODE_ENV: 'production', ...wrong }), Object.values(wrong)],
];
for (const [faults, named, other] of releases) {
  const unnamed = named.filter((text) => !faults.includes(text));
  if (unnamed.length) fail(`A release doesn't stop for ${unnamed.join(', ')}:\n${faults}`);
  if (other && faults.includes(other)) fail(`A release asks for the other platform's settings:\n${faults}`);
}

// Starts from an empty folder: files of a run that was killed, or a bundle written by the commands
// above, shall not mix with the generated projects.
clear();
mkdirSync(folder, { recursive: true });
for (const source of sources) cpSync(source, join(folder, source), { recursive: true });
// Shown only when it fails: its warnings are about what native/withNativeStart.ts adds.
const log = `${folder}/prebuild.txt`;
/**
 * One descriptor takes both stdout and stderr, so errors stay beside the output they belong to.
 */
const output = openSync(log, 'w');
const status = runTool('expo', ['prebuild', folder, '--no-install', '--platform', 'all'], {
  env: { ...process.env, CI: '1' },
  stdio: ['ignore', output, output],
});
// The log is read while the message is put together, before fail exits and the handler above
// removes the folder with it.
if (status !== 0) fail(`${readFileSync(log, 'utf8')}\nThe native projects could not be generated.`);
const linked = ['resolve', '--platform', 'android', '--json'];
// Its stdout becomes linked.json, which is then searched like a generated file; stderr still
// reaches the terminal.
run(node(), ['node_modules/expo-modules-autolinking/bin/expo-modules-autolinking.js', ...linked], {
  stdio: ['ignore', openSync(`${folder}/linked.json`, 'w'), 'inherit'],
});
/**
 * Gathers what all files lack before failing, so that one run shows the whole list.
 */
const missing = Object.entries(needed).flatMap(([path, texts]) => missingIn(path, texts));
if (missing.length) fail(`The native projects aren't whole:\n  ${missing.join('\n  ')}`);
console.log('Both native projects have what the SDKs need.');
