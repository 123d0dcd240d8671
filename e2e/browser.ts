import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import { type Browser, type BrowserContextOptions, chromium, type Page, type Request } from 'playwright-core';

/** The stand-in runs in this process: what it dates has the phone's time, wherever the machine stands. */
const ZONE = 'Europe/Berlin';
process.env.TZ = ZONE;

/** The phone that everything is looked at on. */
export const PHONE = { viewport: { width: 412, height: 915 }, deviceScaleFactor: 2, hasTouch: true, isMobile: true };

/** Chromium from the setting `CHROMIUM`, else from PATH; null when there is none. */
export function findChromium(): string | null {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
  const folders: string[] = (process.env.PATH ?? '').split(delimiter);
  const places = folders.flatMap(folder => names.map(name => join(folder, name)));
  return places.find(isProgram) ?? null;
}

function isProgram(path: string) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

/** With switches of Chromium's own, such as those for a microphone that needs no one to speak. */
export async function openBrowser(...switches: string[]): Promise<Browser> {
  const executablePath = findChromium();
  if (!executablePath) throw new Error('No Chromium on PATH. Install it, or name it in the setting CHROMIUM.');
  const quiet = ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--disable-quic'];
  return chromium.launch({ executablePath, args: [...quiet, ...switches] });
}

/** A fresh phone, and everything that went wrong on its page. */
export async function openPhone(browser: Browser, options: BrowserContextOptions = {}) {
  const context = await browser.newContext({ ...PHONE, locale: 'tr-TR', timezoneId: ZONE, ...options });
  const page: Page = await context.newPage();
  const faults: string[] = [];
  page.on('pageerror', error => faults.push(error.stack ?? error.message));
  page.on('console', message => {
    if (message.type() === 'error' && !/Failed to load resource/.test(message.text())) faults.push(message.text());
  });
  const running = new Set<Request>();
  page.on('request', request => running.add(request));
  page.on('requestfinished', request => running.delete(request));
  page.on('requestfailed', request => running.delete(request));

  /**
   * Waits until the page is there and nothing loads or changes any more, ten seconds at most: some pictures show a page
   * that waits.
   */
  async function settled() {
    const look = () =>
      page
        .evaluate(() => {
          const isThere = document.getElementById('root')?.textContent && !document.querySelector('[role=progressbar]');
          return isThere ? document.body.innerHTML : '';
        })
        .catch(() => '');
    for (let tries = 0, before = ''; tries < 25; tries++) {
      const now = running.size ? '' : await look();
      if (now && now === before) return;
      before = now;
      await page.waitForTimeout(400);
    }
  }

  /** Breaks the connection for these paths alone; the answer mends it. */
  async function cutOff(...paths: string[]) {
    const isCut = ({ pathname }: URL) => paths.includes(pathname);
    await context.route(isCut, route => route.abort());
    return () => context.unroute(isCut);
  }

  return { context, page, faults, settled, cutOff };
}

/** Waits for something that doesn't show on the page. */
export async function until<T>(look: () => T, limit = 20_000): Promise<NonNullable<T>> {
  for (const end = Date.now() + limit; Date.now() < end; await new Promise(resolve => setTimeout(resolve, 20))) {
    const found = look();
    if (found) return found;
  }
  throw new Error(`After ${limit / 1000} s there is still no ${look}`);
}
