import { act, renderRouter, waitFor } from 'expo-router/testing-library';
import { answer, bindDialogs } from '@/core/dialogs';
import { BASE } from '@/core/server/site';
import { setLang } from '@/core/texts';
import { openSheets } from '@/kit/openSheets';
import { openDoc, openFile } from './documents';
import { onFrameMessage } from './frameMessages';
import { forgetDocuments } from './handOver';
import { printHtml } from './printHtml';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { values } = jest.requireMock<typeof import('@/platform/__mocks__/keyValue')>('@/platform/keyValue');
const { printed } = jest.requireMock<typeof import('@/platform/__mocks__/print')>('@/platform/print');
const { sheet } = jest.requireMock<typeof import('@/platform/__mocks__/share')>('@/platform/share');

/** What the dialogs said, and the button that the user presses in them. */
const said: string[] = [];
let pressed: unknown;

/** What the server answers, by path; nothing comes for any other. */
let server: Record<string, () => Response>;
const asked: string[] = [];

let app: ReturnType<typeof renderRouter>;

beforeEach(() => {
  setLang('tr');
  const Blank = () => null;
  app = renderRouter({ index: Blank, web: Blank, doc: Blank });
  bindDialogs(request => {
    if (!request) return;
    said.push([request.title, request.msg].filter(Boolean).join(' | '));
    Promise.resolve().then(() => answer(pressed));
  });
  for (const list of [said, asked, printed, sheet.files]) list.length = 0;
  values.clear();
  disk.clear();
  pressed = true;
  server = {};
  globalThis.fetch = async url => {
    const path = String(url).replace(BASE, '');
    asked.push(path);
    const reply = server[path];
    if (!reply) throw new TypeError('no connection');
    return reply();
  };
});

type Sent = { type?: string; name?: string; status?: number; url?: string };

/** An answer; `url` is where its redirects ended. */
function sends(body: string, { type = 'application/pdf', name, status = 200, url = '' }: Sent = {}): Response {
  const headers = { 'Content-Type': type, ...(name && { 'Content-Disposition': `attachment; filename="${name}"` }) };
  return Object.defineProperty(new Response(body, { status, headers }), 'url', { value: url && BASE + url });
}

const shared = () =>
  sheet.files.map(({ uri, type }) => `${uri.replace(/^file:\/\/\/cache\/tavik-docs\/\d+\//, '')} ${type}`);
const contents = () => sheet.files.map(({ uri }) => Buffer.from(disk.get(uri) ?? []).toString());

test('a phone without room for a file says so, and does not blame the line', async () => {
  server['/api/x.php?a=pdf'] = () => sends('%PDF');
  const { set } = disk;
  disk.set = () => {
    throw new Error('No space left');
  };
  await openFile('/api/x.php?a=pdf');
  disk.set = set;
  expect(said).toEqual(['Dosya alınamadı — tekrar deneyin. | No space left']);
});

test.each<[string, Sent, string]>([
  ['/api/x.php?a=pdf', { name: 'Plan A.pdf' }, 'Plan A.pdf application/pdf'],
  ['/api/x.php?a=pdf', { name: '../../../documents/queue.json' }, '_.._.._documents_queue.json application/pdf'],
  ['/uploads/R%C3%B6hre.dwg', { type: 'application/octet-stream' }, 'Röhre.dwg application/octet-stream'],
  ['/uploads/77', { type: 'text/csv; charset=utf-8' }, 'TAVIK-2030-05-06.csv text/csv'],
  ['/api/x.php?a=json', { type: 'application/json' }, 'TAVIK-2030-05-06.json application/json'],
  // A colleague's "PDF" that would run in the user's name.
  ['/api/hse.php?a=tr_signed_get&id=3', { type: 'text/html', name: 'Liste.pdf' }, 'Liste.pdf application/pdf'],
  ['/api.php?action=field_file_get&id=3', { type: 'text/html', name: 'x.html' }, 'x.html application/octet-stream'],
  ['/plan.php?a=show', { type: 'text/html', name: 'x.pdf', url: '/uploads/x' }, 'x.pdf application/pdf'],
])('%s %o is shared as %s', async (path, sent, expected) => {
  jest.setSystemTime(new Date('2030-05-06T23:30:00Z'));
  server[path] = () => sends('{"rows":[]}', sent);
  await openFile(path);
  expect([shared(), said, contents()]).toEqual([[expected], [], ['{"rows":[]}']]);
});

test.each<[string, Sent | null, string]>([
  ['no connection', null, 'Bağlantı yok — internet bağlantısını kontrol edin.'],
  ['a refusal', { type: 'application/json' }, 'Dosya alınamadı — tekrar deneyin. | Yetkiniz yok'],
  ['a failure', { status: 500 }, 'Dosya alınamadı (HTTP 500) — tekrar deneyin.'],
  ['the page of a hotel', { type: 'text/html' }, 'Dosya alınamadı — tekrar deneyin.'],
  ['an ended session', { status: 401 }, 'Oturum kapandı — yeniden giriş yapın.'],
  ['the sign-in page', { type: 'text/html', url: '/login.php?next=1' }, 'Oturum kapandı — yeniden giriş yapın.'],
  ['the page that offers the app', { type: 'text/html', url: '/app/?x' }, 'Oturum kapandı — yeniden giriş yapın.'],
])('%s instead of a file is told', async (_case, sent, message) => {
  if (sent) server['/api/x.php'] = () => sends('{"error":"Yetkiniz yok"}', sent);
  await openFile('/api/x.php');
  expect([said, shared(), disk.size]).toEqual([[message], [], 0]);
});

