import { defineConfig } from 'oxlint';
import { ground } from './rooms.ts';

const fromPlatform = {
  name: 'react-native',
  importNames: [
    'Alert',
    'AppState',
    'BackHandler',
    'Keyboard',
    'Linking',
    'RefreshControl',
    'Platform',
    'Share',
    'StatusBar',
  ],
  message: 'Take it from src/platform.',
};

const onePicture = {
  name: 'react-native',
  importNames: ['Image', 'ImageBackground'],
  message: 'Pictures come from src/components/images: one that failed comes once it can.',
};

const gathering = (name: string) => ({
  name,
  message: 'A gathering module is for features; import the single file.',
  allowTypeImports: true,
});

const oneStore = {
  name: 'jotai',
  importNames: ['Provider', 'getDefaultStore', 'useStore'],
  message: 'The store is in src/core/store.ts.',
};

/** What they leave out is easily forgotten: patience, what is stored, the wait for a service, a covered screen. */
const oneQuestion = {
  name: '@tanstack/react-query',
  importNames: ['useInfiniteQuery', 'useQueries', 'useQuery', 'useSuspenseInfiniteQuery', 'useSuspenseQuery'],
  message: 'Services are asked by useQueryItem and useQueryList in src/core/hooks.',
};

const signInChanges = {
  name: '@/platform/auth',
  importNames: [
    'createUserWithEmailAndPassword',
    'reauthenticateWithCredential',
    'signInAnonymously',
    'signInWithCredential',
    'signInWithCustomToken',
    'signInWithEmailAndPassword',
    'signOut',
    'updateProfile',
  ],
  message: 'Take it from src/account/session/signInChanges.ts: it asks for whom.',
};

const everywhere = [fromPlatform, onePicture, oneStore, oneQuestion, signInChanges];

const tests = ['**/*.test.ts', '**/*.test.tsx', 'src/testing/**'];

export default defineConfig({
  plugins: ['import', 'react', 'typescript'],
  jsPlugins: ['./scripts/lint/rooms.ts'],
  categories: { correctness: 'error' },
  ignorePatterns: ['node_modules', 'dist', 'dist-*', '.expo', '.cache', '.data'],
  rules: {
    'import/no-cycle': 'error',
    'react/rules-of-hooks': 'error',
    'rooms/borders': 'error',
    'typescript/no-explicit-any': 'error',
    'no-restricted-imports': ['error', { paths: everywhere }],
  },
  overrides: [
    { files: ['src/platform/**'], rules: { 'no-restricted-imports': 'off' } },
    {
      files: ground.slice(1).map((room) => `src/${room}/**`),
      rules: {
        'no-restricted-imports': [
          'error',
          { paths: [...everywhere, gathering('@/core/hooks'), gathering('@/core/utils'), gathering('@/theme')] },
        ],
      },
    },
    {
      files: [
        'src/core/store.ts',
        'src/components/images/Image.tsx',
        'src/core/hooks/useQueryItem.ts',
        'src/core/hooks/useQueryList.ts',
        'src/account/session/signInChanges.ts',
        'src/gallery/**',
      ],
      rules: { 'no-restricted-imports': 'off' },
    },
    { files: tests, rules: { 'no-restricted-imports': 'off', 'rooms/borders': 'off' } },
    { files: ['e2e/**'], rules: { 'react/rules-of-hooks': 'off' } },
  ],
});
