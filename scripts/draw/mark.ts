import type { Page } from 'playwright-core';
import { asset } from './paint';

const INK = '#1E1D1B';
const RED = '#B3261E';
const PAPER = '#F2F0EA';

/** The mark, 238 × 230: the section of a rolled steel beam, whose upper flange and web are a T. */
const mark = (ink = INK, red = RED) => `
  <path fill="${ink}" d="M6 4H232V48H170A26 26 0 0 0 144 74V186H94V74A26 26 0 0 0 68 48H6Z"/>
  <path fill="${red}" d="M6 200H232V226H6Z"/>`;

type Picture = { width: number; height?: number; share: number; ground?: string; corner?: number; drawing?: string };

// `share`: how much of the width the mark takes. Android may cut away all but the middle 60 % of the foreground.
const PICTURES: Record<string, Picture> = {
  'logo.png': { width: 238, height: 230, share: 0.92 },
  'icon.png': { width: 1024, share: 0.56, ground: PAPER },
  'icon-foreground.png': { width: 1024, share: 0.38 },
  'splash.png': { width: 512, share: 0.6, ground: PAPER, corner: 80 },
  'notification.png': { width: 96, share: 0.83, drawing: mark('#fff', '#fff') },
  'favicon.png': { width: 48, share: 0.75, ground: PAPER, corner: 8 },
};

export async function drawMarks(page: Page) {
  for (const [file, picture] of Object.entries(PICTURES)) {
    const { width, height = width, share, ground = 'none', corner = 0, drawing = mark() } = picture;
    const scale = (width * share) / 238;
    await page.setViewportSize({ width, height });
    await page.setContent(`<body style="margin:0"><svg width="${width}" height="${height}" style="display:block">
      <rect width="100%" height="100%" rx="${corner}" fill="${ground}"/>
      <g transform="translate(${(width - 238 * scale) / 2} ${(height - 230 * scale) / 2}) scale(${scale})">${drawing}</g>
    </svg>`);
    await page.screenshot({ path: asset(file).pathname, omitBackground: true });
  }
}
