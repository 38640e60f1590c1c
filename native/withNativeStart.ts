import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest, withAppDelegate, withPlugins } from 'expo/config-plugins';
import { withAndroidBuild } from './withAndroidBuild.ts';
import { withFreshOpening } from './withFreshOpening.ts';
import { withoutBackup } from './withoutBackup.ts';
import { withSettingsKept } from './withSettingsKept.ts';

const START = '    return super.application(application, didFinishLaunchingWithOptions: launchOptions)\n  }\n';

/** Both take the place of the system's delegate. Had notify-kit been there first, each would call the other for ever. */
const FIREBASE_FIRST = `    let firebase = objc_getClass("RNFBMessagingUNUserNotificationCenter") as? NSObject
    let notifications = firebase?.perform(NSSelectorFromString("sharedInstance"))?.takeUnretainedValue() as? NSObject
    notifications?.perform(NSSelectorFromString("observe"))
`;

const LINKS = `
  public override func application(
    _ app: UIApplication, open url: URL, options: [UIApplication.OpenURLOptionsKey: Any] = [:]
  ) -> Bool {
    AppsFlyerAttribution.shared().handleOpen(url, options: options)
    return super.application(app, open: url, options: options)
  }

  public override func application(
    _ application: UIApplication, continue userActivity: NSUserActivity,
    restorationHandler: @escaping ([UIUserActivityRestoring]?) -> Void
  ) -> Bool {
    AppsFlyerAttribution.shared().continue(userActivity, restorationHandler: nil)
    return super.application(application, continue: userActivity, restorationHandler: restorationHandler)
  }
`;

/** The plugins of Firebase and AppsFlyer look for an older AppDelegate, and leave out their part of this one. */
const withServicesStarted = (config: ExpoConfig): ExpoConfig =>
  withAppDelegate(config, (step) => {
    const { contents } = step.modResults;
    if (!contents.includes(START)) throw new Error('AppDelegate.swift starts in an unknown way.');
    // A project that is there already has them.
    const add = (mark: string, code: string) => (contents.includes(mark) ? '' : code);
    const start =
      add('FirebaseApp.configure()', '    FirebaseApp.configure()\n') + add('objc_getClass("RNFB', FIREBASE_FIRST);
    const links = add('AppsFlyerAttribution.shared()', LINKS);
    step.modResults.contents = contents.replace(START, start + START + links);
    return step;
  });

/** Push messages that Android shows by itself take the app's white icon too. */
const withPushIcon = (config: ExpoConfig): ExpoConfig =>
  withAndroidManifest(config, (step) => {
    AndroidConfig.Manifest.addMetaDataItemToMainApplication(
      AndroidConfig.Manifest.getMainApplicationOrThrow(step.modResults),
      'com.google.firebase.messaging.default_notification_icon',
      '@drawable/notification_icon',
      'resource',
    );
    return step;
  });

/** What the generated projects need and no SDK's plugin puts there. */
export const withNativeStart = (config: ExpoConfig): ExpoConfig =>
  withPlugins(config, [
    withServicesStarted,
    withPushIcon,
    withAndroidBuild,
    withFreshOpening,
    withoutBackup,
    withSettingsKept,
  ]);
