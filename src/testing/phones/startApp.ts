import { act, createElement, type ComponentType } from 'react';
import { createRoot } from 'test-renderer';

let App: ComponentType | undefined;
jest.mock('expo', () => ({
  ...jest.requireActual('expo'),
  registerRootComponent: (component: ComponentType) => void (App = component),
}));

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

type Drawn = string | null | { children: Drawn[] };
const textsOf = (drawn: Drawn): string[] =>
  typeof drawn === 'string' ? [drawn] : (drawn?.children.flatMap(textsOf) ?? []);

jest.useFakeTimers({ advanceTimers: true });
globalThis.fetch = () => Promise.reject(new TypeError('No connection'));
// Not within a test: to transform the whole app for the first time takes longer than a start may.
require('@/app/register');

/** The app as a phone draws it first. */
export async function startApp() {
  const root = createRoot();
  await act(async () => root.render(createElement(App!)));
  return {
    root,
    texts: () => textsOf(root.container.toJSON() as Drawn),
    pass: (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms)),
  };
}
