const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The local services, the browser tests and what was built are no part of the app.
const outside = ['local-backend', 'e2e', 'dist', '.data', '.cache'].map(
  (folder) =>
    new RegExp(`^${__dirname.replace(/[/\\^$*+?.()|[\]{}]/g, '\\$&')}[/\\\\]${folder.replace('.', '\\.')}[/\\\\].*`),
);
config.resolver.blockList = [].concat(config.resolver.blockList ?? [], outside);

// A module runs when it is first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

module.exports = config;
