import type { ExpoConfig } from 'expo/config';
import { withMainActivity } from 'expo/config-plugins';

const START = `  override fun onCreate(savedInstanceState: Bundle?) {
`;

/**
 * Whoever opens the app from the recent apps gets it with the link or notification that once started it. One that is
 * pressed while the app is gone comes after that.
 */
const FRESH_START = `  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }

${START}    val isFromHistory = intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromHistory) intent = Intent(Intent.ACTION_MAIN)
`;

/** The app follows the same opening once. */
export const withFreshOpening = (config: ExpoConfig): ExpoConfig =>
  withMainActivity(config, (step) => {
    const { contents, language } = step.modResults;
    if (contents.includes(FRESH_START)) return step;
    if (language !== 'kt' || !contents.includes(START)) throw new Error('MainActivity starts in an unknown way.');
    step.modResults.contents = contents
      .replace(START, FRESH_START)
      .replace('import android.os.Build\n', 'import android.content.Intent\nimport android.os.Build\n');
    return step;
  });
