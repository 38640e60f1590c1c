import type { ConfigContext, ExpoConfig } from 'expo/config';
import { build } from './native/build.ts';
import { LINKED_PATHS } from './native/linkedPaths.ts';
import { languages, questions, translatedQuestions } from './native/questions.ts';
import { sdkPlugins } from './native/sdkPlugins.ts';
import { withNativeStart } from './native/withNativeStart.ts';

/** What phones need beside app.json: their SDKs, and the ids that a build gives them. */
export default ({ config }: ConfigContext): ExpoConfig =>
  withNativeStart({
    ...config,
    name: 'Corvane',
    slug: 'corvane',
    locales: translatedQuestions,
    ios: {
      ...config.ios,
      buildNumber: build.number,
      usesAppleSignIn: true,
      googleServicesFile: build.iosServices,
      associatedDomains: build.webHost ? [`applinks:${build.webHost}`] : [],
      entitlements: { 'aps-environment': build.isRelease ? 'production' : 'development' },
      infoPlist: {
        UIBackgroundModes: ['remote-notification'],
        // A phone starts upright; an iPad, for which there is a list of its own, turns from the start.
        UISupportedInterfaceOrientations: ['UIInterfaceOrientationPortrait'],
        CFBundleLocalizations: languages,
        ...questions,
      },
    },
    android: {
      ...config.android,
      package: build.androidPackage,
      versionCode: Number(build.number),
      googleServicesFile: build.androidServices,
      // The template and the SDKs would ask for these, and the app does without.
      blockedPermissions: [
        'android.permission.ACCESS_NOTIFICATION_POLICY',
        'android.permission.FOREGROUND_SERVICE',
        'android.permission.READ_CALENDAR',
        'android.permission.READ_MEDIA_AUDIO',
        'android.permission.READ_MEDIA_IMAGES',
        'android.permission.READ_MEDIA_VIDEO',
        'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
        'android.permission.RECEIVE_BOOT_COMPLETED',
        'android.permission.SCHEDULE_EXACT_ALARM',
        'android.permission.SYSTEM_ALERT_WINDOW',
      ],
      intentFilters: build.webHost
        ? [
            {
              action: 'VIEW',
              autoVerify: true,
              category: ['BROWSABLE', 'DEFAULT'],
              data: LINKED_PATHS.map((pathPrefix) => ({ scheme: 'https', host: build.webHost, pathPrefix })),
            },
          ]
        : [],
    },
    plugins: [...(config.plugins ?? []), ...sdkPlugins],
  });