test('a second tap gives nothing new; another file of the same name waits for the share sheet, as it is', async () => {
  server['/uploads/7/plan.pdf'] = () => sends('seven');
  server['/uploads/8/plan.pdf'] = () => sends('eight');
  let close = () => {};
  sheet.closed = new Promise(resolve => {
    close = resolve;
  });
  const files = [7, 7, 8].map(project => openFile(`/uploads/${project}/plan.pdf`));
  await waitFor(() => expect(disk.size).toBe(2));
  expect([contents(), asked.length]).toEqual([['seven'], 2]);
  close();
  await Promise.all(files);
  expect([contents(), said]).toEqual([['seven', 'eight'], []]);
  await forgetDocuments();
  expect(disk.size).toBe(0);
});

test('a lost session is renewed once, and the file comes', async () => {
  const resume = '/saha_auth.php?op=resume';
  let isSignedIn = false;
  values.set('tavik_device_token', 'T');
  server = {
    '/api/x.php': () => (isSignedIn ? sends('PDF', { name: 'x.pdf' }) : sends('', { url: '/login.php' })),
    [resume]: () => {
      isSignedIn = true;
      return sends('{"ok":true}');
    },
  };
  await openFile('/api/x.php');
  expect([asked, shared(), said]).toEqual([['/api/x.php', resume, '/api/x.php'], ['x.pdf application/pdf'], []]);
});

test('a picture opened from a sheet, which would hide its screen, goes to another app', async () => {
  server['/uploads/1.jpg'] = () => sends('JPG', { type: 'image/jpeg', url: '/uploads/1.jpg' });
  openSheets.open = 1;
  await openFile('/uploads/1.jpg');
  openSheets.open = 0;
  expect([app.getPathname(), shared()]).toEqual(['/', ['1.jpg image/jpeg']]);
});

test('a picture and a page open on their screens', async () => {
  server['/uploads/%2550.jpg'] = () => sends('JPG', { type: 'image/jpeg', url: '/uploads/%2550.jpg' });
  await act(() => openFile('/uploads/%2550.jpg'));
  const title = '%50.jpg';
  expect(app.getSearchParams()).toEqual({ uri: expect.stringMatching(/tavik-docs\/\d+\/%50.jpg$/), title });

  server['/project.php?id=7&a=show'] = () => sends('<p>', { type: 'text/html; charset=utf-8' });
  await act(() => openFile('/project.php?id=7&a=show'));
  expect([app.getPathname(), app.getSearchParams()]).toEqual(['/web', { href: '/project.php?id=7&a=show', pid: '7' }]);
});

test.each([
  ['/API/x.php', true],
  ['/plan.PDF', true],
  ['/x.php?a=get', true],
  ['/x.php?export', true],
  ['/uploads/77', true],
  ['/api.php?action=field_file_get&id=3', true],
  ['/uploads/x.php?a=', false],
  ['/news.php?id=3', false],
])('%s is a file: %s', async (link, isFile) => {
  await act(async () => openDoc(link));
  expect([asked, app.getPathname()]).toEqual(isFile ? [[link], '/'] : [[], '/web']);
});

test.each([
  ['print', [{ html: '<p>', isLandscape: true }], []],
  ['share', [], ['Rapor 06.05.2030.pdf application/pdf']],
  [false, [], []],
])('the user is asked how a document shall come out: %s', async (choice, papers, files) => {
  pressed = choice;
  const request = { html: '<p>', title: ' Rapor 06.05.2030 ', land: true };
  await Promise.all([printHtml(request), printHtml(request)]);
  expect(said).toEqual(['Rapor 06.05.2030 | Belge hazır. Yazdırabilir ya da PDF olarak paylaşabilirsiniz.']);
  expect([printed, shared()]).toEqual([papers, files]);
  if (choice === 'share') expect([contents(), disk.size]).toEqual([['<p>'], 1]);
});

test.each<[unknown, boolean, string[], string[]]>([
  [
    { tavikPrint: 1, html: '<p>' },
    true,
    [],
    ['Yazdır / PDF | Belge hazır. Yazdırabilir ya da PDF olarak paylaşabilirsiniz.'],
  ],
  [{ tavikPrint: 1, error: 'E' }, true, [], ['Belge hazırlanamadı — tekrar deneyin. | E']],
  [{ tavikPrint: 1, html: '' }, true, [], []],
  [{ tavikFile: 1, name: '../x', mime: 'text/csv', b64: 'UERG' }, true, ['_x.csv text/csv'], []],
  [{ tavikFile: 1, error: 'E' }, true, [], ['Dosya alınamadı — tekrar deneyin. | E']],
  [{ type: 'pdf', data: 'UERG' }, true, ['TAVIK.pdf application/pdf'], []],
  [{ type: 'pdf' }, true, [], ['Belge hazırlanamadı — tekrar deneyin.']],
  [{ type: 'other' }, false, [], []],
  [[1], false, [], []],
  [null, false, [], []],
])('a page posts %j', async (message, isKnown, files, messages) => {
  await act(async () => expect(onFrameMessage(JSON.stringify(message))).toBe(isKnown));
  expect([shared(), said]).toEqual([files, messages]);
  if (files.length) expect(contents()).toEqual(['PDF']);
});

test('a message that is no JSON, and a phone that can not share', async () => {
  expect(onFrameMessage('hello')).toBe(false);
  sheet.isThere = false;
  await printHtml({ html: '<p>' }, 'share');
  expect(said).toEqual(['Paylaşım bu cihazda kullanılamıyor.']);
});
