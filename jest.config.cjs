const { availableParallelism } = require('node:os');
const { MOMENT } = require('./e2e/moment.ts');
const { transform, transformIgnorePatterns } = require('jest-expo/web/jest-preset');
const [first, ...rest] = transformIgnorePatterns;
// Tests run what the app runs: its code as the React Compiler leaves it.
transform['\\.[jt]sx?$'][1].caller.supportsReactCompiler = true;

module.exports = {
  preset: 'jest-expo/web',
  // On two cores it would leave one idle.
  maxWorkers: Math.max(2, availableParallelism() - 1),
  // For a busy machine; a test that hangs still ends.
  testTimeout: 180_000,
  // A finished worker has some hundred megabytes to give back; one that hangs is still told.
  workerGracefulExitTimeout: 10_000,
  fakeTimers: { now: MOMENT },
  setupFiles: ['@shopify/flash-list/jestSetup', './jest.setup.js'],
  testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}', '<rootDir>/local-backend/**/*.test.ts'],
  transformIgnorePatterns: [
    first.replace('native-base', 'native-base|jotai|@shopify|@gorhom|marked|i18next|entities|flatbush|flatqueue'),
    ...rest,
  ],
  moduleNameMapper: {
    '^react-native$': 'react-native-web',
    '^@react-native/assets-registry/registry$': 'react-native-web/dist/modules/AssetRegistry',
    '^lucide-react-native/icons/(.*)$': '<rootDir>/node_modules/lucide-react-native/dist/cjs/icons/$1.js',
  },
};
