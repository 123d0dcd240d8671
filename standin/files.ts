import { readFile } from 'node:fs/promises';
import { Hono } from 'hono';
import { FONTS } from '@/shared/report/fonts';
import { printCss } from '@/shared/report/printCss';
import { fontFaces } from '@/shared/report/reportCss';
import { drawingScript, pageScript } from './pageScripts';
import type { Actions, Env } from './protocol';

const KEPT = { 'Cache-Control': 'max-age=3600' };
const CSS = { ...KEPT, 'Content-Type': 'text/css; charset=utf-8' };
const SCRIPT = { ...KEPT, 'Content-Type': 'text/javascript; charset=utf-8' };

const CHARTS_CSS = 'figure{margin:0}.tkc-svg{display:block;width:100%;height:auto}';

/** What pages and documents take from the platform without a session. */
export const assets = new Hono<Env>()
  .get('/assets/fonts.css', c =>
    c.body(
      fontFaces((_, i) => `/assets/fonts/${i}.woff2`),
      200,
      CSS,
    ),
  )
  .get('/assets/print-doc.css', c => c.body(printCss, 200, CSS))
  .get('/assets/charts.css', c => c.body(CHARTS_CSS, 200, CSS))
  .get('/assets/html2canvas.js', async c => c.body(await drawingScript(), 200, SCRIPT))
  .get('/assets/fonts/:place{[0-9]+\\.woff2}', c => {
    const font = FONTS[Number.parseInt(c.req.param('place'), 10)];
    if (!font) return c.notFound();
    return c.body(new Uint8Array(Buffer.from(font.woff2, 'base64')), 200, { ...KEPT, 'Content-Type': 'font/woff2' });
  })
  .get('/assets/:name{[a-z-]+\\.js}', async c => {
    const script = await pageScript(c.req.param('name').slice(0, -3));
    return script === undefined ? c.notFound() : c.body(script, 200, SCRIPT);
  })
  .get('/logo.png', async c =>
    c.body(new Uint8Array(await readFile('assets/logo.png')), 200, { 'Content-Type': 'image/png' }),
  );

/** `/api/abnahme.php`: a file to download. */
export const acceptance: Actions = {
  list: c =>
    c.body('\uFEFFNr.;Mangel;Bauteil\r\n1;Anstrich ausbessern;B-204\r\n2;Schraube nachziehen;ST-17\r\n', 200, {
      'Content-Type': 'text/csv; charset=utf-8',
      'Content-Disposition': `attachment; filename*=UTF-8''${encodeURIComponent('Mängelliste Halle 3.csv')}`,
    }),
};
