// Builds the phones' bundles, so that what only works in a browser is noticed the same day.
import { rmSync } from 'node:fs';
import { fail, install, runTool } from './setup.mjs';

const outputDir = '.cache/phones';

install();
for (const platform of ['android', 'ios']) {
  const status = runTool('expo', ['export', '--platform', platform, '--output-dir', outputDir]);
  if (status !== 0) fail(`The ${platform} bundle could not be built.`);
}
rmSync(outputDir, { recursive: true, force: true });
