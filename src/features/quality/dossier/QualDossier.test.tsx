import { screen, userEvent, waitFor, waitForElementToBeRemoved } from '@testing-library/react-native';
import { docNow } from '@/shared/report/openReport';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { clientDocs } from '../../../../standin/clientDocs/docs';
import { standinInTest } from '../../../../standin/inTests';
import { dossiers } from '../../../../standin/quality/dossier/dossiers';
import QualDossier from './QualDossier';
import QualityDocument from './QualityDocument';

/** Sixty of them are read from the disk while the test's clock runs ahead. */
const PHOTOS = { timeout: 60_000 };

const PDF = 'PDF erstellen';
const HANDOVER = /^An den Kunden übergeben/;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, url: string) =>
  openApp(user, url, { qualdossier: QualDossier, qualitydoc: QualityDocument, docview: () => null });

const sent = (path: string) => server.received.filter(({ method, path: to }) => method === 'POST' && to.includes(path));
const stored = () => dossiers(server.state, 7);

test('the cover is saved and the PDF made; what was typed outlives a lost connection', async () => {
  const app = await open('ingrid', '/qualdossier?pid=7');
  await screen.findByText('Die Leistungserklärung fehlt.');
  await userEvent.type(screen.getByLabelText('Revision'), 'b');
  await press('Angaben öffnen');
  await userEvent.type(await screen.findByLabelText('Leistungserklärung (DoP)'), 'DoP 2417-1');
  server.fail('/api/kapanis.php?a=qd_save', 'lostRequest');
  await press('Speichern');
  await screen.findByRole('alert');
  // A colleague writes meanwhile, also in the same text.
  stored().meta.qd_wcoord = 'Petra Schönfelder, IWT';
  Object.assign(stored().cover ?? {}, { rev: '7' });
  await press('Speichern');
  await screen.findAllByText(/^Inzwischen hat/);
  expect(stored().cover?.rev).toBe('7');
  await press('Speichern');
  await screen.findByText('Gespeichert.');
  expect(stored().cover).toMatchObject({ rev: '1b', docno: 'QD-2417-01' });
  expect(stored().meta).toMatchObject({ qd_dop: 'DoP 2417-1', qd_wcoord: 'Petra Schönfelder, IWT', qd_exc: 'EXC2' });
  expect(screen.queryByText('Die Leistungserklärung fehlt.')).toBeNull();

  await userEvent.press(screen.getByRole('checkbox', { name: /^Schweißerprüfungen/ }));
  await press(PDF);
  await screen.findByText('Änderungen noch nicht gespeichert.');
  await press('Abbrechen');
  expect(sent('qd_made')).toEqual([]);

  Object.assign(stored().cover ?? {}, { secs: ['conf', 'parts', 'weld', 'insp', 'ncr'] });
  await press(PDF);
  server.fail('/qual_dossier.php?pid=7&fmt=doc', 'broken');
  await press('Speichern');
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  expect(stored().made?.rev).toBe('0');
  await press(PDF);
  await waitFor(() => expect(app.getPathname()).toBe('/docview'), PHOTOS);
  expect(docNow()?.html).toContain('data:image/webp');
  expect(stored().made?.rev).toBe('1b');
  expect(stored().cover?.secs).toEqual(['conf', 'parts', 'insp', 'ncr']);
});

const project = () => server.state.projects.find(({ id }) => id === 7) ?? {};

/** A completed project's dossier is changed no more. */
const complete = () => Object.assign(project(), { completed: true });

