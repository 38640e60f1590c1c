const { existsSync } = require('node:fs');
const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The local services, the browser tests and what was built are no part of the app.
const outside = ['local-backend', 'e2e', 'dist', '.data', '.cache'].map(
  (folder) =>
    new RegExp(`^${__dirname.replace(/[/\\^$*+?.()|[\]{}]/g, '\\$&')}[/\\\\]${folder.replace('.', '\\.')}[/\\\\].*`),
);
config.resolver.blockList = [].concat(config.resolver.blockList ?? [], outside);

// Phones have the real SDKs, browsers the stand-ins: a build that would get the other's stops.
const standIn = /[/\\]src[/\\]platform[/\\](standIns|localServices)[/\\]/;
const phoneSdk = /^(@react-native-firebase|react-native-(appsflyer|google-mobile-ads|maps|notify-kit|permissions))\b/;
const browserScreens = join(__dirname, 'src/platform/screens.web.ts');
config.resolver.resolveRequest = (context, asked, platform) => {
  const name = platform === 'web' && asked === 'react-native-screens' ? browserScreens : asked;
  const found = context.resolveRequest(context, name, platform);
  if (platform === 'web' ? phoneSdk.test(name) : standIn.test(found.filePath ?? ''))
    throw new Error(`${context.originModulePath} brings ${name} into the ${platform} bundle.`);
  // Metro tries every kind of "ts" before any "tsx": "x.web.tsx" beside "x.ts" would never run.
  const hidden = found.filePath?.endsWith('.ts') && found.filePath.replace(/ts$/, `${platform}.tsx`);
  if (hidden && existsSync(hidden)) throw new Error(`${hidden} is hidden by the ".ts" beside it.`);
  return found;
};

// A module runs when it is first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

module.exports = config;
