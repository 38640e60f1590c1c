// Makes the app for Google Play, or with PHONE_CHANNEL=direct the one for the web site. Gradle doesn't read .env files,
// so it gets what stands in them from here.
import { createRequire } from 'node:module';
import { fail, install, root, run, runTool } from './setup.mjs';

install();
delete process.env.EXPO_NO_DOTENV;
process.env.PHONE_RELEASE = '1';
createRequire(import.meta.url)('@expo/env').loadProjectEnv(root, { mode: 'production' });

if (runTool('expo', ['prebuild', '--clean', '--no-install', '--platform', 'android']) !== 0)
  fail('The Android project could not be generated.');
const [task, file] =
  process.env.PHONE_CHANNEL === 'direct'
    ? ['assembleRelease', 'apk/release/app-release.apk']
    : ['bundleRelease', 'bundle/release/app-release.aab'];
if (run('./gradlew', [task], { cwd: 'android' }) !== 0) fail('Gradle could not build the app.');
console.log(`The app: android/app/build/outputs/${file}`);
