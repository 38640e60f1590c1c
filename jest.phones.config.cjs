// The app as a phone starts it: with the SDKs' own JavaScript, over a native side that is made up.
const { moduleNameMapper, testTimeout } = require('./jest.config.cjs');

const icons = '^lucide-react-native/icons/(.*)$';

const createProject = (platform) => {
  const { passWithNoTests: _, watchPlugins: __, ...preset } = require(`jest-expo/${platform}/jest-preset`);
  const [first, ...rest] = preset.transformIgnorePatterns;
  preset.transform['\\.[jt]sx?$'][1].caller.supportsReactCompiler = true;
  const madeUp = (name) => `<rootDir>/src/testing/phones/${name}.ts`;
  return {
    ...preset,
    displayName: platform,
    rootDir: __dirname,
    testMatch: ['<rootDir>/src/testing/phones/*.phone.{ts,tsx}'],
    setupFiles: [
      ...preset.setupFiles,
      madeUp('nativeSide'),
      'react-native-gesture-handler/jestSetup',
      '@shopify/flash-list/jestSetup',
    ],
    moduleNameMapper: {
      ...preset.moduleNameMapper,
      [icons]: moduleNameMapper[icons],
      '^react-native-(reanimated|worklets)$': madeUp('animation'),
      '^react-native-mmkv$': madeUp('mmkv'),
      // Metro takes the phones' file of the two; Jest would take the browser's.
      '^@react-native-firebase/app/dist/module/internal/nativeModule$':
        '<rootDir>/node_modules/@react-native-firebase/app/dist/module/internal/nativeModuleAndroidIos.js',
    },
    transformIgnorePatterns: [
      first.replace(
        'native-base',
        'native-base|jotai|@shopify|marked|i18next|entities|flatbush|flatqueue|@legendapp|nitro|@formatjs',
      ),
      ...rest,
    ],
  };
};

module.exports = { projects: ['android', 'ios'].map(createProject), testTimeout };