twoPeople('the cover', {
  open: () => open('ingrid', '/qualdossier?pid=7'),
  change: () => retype('Revision', '3'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/kapanis.php?a=qd_save', how),
  rival: () => Object.assign(stored().cover ?? {}, { rev: '4' }),
  other: () => Object.assign(stored(), { meta: { ...stored().meta, qd_wps: 'WPS 12' } }),
  remove: complete,
  hasMine: () => stored().cover?.rev === '3',
  hasRival: () => stored().cover?.rev === '4',
  hasOther: () => stored().meta.qd_wps === 'WPS 12',
});

twoPeople('the details, from the document', {
  async open() {
    await open('ingrid', '/qualitydoc?pid=7');
    await press('Angaben zur Dokumentation');
  },
  change: () => type('Leistungserklärung (DoP)', 'DoP 1'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/qual_dossier_context.php?pid=7&a=meta_save', how),
  rival: () => Object.assign(stored().meta, { qd_dop: 'DoP 2' }),
  other: () => Object.assign(stored().meta, { qd_wps: 'WPS 12' }),
  remove: complete,
  hasMine: () => stored().meta.qd_dop === 'DoP 1',
  hasRival: () => stored().meta.qd_dop === 'DoP 2',
  hasOther: () => stored().meta.qd_wps === 'WPS 12',
});

test('a dossier with open records is handed over after a question, and published until it arrives', async () => {
  const app = await open('markus', '/qualdossier?pid=7');
  await press(HANDOVER, 'checkbox');
  await screen.findByText(/Die Leistungserklärung fehlt\.[\s\S]*Trotzdem übergeben\?/);
  await press('Schließen');
  expect(stored().delivered).toBeNull();

  await userEvent.type(screen.getByLabelText('Dokument-Nr.'), ' neu');
  server.fail('/api/kapanis.php?a=qd_save', 'lostRequest');
  await press(HANDOVER, 'checkbox');
  await screen.findByText(/^Keine Verbindung/);
  expect(sent('qd_delivered')).toHaveLength(1);
  await press(HANDOVER, 'checkbox');
  // A colleague has set another revision meanwhile: that is what the customer gets.
  Object.assign(stored().cover ?? {}, { rev: '2' });
  server.fail('/api/client_docs.php', 'lostRequest');
  await press('Trotzdem übergeben');
  await screen.findByText('Vorgang nicht abgeschlossen', {}, PHOTOS);
  await press('OK');
  expect(stored()).toMatchObject({ cover: { docno: 'QD-2417-01 neu' }, delivered: { by: 'Markus Brandstätter' } });

  app.unmount();
  await open('markus', '/qualdossier?pid=7');
  await screen.findByText(/im Kundenportal fehlt/);
  await press('Erneut versuchen');
  await waitForElementToBeRemoved(() => screen.queryByText(/im Kundenportal fehlt/), PHOTOS);
  const [published, ...others] = clientDocs(server.state, 7);
  expect(others).toEqual([]);
  expect(published).toMatchObject({ kind: 'qd', ref: 'qd', label: 'Rev 2', to: '', doc: { lang: 'de' } });
  const { html, ...rest } = published?.doc ?? { html: '' };
  expect(rest).not.toHaveProperty('noAuto');
  expect(html).toContain('src="data:image/webp');
  expect(html).not.toMatch(/<script|€|EUR|\.php\?a=photo/);

  await press(HANDOVER, 'checkbox');
  await waitFor(() => expect(stored().delivered).toBeNull());
  expect(clientDocs(server.state, 7)).toEqual([]);
});

test('a handover whose answer is lost is published later, unless a colleague has done it since', async () => {
  const app = await open('markus', '/qualdossier?pid=7');
  await press(HANDOVER, 'checkbox');
  await screen.findByText(/Trotzdem übergeben\?/);
  server.fail('/api/kapanis.php?a=qd_delivered', 'lostReply');
  server.fail('/api/client_docs.php', 'lostRequest');
  await press('Trotzdem übergeben');
  await screen.findByText('Vorgang nicht abgeschlossen', {}, PHOTOS);
  await press('OK');
  app.unmount();
  const again = await open('markus', '/qualdossier?pid=7');
  server.fail('/api/client_docs.php', 'lostRequest');
  await press('Erneut versuchen');
  await screen.findByText('Vorgang nicht abgeschlossen', {}, PHOTOS);
  await press('OK');
  await press(HANDOVER, 'checkbox');
  await waitFor(() => expect(stored().delivered).toBeNull());

  await press(HANDOVER, 'checkbox');
  server.fail('/api/client_docs.php', 'lostRequest');
  await press('Trotzdem übergeben');
  await screen.findByText('Vorgang nicht abgeschlossen', {}, PHOTOS);
  await press('OK');
  screen.getByText(/im Kundenportal fehlt/);
  Object.assign(stored().delivered ?? {}, { by: 'Ingrid Löwenstein' });
  again.unmount();
  await open('markus', '/qualdossier?pid=7');
  await screen.findByText(/^Übergeben.*Ingrid/);
  expect(screen.queryByText(/im Kundenportal fehlt/)).toBeNull();
});

test('what a colleague has handed over meanwhile stays his', async () => {
  await open('markus', '/qualdossier?pid=7');
  await press(HANDOVER, 'checkbox');
  await screen.findByText(/Trotzdem übergeben\?/);
  stored().delivered = { at: '2030-05-02', by: 'Ingrid Löwenstein' };
  await press('Trotzdem übergeben');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  expect(stored().delivered).toEqual({ at: '2030-05-02', by: 'Ingrid Löwenstein' });
  expect(screen.queryByText(/im Kundenportal fehlt/)).toBeNull();
});

test('the preview takes another language once there is a document for it', async () => {
  await open('ingrid', '/qualdossier?pid=7');
  await press('Vorschau');
  await screen.findByText('1 Konformität und Produktionskontrolle');
  server.fail('/qual_dossier.php?pid=7&fmt=doc&lang=en', 'lostRequest');
  for (const title of ['Konformität und Produktionskontrolle', 'Conformity and production control']) {
    await press(/^Sprache: DE/);
    await press('EN', 'radio');
    await screen.findByText(`1 ${title}`);
  }
  await press('Schließen');
  await screen.findByRole('button', { name: 'Sprache: EN' });
});

test('who may not edit reads the dossier and prints it', async () => {
  const app = await open('emre', '/qualdossier?pid=7');
  await screen.findByText(/^Nur zur Ansicht/);
  expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull();
  expect(screen.getByRole('checkbox', { name: HANDOVER })).toBeDisabled();
  expect(screen.queryByText(/^Übergabedatum/)).toBeNull();
  await press(PDF);
  await waitFor(() => expect(app.getPathname()).toBe('/docview'), PHOTOS);
  expect(docNow()?.html).toContain('data:image/webp');
  expect(sent('kapanis.php')).toEqual([]);
});

test('a link opens the dossier in German, in parts and languages to choose, with its details', async () => {
  server.fail('/qual_dossier.php?pid=7&fmt=doc', 'broken');
  await open('ingrid', '/qualitydoc?pid=7&stage=1&rev=4');
  await press('Erneut versuchen');
  await screen.findByText('Rev 4');
  await screen.findByText('1 Konformität und Produktionskontrolle');
  await press(/^Sprache: DE/);
  await press('TR', 'radio');
  await screen.findByText('1 Uygunluk ve üretim kontrolü');
  expect(server.received.at(-1)?.path).toMatch(/lang=tr.*&stage=1$/);

  await press('Angaben zur Dokumentation');
  const field = await screen.findByLabelText('Leistungserklärung (DoP)');
  await userEvent.type(field, 'DoP 2417-1');
  await press('Schließen');
  await screen.findByText('Änderungen noch nicht gespeichert.');
  await press('Abbrechen');
  await press('Speichern');
  await screen.findByText('DoP 2417-1');
  expect(stored().meta).toMatchObject({ qd_dop: 'DoP 2417-1', qd_exc: 'EXC2' });
});
