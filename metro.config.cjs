const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The local services and the browser tests are no part of the app.
config.resolver.blockList = [/\/(local-backend|e2e|dist|dist-[^/]*|\.data|\.cache)\/.*/];
config.resolver.sourceExts.push('cjs');

module.exports = config;
