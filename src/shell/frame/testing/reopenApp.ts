import { act, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';

/** These stay, so that the test's own `screen` and `press` see the new run. */
const LIBRARIES = ['react', 'react-native', '@testing-library/react-native'];

const phone = () => [
  jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files').disk,
  jest.requireMock<typeof import('@/platform/__mocks__/keyValue')>('@/platform/keyValue').values,
];

/**
 * Android closes the app, and the user opens it again: of all that he did there is only what was written to the phone.
 * The screens are loaded anew for it, and `next` says what he does then.
 *
 *     server.fail('/api/news.php?a=publish', 'lostReply');
 *     await press('Veröffentlichen');
 *     await reopenApp('ayse', '/news', () => ({ news: require('./News').default }), async () => {
 *       await press('Veröffentlichen');
 *     });
 */
export async function reopenApp(
  username: string,
  initialUrl: string,
  screens: () => Record<string, ComponentType>,
  next: () => Promise<void>,
) {
  await act(() => jest.advanceTimersByTimeAsync(1000));
  screen.unmount();
  const written = phone().map(store => [...store]);
  const { fetch } = globalThis;
  for (const name of LIBRARIES) {
    const library = require(name);
    jest.doMock(name, () => library);
  }
  await jest.isolateModulesAsync(async () => {
    phone().forEach((store: Map<string, unknown>, i) => {
      for (const [key, value] of written[i] ?? []) store.set(key, value);
    });
    const { openApp } = require('./openApp') as typeof import('./openApp');
    const loaded = screens();
    // React Native has brought its own.
    globalThis.fetch = fetch;
    await openApp(username, initialUrl, loaded);
    await next();
    screen.unmount();
  });
}
