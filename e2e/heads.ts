import { parseArgs } from 'node:util';
import type { Locator } from 'playwright-core';
import { signIn, startApp } from './app';
import { fromAreas } from './areas';
import { openBrowser } from './browser';
import { appBuild } from './build';
import { enlargeLetters } from './letters';
import type { Picture } from './picture';
import { tall } from './steps';

// npm run heads -- [name …] [--lang=de] [--width=360] [--letters=1.3] [--build=folder] [--jobs=2]
// Measures how far down a phone's screen stands what people open a page for. All that is above it is in everybody's way,
// each time: the first record of a list should show in the upper half, and what one comes to press or type without
// scrolling. The pages are the pictures that name a `record` or an `entry`.

const UPPER_HALF = 420;
/** Above the bar at the bottom. */
const FIRST_SCREEN = 850;

const { values: options, positionals: wanted } = parseArgs({
  allowPositionals: true,
  options: {
    lang: { type: 'string', default: 'de' },
    width: { type: 'string', default: '412' },
    letters: { type: 'string' },
    build: { type: 'string' },
    jobs: { type: 'string', default: '2' },
  },
});

const all = await fromAreas<Picture>('pictures');
const pages = all.filter(
  ({ name, record, entry }) => (record || entry) && (!wanted.length || wanted.some(word => name.startsWith(word))),
);
const build = appBuild(options.build);
const browser = await openBrowser();
const waiting = pages.values();
const places: { name: string; top: number; isLow: boolean }[] = [];
await Promise.all(
  Array.from({ length: Number(options.jobs) }, async () => {
    for (const page of waiting) await measure(page);
  }),
);
await browser.close();

for (const { name, top, isLow } of places.sort((one, other) => other.top - one.top)) {
  console.log(`${String(top).padStart(5)}  ${name}${isLow ? '  too low' : ''}`);
}

async function measure({ name, path = '/', user = 'markus', record, entry }: Picture) {
  const app = await startApp(build, browser);
  const phone = await app.openPhone({ locale: options.lang, viewport: { width: Number(options.width), height: 915 } });
  const { page, context, settled } = phone;
  if (options.letters) await enlargeLetters(context, Number(options.letters));
  await signIn(phone, user, { lang: options.lang });
  await page.goto(path);
  await settled();
  if (entry) {
    const field = page.getByRole('textbox', { name: entry });
    const top = await topOf(page.getByRole('button', { name: entry }).or(field));
    places.push({ name: `${name}, entry`, top, isLow: top > FIRST_SCREEN });
  }
  if (record) {
    // So high that rows further down are drawn too.
    await tall(page, 1600);
    await settled();
    const top = await topOf(page.getByText(record));
    places.push({ name, top, isLow: top > UPPER_HALF });
  }
  await context.close();
  await app.stop();
}

/** How far the first of them is from the top of the screen; endless when there is none. */
async function topOf(found: Locator) {
  const boxes = await Promise.all((await found.all()).map(each => each.boundingBox()));
  return Math.round(Math.min(...boxes.flatMap(box => box?.y ?? [])));
}
