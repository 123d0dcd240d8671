import { mkdirSync } from 'node:fs';
import { basename } from 'node:path';
import { parseArgs } from 'node:util';
import { colorsFor } from '@/ui/colors';
import { signIn, startApp } from './app';
import { filesIn, fromAreas } from './areas';
import { openBrowser } from './browser';
import { appBuild } from './build';
import { beyondTheEdge, enlargeLetters, mainButtons } from './letters';
import type { Picture } from './picture';
import { tall } from './steps';

// npm run pictures -- [name …] [--theme=dark] [--lang=de] [--width=360] [--letters=1.3] [--build=folder] [--jobs=4]
// Photographs screens, light and dark, into pictures/. Each area lists its own in a `pictures.ts` beside them.
// npm run gallery -- src/ui/gallery [page …] photographs widgets in the same way.

const { values: options, positionals: wanted } = parseArgs({
  allowPositionals: true,
  options: {
    gallery: { type: 'string' },
    theme: { type: 'string' },
    lang: { type: 'string', default: 'de' },
    width: { type: 'string' },
    letters: { type: 'string' },
    build: { type: 'string' },
    jobs: { type: 'string', default: '4' },
  },
});
const { gallery, lang } = options;

const all = gallery ? galleryPages(gallery) : await fromAreas<Picture>('pictures');
const chosen = all.filter(({ name }) => !wanted.length || wanted.some(word => name.startsWith(word)));
if (!chosen.length) throw new Error(`No such picture. There are: ${all.map(({ name }) => name).join(', ')}`);

const build = appBuild(options.build, gallery);
const browser = await openBrowser();
mkdirSync('pictures', { recursive: true });
const themes = options.theme ? [options.theme] : ['light', 'dark'];
const waiting = themes.flatMap(theme => chosen.map(picture => ({ theme, picture }))).values();
await Promise.all(
  Array.from({ length: Number(options.jobs) }, async () => {
    for (const { theme, picture } of waiting) await photograph(picture, theme);
  }),
);
await browser.close();

/** Each picture has a server of its own: what one does is never seen in another. */
async function photograph({ name, path = '/', user = 'markus', steps, width, height }: Picture, theme: string) {
  const app = await startApp(build, browser);
  const viewport = { width: width ?? Number(options.width ?? 412), height: 915 };
  const colorScheme = theme === 'dark' ? 'dark' : 'light';
  const phone = await app.openPhone({ locale: lang, viewport, colorScheme });
  const { page, context, faults, settled } = phone;
  const file = [gallery?.replace(/^src\//, '').replace(/\W+/g, '-'), name, options.width, options.letters, theme, lang];
  const picture = `pictures/${file.filter(Boolean).join('-')}.png`;
  try {
    if (options.letters) await enlargeLetters(context, Number(options.letters));
    if (user) await signIn(phone, user, { theme, lang });
    await page.goto(path);
    await settled();
    if (height) await tall(page, height);
    await steps?.(page);
    await settled();
    if (await page.getByText(/Bu ekran açılamadı|Dieser Bildschirm konnte|This screen could/).count()) {
      faults.push('The error screen shows.');
    }
    const main = await page.evaluate(mainButtons, rgb(colorsFor(theme === 'dark').pri));
    if (main.length) faults.push(`Several main buttons: ${main.join(' | ')}`);
    for (const text of await page.evaluate(beyondTheEdge)) faults.push(`Reaches beyond the page: ${text}`);
    await page.screenshot({ path: picture });
  } catch (error) {
    faults.push(String(error));
  }
  await context.close();
  await app.stop();
  console.log([picture, ...faults].join('\n  '));
  if (faults.length) process.exitCode = 1;
}

/** "#2B2A28" as a browser writes it. */
function rgb(hex: string) {
  return `rgb(${[1, 3, 5].map(at => Number.parseInt(hex.slice(at, at + 2), 16)).join(', ')})`;
}

function galleryPages(folder: string): Picture[] {
  const names = filesIn(folder, '.tsx').map(file => basename(file, '.tsx'));
  return names
    .filter(name => name !== '_layout')
    .map(name => ({
      name,
      path: `/${name}?lang=${lang}`,
      user: '',
      // The page scrolls inside itself: the window grows until all of it shows.
      async steps(page) {
        const height = await page.evaluate(() =>
          Math.max(...[...document.querySelectorAll('div')].map(box => box.scrollHeight)),
        );
        await tall(page, Math.min(Math.max(height, 200), 6000));
      },
    }));
}
