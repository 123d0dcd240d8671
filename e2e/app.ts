import type { AddressInfo } from 'node:net';
import type { Browser } from 'playwright-core';
import { appFiles } from '../standin/appFiles';
import { listen } from '../standin/listen';
import { createStandin } from '../standin/server';
import { PASSWORD } from '../standin/users/sample';
import { openBrowser, openPhone } from './browser';
import { appBuild } from './build';

/** The browser build with a stand-in server of its own, and phones to use it on. `shared` is a browser that stays open. */
export async function startApp(files = appBuild(), shared?: Browser) {
  const standin = createStandin();
  const server = listen(standin, appFiles(files), 0);
  await new Promise(resolve => server.once('listening', resolve));
  const address = `http://localhost:${(server.address() as AddressInfo).port}`;
  const browser = shared ?? (await openBrowser());

  return {
    standin,
    address,
    openPhone: (options = {}) => openPhone(browser, { baseURL: address, ...options }),
    async stop() {
      if (!shared) await browser.close();
      server.close();
    },
  };
}

export type App = Awaited<ReturnType<typeof startApp>>;
type Phone = Awaited<ReturnType<App['openPhone']>>;

/** Signs in without the screen, and with a theme, so that the app opens where the journey begins. */
export async function signIn({ context }: Phone, username: string, { theme = 'light', lang = 'tr' } = {}) {
  const answer = await context.request.post('/saha_auth.php?op=login', {
    data: { username, password: PASSWORD, device: 'TAVIK android' },
  });
  const { token } = (await answer.json()) as { token: string };
  await context.request.post('/user_settings.php', { data: { lang } });
  await context.addInitScript(
    kept => {
      for (const [key, value] of Object.entries(kept)) if (!(key in localStorage)) localStorage.setItem(key, value);
    },
    { tavik_device_token: token, tavik_theme: theme, tavik_lang: lang },
  );
}

/** Somebody at his own phone, in German. */
export async function userOf(app: App, name: string) {
  for (const account of app.standin.state.users) account.must_change_pw = false;
  const phone = await app.openPhone({ locale: 'de-DE' });
  await signIn(phone, name, { lang: 'de' });
  const { page } = phone;
  const button = (text: string | RegExp) => page.getByRole('button', { name: text, exact: true });
  return {
    ...phone,
    open: (path: string) => page.goto(path),
    button,
    /** The one in front. */
    press: (text: string | RegExp) => button(text).last().click(),
    type: (field: string, text: string) => page.getByLabel(field, { exact: true }).last().fill(text),
    reads: (text: string) => page.getByText(text).last().waitFor(),
  };
}
