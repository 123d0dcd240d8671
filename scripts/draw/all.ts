import { openBrowser } from '../../e2e/browser';
import { drawBackground } from './background';
import { drawMarks } from './mark';
import { drawPhotos } from './photos';
import { drawWorkers } from './workers';

// npx tsx scripts/draw/all.ts [marks] [background] [workers] [photos] [--samples=4]
// Draws the pictures of assets/ and the photos of the sample projects. Few samples make a quick, grainy draft; without
// a graphics card the rest takes minutes.

const PICTURES = { marks: drawMarks, background: drawBackground, workers: drawWorkers, photos: drawPhotos };

const words = process.argv.slice(2);
const samples = Number(words.find(word => word.startsWith('--samples='))?.split('=')[1] ?? 24);
const chosen = words.filter(word => !word.startsWith('--'));
const browser = await openBrowser();
const page = await browser.newPage();
for (const [name, draw] of Object.entries(PICTURES)) {
  if (!chosen.length || chosen.includes(name)) await draw(page, samples);
}
await browser.close();
