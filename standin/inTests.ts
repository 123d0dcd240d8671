import { createStandin } from './server';
import { PASSWORD } from './users/sample';

/** Requests that take something away or decide about it. */
const DEEDS =
  /\/(\w+)\.php\?(?:.*&)?(?:a|action)=((?:\w*_)?(?:delete|del|remove|reset|close|reopen|approve|reject\w*|cancel|archive|merge|purge|withdraw|revoke|status)(?:_\w+)?)(?:&|$)/;

/** Of these nobody else's work can be lost, or they compare in a way of their own. */
const ALONE = [
  // A new password replaces one that nobody knows any more.
  'users reset_password',
  // His own picture, his own words.
  'account avatar_del',
  'part comment_delete',
  'app delete_request',
  // Files, photos and templates are never changed, and a part leaves a truck by its own number.
  'ncr part_photo_remove',
  'api project_file_delete',
  'planfiles delete',
  'kurulum tpl_del',
  'ship plan_remove',
  // Days of the timesheet: `asShown`.
  'daily approve',
  // Waits on the phone until there is a connection.
  'app_modules ship_status',
];

/** Deeds that went out though nobody had compared what they are about with what the user saw. */
const unguarded = new Set<string>();

/** Requests with what was typed in a form that didn't know: without an answer, nobody would hear that it waits there. */
const untold = new Set<string>();

afterEach(() => {
  const found = [
    ...[...unguarded].map(deed => `without \`decide\`, \`asSeen\` or \`saveOver\`: ${deed}`),
    ...[...untold].map(request => `without \`save\`, \`saveOver\` or \`sending\` of its form: ${request}`),
  ];
  unguarded.clear();
  untold.clear();
  if (found.length) throw new Error(`Sent ${found.join('; ')}`);
});

/** Whether a request holds words from a form on screen that isn't being sent as far as it knows. */
function isUntold(body: RequestInit['body']) {
  const { unsaved } = jest.requireActual<typeof import('@/core/leaving')>('@/core/leaving');
  const forms = unsaved.read().map(({ unsent }) => unsent?.());
  // A page behind may show the one that is being sent.
  if (forms.includes(null)) return false;
  const words: string[] = [];
  JSON.stringify(forms, (_, value) => {
    if (typeof value === 'string' && /\p{L}{4}/u.test(value)) words.push(JSON.stringify(value).slice(1, -1));
    return value;
  });
  return typeof body === 'string' && words.some(word => body.includes(word));
}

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
    const [, script, action] = DEEDS.exec(url) ?? [];
    const deed = `${script} ${action}`;
    // Tests of the stand-in itself have no screen.
    const isOnScreen = request.method === 'POST' && expect.getState().testPath?.endsWith('x');
    if (action && isOnScreen && !deeds.underWay && !ALONE.includes(deed)) unguarded.add(deed);
    const response = await Promise.race([standin.fetch(request), aborted(init.signal)]);
    if (isOnScreen && isUntold(init.body)) untold.add(url.replace(/^.*\/|&.*/g, ''));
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
