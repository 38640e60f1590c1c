import mobileAds from 'react-native-google-mobile-ads';

let start: Promise<unknown> | undefined;

/** The first ad that is asked for starts the SDK; ads asked for before it has started would fail. */
export const startedAds = (): Promise<unknown> => (start ??= mobileAds().initialize());
