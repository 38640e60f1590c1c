module.exports = function (api) {
  const platform = api.caller((caller) => caller?.platform);
  // Tests run without a bundler, which would know how to fetch code late.
  const forTests = api.env('test') ? ['@babel/plugin-transform-dynamic-import'] : [];
  if (platform !== 'web') return { presets: ['babel-preset-expo'], plugins: forTests };
  // A browser runs worklets as plain functions and needs no copy of their source.
  return {
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    plugins: [
      ['react-native-worklets/plugin', { omitNativeOnlyData: true, substituteWebPlatformChecks: true }],
      ...forTests,
    ],
  };
};
