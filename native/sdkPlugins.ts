import type { ExpoConfig } from 'expo/config';
import { build } from './build.ts';

const FIREBASE = [
  'RNFBApp',
  'RNFBAnalytics',
  'RNFBAuth',
  'RNFBCrashlytics',
  'RNFBDatabase',
  'RNFBFirestore',
  'RNFBFunctions',
  'RNFBMessaging',
  'RNFBRemoteConfig',
  'RNFBStorage',
];

/** Google's and Apple's sign-in and the videos need nothing beyond these. */
export const sdkPlugins: NonNullable<ExpoConfig['plugins']> = [
  [
    'expo-build-properties',
    {
      // AppsFlyer's SDK asks for these, as releases leave out what nobody seems to call.
      android: {
        extraProguardRules: '-keep class com.appsflyer.** { *; }\n-keep class kotlin.jvm.internal.Intrinsics { *; }',
      },
      // Firebase doesn't build with React Native's prebuilt core.
      ios: { buildReactNativeFromSource: true, useFrameworks: 'static', forceStaticLinking: FIREBASE },
    },
  ],
  '@react-native-firebase/app',
  '@react-native-firebase/auth',
  '@react-native-firebase/crashlytics',
  [
    'react-native-notify-kit',
    { android: { icons: [{ name: 'notification_icon', path: './assets/notification-icon.png', type: 'small' }] } },
  ],
  ['react-native-appsflyer', {}],
  [
    'react-native-fbsdk-next',
    {
      appID: build.facebookId,
      clientToken: build.facebookToken,
      displayName: 'Corvane',
      isAutoInitEnabled: false,
      autoLogAppEventsEnabled: false,
      advertiserIDCollectionEnabled: false,
    },
  ],
  [
    'react-native-google-mobile-ads',
    {
      androidAppId: build.androidAdsId,
      iosAppId: build.iosAdsId,
      delayAppMeasurementInit: true,
      // Google's own; those of its buyers stand on Google's page about SKAdNetwork.
      skAdNetworkItems: ['cstr6suwn9.skadnetwork'],
    },
  ],
  ['react-native-maps', { androidGoogleMapsApiKey: build.androidMapsKey, iosGoogleMapsApiKey: build.iosMapsKey }],
  'expo-tracking-transparency',
  [
    'expo-location',
    {
      // What the app never asks for needs no text. The last one leaves out its code, too.
      locationAlwaysAndWhenInUsePermission: false,
      locationAlwaysPermission: false,
      locationFullAccuracyPermission: false,
      motionUsagePermission: false,
    },
  ],
  'expo-calendar',
  [
    'react-native-permissions',
    { iosPermissions: ['Camera', 'PhotoLibrary', 'LocationWhenInUse', 'CalendarsWriteOnly', 'Notifications'] },
  ],
];
