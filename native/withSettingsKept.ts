import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import { withDangerousMod } from 'expo/config-plugins';
import { GENERATED_WITH, generatedWith } from './build.ts';

/** A release is bundled only for a project that was generated with the same settings. */
export const withSettingsKept = (config: ExpoConfig): ExpoConfig =>
  (['android', 'ios'] as const).reduce(
    (next, platform) =>
      withDangerousMod(next, [
        platform,
        (step) => {
          writeFileSync(join(step.modRequest.platformProjectRoot, GENERATED_WITH), generatedWith);
          return step;
        },
      ]),
    config,
  );
