import { mkdirSync, readdirSync, rmSync } from 'node:fs';
import { basename } from 'node:path';
import { serve } from '@hono/node-server';
import { appFiles } from '../standin/appFiles';
import { openBrowser, openPhone, settled } from './browser';
import { buildApp } from './build';

// npm run gallery -- src/ui/gallery [page …] [--lang=de] [--width=720]
// Photographs the pages of one gallery, light and dark, into pictures/.

const options = Object.fromEntries(
  process.argv.filter(word => word.startsWith('--')).map(word => word.slice(2).split('=') as [string, string]),
);
const [folder = 'src/ui/gallery', ...chosen] = process.argv.slice(2).filter(word => !word.startsWith('--'));
const lang = options.lang ?? 'de';
const pages = chosen.length
  ? chosen
  : readdirSync(folder)
      .map(file => basename(file, '.tsx'))
      .filter(name => name !== '_layout');

const files = buildApp({ gallery: folder });
const server = serve({ fetch: appFiles(files).fetch, port: 0 });
const browser = await openBrowser();
await new Promise(resolve => (server.listening ? resolve(null) : server.once('listening', resolve)));
const { port } = server.address() as { port: number };
mkdirSync('pictures', { recursive: true });
let hasFaults = false;

for (const theme of ['light', 'dark']) {
  const viewport = { width: Number(options.width ?? 412), height: 915 };
  const { context, page, faults } = await openPhone(browser, { viewport });
  await page.addInitScript(choice => localStorage.setItem('tavik_theme', choice), theme);
  for (const name of pages) {
    await page.setViewportSize(viewport);
    await page.goto(`http://localhost:${port}/${name}?lang=${lang}`);
    await settled(page);
    // The page scrolls inside itself: the window grows until all of it shows.
    const height = await page.evaluate(() =>
      Math.max(...[...document.querySelectorAll('div')].map(box => box.scrollHeight)),
    );
    await page.setViewportSize({ ...viewport, height: Math.min(Math.max(height, 200), 6000) });
    const picture = `pictures/${folder.replace(/^src\//, '').replace(/\W+/g, '-')}-${name}-${theme}-${lang}.png`;
    await page.waitForTimeout(200);
    await page.screenshot({ path: picture });
    console.log(picture);
  }
  for (const fault of faults) console.error(fault);
  hasFaults ||= faults.length > 0;
  await context.close();
}

await browser.close();
server.close();
rmSync(files, { recursive: true, force: true });
process.exitCode = hasFaults ? 1 : 0;
