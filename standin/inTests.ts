import { createStandin } from './server';
import { PASSWORD } from './users/sample';

/** Requests that take something away or decide about it. */
const DEEDS =
  /[?&](a|action)=(\w*_)?(delete|del|remove|reset|close|reopen|approve|reject\w*|cancel|archive|merge|purge|withdraw|revoke)(_\w+)?(&|$)/;

/**
 * A fresh stand-in that answers every `fetch` of the app under test, as if over a phone's connection:
 *
 *     const server = standinInTest();
 *     await server.signIn('markus');
 *     server.isOffline = true;
 *
 * With a language, all of its users speak that one.
 */
export function standinInTest(lang?: 'tr' | 'de' | 'en') {
  const standin = createStandin();
  if (lang) for (const account of standin.state.users) account.lang = lang;

  async function send(address: string, init: RequestInit = {}): Promise<Response> {
    if (phone.isOffline) throw new TypeError('Network request failed');
    // Looked up each time: a test that starts the app anew gets a new phone.
    const { cookies } = jest.requireMock<typeof import('@/platform/__mocks__/http')>('@/platform/http');
    // The app under test has no server in its settings.
    const url = new URL(address, 'https://tavik.example').href;
    const request = new Request(url, init);
    request.headers.set('cookie', [...cookies].map(pair => pair.join('=')).join('; '));
    const { deeds } = jest.requireActual<typeof import('@/core/asSeen')>('@/core/asSeen');
    if (DEEDS.test(url) && request.method === 'POST' && !deeds.underWay) phone.unguarded.add(url.replace(/^.*\?/, ''));
    const response = await Promise.race([standin.fetch(request), aborted(init.signal)]);
    for (const line of response.headers.getSetCookie()) {
      const [, name = '', value = ''] = /^([^=]+)=([^;]*)/.exec(line) ?? [];
      if (value) cookies.set(name, value);
      else cookies.delete(name);
    }
    const next = response.headers.get('location');
    return next ? send(new URL(next, url).href) : Object.defineProperty(response, 'url', { value: url });
  }

  const phone = {
    ...standin,
    isOffline: false,
    /** Deeds that went out without `asSeen`. */
    unguarded: new Set<string>(),
    async signIn(username: string) {
      const { login } = await import('@/core/session/session');
      return login(username, PASSWORD);
    },
  };
  globalThis.fetch = send as typeof fetch;
  return phone;
}

/** The caller's own signal: that of the request made from it may be gone with the next tidying up of the memory. */
const aborted = (signal: RequestInit['signal']) =>
  new Promise<never>((_, reject) => {
    signal?.addEventListener('abort', () => reject(signal.reason));
  });
