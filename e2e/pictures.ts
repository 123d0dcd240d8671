import { mkdirSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { signIn, startApp } from './app';
import { settled } from './browser';
import type { Picture } from './picture';

// npm run pictures -- [name …] [--lang=de] [--theme=dark] [--build=folder]
// Photographs screens, light and dark, into pictures/. Each area lists its own in a `pictures.ts` beside them.

const words = process.argv.slice(2);
const options = Object.fromEntries(
  words.filter(word => word.startsWith('--')).map(word => word.slice(2).split('=') as [string, string]),
);
const wanted = words.filter(word => !word.startsWith('--'));
const lang = options.lang ?? 'de';

const lists = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(file =>
  /(^|\/)pictures\.ts$/.test(file),
);
const modules = await Promise.all(lists.map(file => import(join(process.cwd(), 'src', file))));
const all: Picture[] = modules.flatMap(module => module.pictures);
const chosen = all.filter(({ name }) => !wanted.length || wanted.some(word => name.startsWith(word)));
if (!chosen.length) throw new Error(`No such picture. There are: ${all.map(({ name }) => name).join(', ')}`);

const app = await startApp(options.build);
mkdirSync('pictures', { recursive: true });
let hasFaults = false;

for (const theme of options.theme ? [options.theme] : ['light', 'dark']) {
  for (const { name, path = '/', user = 'markus', steps, width = 412 } of chosen) {
    const phone = await app.openPhone({ locale: lang, viewport: { width, height: 915 } });
    const { page, context, faults } = phone;
    if (user) await signIn(phone, user, { theme, lang });
    try {
      await page.goto(path);
      await settled(page);
      await steps?.(page);
      await settled(page);
    } catch (error) {
      faults.push(String(error));
    }
    if (await page.getByText(/Bu ekran açılamadı|Dieser Bildschirm konnte|This screen could/).count()) {
      faults.push('The error screen shows.');
    }
    const file = `pictures/${name}-${theme}-${lang}.png`;
    await page.screenshot({ path: file });
    console.log(file);
    for (const fault of faults) console.error(`  ${fault}`);
    hasFaults ||= faults.length > 0;
    await context.close();
  }
}

await app.stop();
process.exitCode = hasFaults ? 1 : 0;
