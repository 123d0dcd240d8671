import { readFile } from 'node:fs/promises';
import { Hono } from 'hono';
import type { Actions, Env } from './protocol';

const FACES = { 400: 'Regular', 600: 'SemiBold', 700: 'Bold' };

const face = ([weight, name]: [string, string]) =>
  `@font-face{font-family:Barlow;font-weight:${weight};src:url(/assets/fonts/${weight}${name})}`;

/** What pages and documents take from the platform without a session. */
export const assets = new Hono<Env>()
  .get('/assets/fonts.css', c =>
    c.body(Object.entries(FACES).map(face).join('\n'), 200, { 'Content-Type': 'text/css; charset=utf-8' }),
  )
  .get('/assets/fonts/:face{[0-9]+[A-Za-z]+}', async c => {
    const name = c.req.param('face');
    const font = `node_modules/@expo-google-fonts/barlow/${name}/Barlow_${name}.ttf`;
    return c.body(new Uint8Array(await readFile(font)), 200, { 'Content-Type': 'font/ttf' });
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

/** A second of silence: the head of a WAV file (8 kHz, 8 bit), and its samples. */
const SILENCE = Buffer.concat([
  Buffer.from('UklGRmQfAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YUAfAAA=', 'base64'),
  Buffer.alloc(8000, 128),
]);

/** Voice messages are kept for a week: of the sample's, those numbered below 100 are gone. */
export const recordings: Actions = {
  field_audio_get: c =>
    Number(c.req.query('id')) < 100
      ? c.notFound()
      : c.body(new Uint8Array(SILENCE), 200, { 'Content-Type': 'audio/wav' }),
};
