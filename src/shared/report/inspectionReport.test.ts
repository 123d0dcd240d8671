import { answer, bindDialogs } from '@/core/dialogs';
import { setLang } from '@/core/texts';
import { openSheets } from '@/kit/openSheets';
import { inlineInspectionPhotos, openInspectionReport } from './inspectionReport';
import { photoProgress } from './loadPhotos';
import { imageBase64, type PhotoFile, photoLoader } from './photos';

jest.mock('@/platform/appInfo', () => ({ apiBase: 'https://tavik.test' }));
jest.mock('@/platform/links');
jest.mock('@/platform/print');
jest.mock('@/platform/push', () => ({}));
jest.mock('@/platform/share');

const { printed } = jest.requireMock<typeof import('@/platform/__mocks__/print')>('@/platform/print');

const PATH = '/api/inspections.php?a=photo&id=7&f=';
const jpeg = (content: string): PhotoFile => ({ mime: 'image/jpeg', bytes: new Uint8Array(Buffer.from(content)) });
const shown = (content: string) =>
  `<img src="data:image/jpeg;base64,${Buffer.from(content).toString('base64')}" alt="">`;

const notice = '<div class="ir-bad" style="display:none">Foto $& fehlt</div>';
const missing = '<div class="ir-bad">Foto $& fehlt</div>';

test.each([0, 1, 2, 3, 6143, 6144, 6145, 20_000])('Base64 of %i bytes', length => {
  const bytes = Uint8Array.from({ length }, (_, i) => (i * 151) % 256);
  expect(imageBase64(bytes)).toBe(Buffer.from(bytes).toString('base64'));
});

test.each([
  ['a photo, its notice dropped', `<img class="p" src="${PATH}a1">${notice}`, shown('a1')],
  ['an escaped address', `<img src="${PATH.replaceAll('&', '&amp;')}a1">`, shown('a1')],
  ['an id with zeros in front', `<img src="${PATH.replace('7', '007')}a1">`, shown('a1')],
  ['a photo of another inspection', `<img src="${PATH.replace('7', '8')}a1">${notice}`, missing],
  ['a name that is none', `<img src="${PATH}A1">${notice}`, missing],
  ['a foreign picture', '<img src="https://else.test/logo.png">', ''],
  ['a photo that fails', `<img src="${PATH}dead">${notice}`, missing],
  ['a photo of another type', `<img src="${PATH}91f">${notice}`, missing],
  ['a notice further away', `<img src="${PATH}dead"> ${notice}`, ` ${notice}`],
])('%s', async (_case, image, expected) => {
  const fetcher = async (path: string) => {
    if (path.endsWith('dead')) throw new Error('Image unavailable');
    return path.endsWith('91f')
      ? { ...jpeg('gif'), mime: 'image/gif' }
      : jpeg(path.slice(PATH.length).replace('&f=', '').slice(-2));
  };
  expect(await inlineInspectionPhotos(`<p>$1</p>${image}<p>$'</p>`, 7, fetcher)).toBe(`<p>$1</p>${expected}<p>$'</p>`);
});

test('a photo is fetched once and shown twice; a failed one is tried again', async () => {
  const fetcher = jest.fn(async (path: string) => jpeg(path.slice(-1)));
  fetcher.mockRejectedValueOnce(new Error('Image unavailable'));
  const body = ['b', 'a', 'a', 'b'].map(name => `<img src="${PATH}${name}">`).join('|');
  expect(await inlineInspectionPhotos(body, 7, fetcher)).toBe(['', shown('a'), shown('a'), shown('b')].join('|'));
  expect(fetcher).toHaveBeenCalledTimes(3);
});

test('a photo that is too large, or for which there is no room left, stays out', async () => {
  const load = photoLoader(async path => jpeg('x'.repeat(Number(path))), { largest: 10, room: 12 });
  const isIn: boolean[] = [];
  for (const bytes of ['11', '8', '5', '4', '8']) isIn.push((await load(bytes)) !== null);
  expect(isIn).toEqual([false, true, false, true, true]);
});

test('the user sees how far the photos are and goes on without the rest', async () => {
  const steps: string[] = [];
  const unwatch = photoProgress.watch(() => {
    const now = photoProgress.read();
    steps.push(now ? `${now.done}/${now.total}` : 'done');
    if (now?.done === 2) setTimeout(now.skipRest);
  });
  const fetcher = (path: string) =>
    path.endsWith('2') ? new Promise<never>(() => {}) : Promise.resolve(jpeg(path.slice(-1)));
  const body = [0, 1, 2, 3].map(i => `<img src="${PATH}${i}">${notice}`).join('');
  expect(await inlineInspectionPhotos(body, 7, fetcher)).toBe(shown('0') + shown('1') + missing + missing);
  expect(steps).toEqual(['0/4', '1/4', '2/4', '3/4', 'done']);
  unwatch();
});

test('a stalled photo doesn’t hold the report, which says that one is missing', async () => {
  jest.useFakeTimers();
  setLang('tr');
  const said: string[] = [];
  bindDialogs(request => {
    if (!request) return;
    said.push(request.title);
    Promise.resolve().then(() => answer('print'));
  });
  const doc = { title: 'Denetim 7', html: `<img src="${PATH}a">${notice}<img src="${PATH}b">` };
  globalThis.fetch = async (url, init) => {
    if (String(url).includes('inspection_doc')) return Response.json({ doc });
    if (String(url).endsWith('b')) return new Response('b', { headers: { 'Content-Type': 'image/jpeg; q=1' } });
    return new Promise((_, reject) => init?.signal?.addEventListener('abort', () => reject(new Error('aborted'))));
  };
  openSheets.open = 1;

  const isOpen = openInspectionReport(7);
  await jest.advanceTimersByTimeAsync(60_000);
  await isOpen;

  expect(said).toEqual(['1 fotoğraf belgeye eklenemedi.', 'Denetim 7']);
  expect(printed[0]?.html).toContain(missing + shown('b'));
});
