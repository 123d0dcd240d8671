import { parseArgs } from 'node:util';
import { signIn, startApp } from './app';
import { fromAreas } from './areas';
import { openBrowser } from './browser';
import { appBuild } from './build';
import { enlargeLetters } from './letters';
import type { Picture } from './picture';

// npm run heads -- [name …] [--lang=de] [--width=360] [--letters=1.3] [--build=folder] [--jobs=2]
// Measures where the first record of each list begins on a phone. What stands above it is in everybody's way, each
// time: a record should show in the upper half. The lists are the pictures that name a `record`.

const UPPER_HALF = 420;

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
const lists = all.filter(
  ({ name, record }) => record && (!wanted.length || wanted.some(word => name.startsWith(word))),
);
const build = appBuild(options.build);
const browser = await openBrowser();
const waiting = lists.values();
const places = new Map<string, number>();
await Promise.all(
  Array.from({ length: Number(options.jobs) }, async () => {
    for (const list of waiting) places.set(list.name, await firstRecord(list));
  }),
);
await browser.close();

for (const [name, top] of [...places].sort(([, one], [, other]) => other - one)) {
  console.log(`${String(top).padStart(5)}  ${name}${top > UPPER_HALF ? '  below the upper half' : ''}`);
}

/** How far from the top of the screen; endless when there is none. */
async function firstRecord({ path = '/', user = 'markus', record = '' }: Picture) {
  const app = await startApp(build, browser);
  // So high that rows further down are drawn too.
  const phone = await app.openPhone({ locale: options.lang, viewport: { width: Number(options.width), height: 1600 } });
  const { page, context, settled } = phone;
  if (options.letters) await enlargeLetters(context, Number(options.letters));
  await signIn(phone, user, { lang: options.lang });
  await page.goto(path);
  await settled();
  const boxes = await Promise.all((await page.getByText(record).all()).map(text => text.boundingBox()));
  await context.close();
  await app.stop();
  return Math.round(Math.min(...boxes.flatMap(box => box?.y ?? [])));
}
