import { parseArgs } from 'node:util';
import type { Page } from 'playwright-core';
import type { Standin } from '../standin/server';
import { steelStore } from '../standin/steel/store';
import { signIn, startApp } from './app';
import { fromAreas } from './areas';
import { appBuild } from './build';

// npm run bench -- [name …] [--build=folder]
// How long the app takes to open on a processor slowed four times. An area measures its own screens too: a `bench.ts`
// in its folder exports `bench: Opening[]`.

const RUNS = 5;

export type Opening = {
  name: string;
  path?: string;
  /** Who is signed in. */
  user?: string;
  /** What shows once the screen is there, as a selector. */
  until: string;
  /** Fills the server, with a large project for example. */
  prepare?: (standin: Standin) => void;
  /** What leads there from the screen, unmeasured. */
  lead?: (page: Page) => Promise<unknown>;
  /** What is done on the screen then: only that is measured. */
  steps?: (page: Page) => Promise<unknown>;
};

const { values, positionals: wanted } = parseArgs({ allowPositionals: true, options: { build: { type: 'string' } } });
const isWanted = ({ name }: { name: string }) => !wanted.length || wanted.some(word => name.startsWith(word));

const full = appBuild(values.build);
const bare = appBuild(values.build, 'e2e/bareApp');
const openings: (Opening & { build?: string })[] = [
  { name: 'bare app of the same frame', build: bare, until: 'text=Bare' },
  { name: 'first text (splash)', until: 'text=TAVIK' },
  { name: 'sign-in', until: 'input[type=password]' },
  { name: 'home, signed in', user: 'markus', until: '[role=tab]' },
  ...(await fromAreas<Opening>('bench')),
];

/**
 * The browser keeps a log of requests for Playwright, and for it reads each answer once more, in one piece: with thousands
 * of records that would be the longest task of all. Only Playwright's own session can end it.
 */
async function endRequestLog(page: Page) {
  type Inner = { delegate: { _mainFrameSession: { _client: { send(method: string): Promise<unknown> } } } };
  const { _connection } = page as unknown as { _connection: { toImpl(page: Page): Inner } };
  await _connection.toImpl(page).delegate._mainFrameSession._client.send('Network.disable');
}

const median = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

console.log(`Milliseconds, median of ${RUNS} cold starts`.padEnd(48), 'shown', ' longest task'.padStart(14));
for (const { name, path = '/', build = full, user, until, prepare, lead, steps } of openings.filter(isWanted)) {
  const app = await startApp(build);
  prepare?.(app.standin);
  const shown: number[] = [];
  const longest: number[] = [];
  for (let run = 0; run < RUNS; run++) {
    const phone = await app.openPhone();
    if (user) await signIn(phone, user);
    const devTools = await phone.context.newCDPSession(phone.page);
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
    await phone.page.addInitScript(() => {
      const seen = Object.assign(window, { longestTask: 0 });
      new PerformanceObserver(list => {
        for (const { duration } of list.getEntries()) seen.longestTask = Math.max(seen.longestTask, duration);
      }).observe({ type: 'longtask', buffered: true });
    });
    await phone.page.goto(path, { waitUntil: 'commit' });
    await phone.page.locator(until).first().waitFor({ timeout: 120_000 });
    let start = 0;
    if (steps) {
      await lead?.(phone.page);
      await phone.settled();
      // The last task of the opening is told late.
      await phone.page.waitForTimeout(500);
      await endRequestLog(phone.page);
      start = await phone.page.evaluate(() => {
        Object.assign(window, { longestTask: 0 });
        return performance.now();
      });
      await steps(phone.page);
    }
    const now = await phone.page.evaluate(() => [
      performance.now(),
      (window as unknown as { longestTask: number }).longestTask,
    ]);
    shown.push((now[0] ?? 0) - start);
    longest.push(now[1] ?? 0);
    await phone.context.close();
  }
  console.log(
    name.padEnd(48),
    String(Math.round(median(shown))).padStart(5),
    String(Math.round(median(longest))).padStart(13),
  );
  await app.stop();
}

// The steel of a project is read by nearly every screen.
if (isWanted({ name: 'model' })) {
  const app = await startApp(bare);
  app.standin.state.steel = steelStore(20_000);
  const phone = await app.openPhone();
  await signIn(phone, 'markus');
  await phone.page.goto('/steel');
  const ratio = await phone.page.getByTestId('ratio').textContent({ timeout: 60_000 });
  console.log(`\nModel of 20,000 positions, in times of reading its reply as JSON (at most 3): ${ratio}`);
  await app.stop();
}
