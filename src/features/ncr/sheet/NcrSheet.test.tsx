import { screen, userEvent, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { disk } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { printed } from '@/platform/__mocks__/print';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { ncrs } from '../../../../standin/ncr/ncrs';
import { noRepair } from '../../../../standin/ncr/records';
import Ncr from '../register/Ncr';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

/** Reported from site, and about a single part. */
const KNAGGE = 'fr:9102';

/** About twelve parts, each repaired on its own. */
const COATING = 'ncr:7-37';

const stored = (key: string) => ncrs(server.state, 7).find(ncr => ncr.key === key) as ReturnType<typeof ncrs>[0];

/** `more` follows the address: "&step=closed". */
async function open(user: string, key: string, more = '') {
  const app = await openApp(user, `/ncr?pid=7&open=${key}${more}`, { ncr: Ncr });
  await screen.findByRole('tab', { name: 'Übersicht' });
  return app;
}

const isTyped = (label: string, text: string) => expect(screen.getByLabelText(label)).toHaveDisplayValue(text);

test('a quality manager brings a record from its finding to its end', async () => {
  await open('ingrid', KNAGGE);
  await press('Nacharbeit beginnen');
  await screen.findByText(/ ist gespeichert\.$/);
  await press('OK');

  await type('Korrekturmaßnahme', 'Knagge neu');
  server.fail('/api/ncr.php?a=save', 'lostRequest');
  await press(/ speichern$/);
  await screen.findByRole('alert');
  isTyped('Korrekturmaßnahme', 'Knagge neu');

  // Other changes answer with the stored record.
  await press('Im Wochenbericht nennen', 'checkbox');
  await press('OK');
  expect(stored(KNAGGE)).toMatchObject({ in_report: true, corrective: '' });
  isTyped('Korrekturmaßnahme', 'Knagge neu');
  await press('Verifizieren');
  await press('OK');
  expect(stored(KNAGGE)).toMatchObject({ status: 'verified', corrective: 'Knagge neu' });

  await type('Notiz zur Verifizierung', 'Liegt satt auf');
  // What is missing is said before anything is asked.
  await press('Abschließen');
  await screen.findByText('Zum Abschließen fehlt noch: Ursache');
  await press('OK');
  await choose(/^Ursache/, 'Fertigung');
  await press('Abschließen');
  await press('Abbrechen');
  expect(stored(KNAGGE).status).toBe('verified');
  await press('Abschließen');
  await press('Ja');
  await press('OK');
  expect(stored(KNAGGE)).toMatchObject({
    status: 'closed',
    root_cause: 'fabrication',
    verify_note: 'Liegt satt auf',
  });
  await press(/^Verlauf/, 'tab');
  screen.getByText('Status: Verifiziert → Geschlossen');
});

test('what the repairer wrote is proposed as the measure, where that is missing', async () => {
  Object.assign(stored(KNAGGE), { status: 'verified', root_cause: 'fabrication', corrective: '', fix_note: 'Neu' });
  await open('ingrid', KNAGGE);
  await press('Abschließen');
  await press('OK');
  isTyped('Korrekturmaßnahme', 'Neu');
  expect(stored(KNAGGE).status).toBe('verified');
  await press('Abschließen');
  await press('Ja');
  await press('OK');
  expect(stored(KNAGGE)).toMatchObject({ status: 'closed', corrective: 'Neu' });
});

test('what a colleague wrote meanwhile is compared, not overwritten; a state chosen for the earlier one falls', async () => {
  await open('markus', KNAGGE, '&step=in_fix');
  await type('Korrekturmaßnahme', 'Knagge neu');
  Object.assign(stored(KNAGGE), { corrective: 'Futterblech', preventive: 'Lehre prüfen' });
  await press(/ speichern$/);
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  expect(stored(KNAGGE).corrective).toBe('Futterblech');
  await screen.findByText(/Futterblech/);
  isTyped('Korrekturmaßnahme', 'Knagge neu');

  await press('Einstellungen');
  await press('Ungültig');
  await type('Warum ungültig?', 'Doppelt');
  Object.assign(stored(KNAGGE), { status: 'verified' });
  await press('Beide');
  await press('OK');
  expect(screen.queryByLabelText('Warum ungültig?')).toBeNull();
  await press(/ speichern$/);
  await press('OK');
  expect(stored(KNAGGE)).toMatchObject({
    status: 'verified',
    area_sel: 'all',
    corrective: 'Knagge neu',
    preventive: 'Lehre prüfen',
  });
});

twoPeople('a text of the record', {
  open: () => open('ingrid', KNAGGE, '&step=in_fix'),
  change: () => type('Korrekturmaßnahme', 'Knagge neu'),
  save: () => pressAll(/ speichern$/, 'OK'),
  fail: how => server.fail('/api/ncr.php?a=save', how),
  rival: () => Object.assign(stored(KNAGGE), { corrective: 'Futterblech' }),
  other: () => Object.assign(stored(KNAGGE), { preventive: 'Lehre prüfen' }),
  remove: () => ncrs(server.state, 7).splice(ncrs(server.state, 7).indexOf(stored(KNAGGE)), 1),
  hasMine: () => stored(KNAGGE)?.corrective === 'Knagge neu',
  hasRival: () => stored(KNAGGE)?.corrective === 'Futterblech',
  hasOther: () => stored(KNAGGE)?.preventive === 'Lehre prüfen',
});

seenWhole('closing a record', {
  async open() {
    Object.assign(stored(KNAGGE), { status: 'verified', root_cause: 'fabrication', corrective: 'Knagge neu' });
    await open('ingrid', KNAGGE);
  },
  decide: () => pressAll('OK', 'Abschließen', 'Ja', 'OK'),
  stored: () => stored(KNAGGE),
  isDone: () => stored(KNAGGE).status === 'closed',
});

test('a record is made void with a reason and after a question; what is typed isn’t dropped unasked', async () => {
  await open('markus', KNAGGE);
  await press('Einstellungen');
  await press('Ungültig');
  await press(/ speichern$/);
  expect(await screen.findByRole('alert')).toHaveTextContent('Bitte den Grund angeben.');
  await type('Warum ungültig?', 'Doppelt erfasst');

  await press('Schließen');
  await screen.findByText(/Ihre Eingaben sind nicht gespeichert/);
  await press('Abbrechen');
  isTyped('Warum ungültig?', 'Doppelt erfasst');
  await press(/ speichern$/);
  await screen.findByText(/für ungültig erklären/);
  await press('Abbrechen');
  expect(stored(KNAGGE).status).toBe('open');
  await press(/ speichern$/);
  await press('Ja');
  await press('OK');
  await screen.findByText('Ungültig: Doppelt erfasst');
  screen.getByText('Nur zur Ansicht.');
});

test('who repairs it reports what he did, with photos that outlive a lost connection', async () => {
  stored(KNAGGE).responsible = 'Okan Şimşek';
  await open('okan', KNAGGE, '&step=in_fix&area=mine');
  screen.getByText('Nur zur Ansicht.');
  expect(screen.queryByRole('button', { name: /^(Bericht|Einstellungen|Verifizieren)$/ })).toBeNull();
  await press('Nacharbeit fertig');
  await screen.findByText('Schreiben Sie zuerst, was gemacht wurde.');
  await press('OK');

  await type('Was wurde gemacht?', 'Futterblech 6 mm');
  phone.picks = [{ uri: 'file:///plate', width: 800, height: 600 }];
  disk.set('file:///plate.jpg', Buffer.from('plate'));
  server.fail('/api/ncr.php?a=fix_upload', 'lostRequest');
  await press('Foto aufnehmen');
  await press('OK');
  // Nobody reads "done" before the photos of it are there.
  server.fail('/api/ncr.php?a=fix_upload', 'lostRequest');
  await press('Nacharbeit fertig');
  await press('OK');
  expect(stored(KNAGGE).fix_at).toBeUndefined();
  await press('Erneut versuchen');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Erneut versuchen' })).toBeNull());
  isTyped('Was wurde gemacht?', 'Futterblech 6 mm');

  stored(KNAGGE).fix_note = 'Teil liegt bereit';
  await press('Nacharbeit fertig');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  await press('OK');
  screen.getByText(/Teil liegt bereit/);
  server.fail('/api/ncr.php?a=fix', 'lostReply');
  await press('Nacharbeit fertig');
  await press('OK');
  await press('Nacharbeit fertig');
  await screen.findByText(/fertig gemeldet/);
  await press('OK');
  expect(stored(KNAGGE)).toMatchObject({ fix_note: 'Futterblech 6 mm', fix_by: 'Okan Şimşek' });
  expect(stored(KNAGGE).log.filter(({ f }) => f === 'fix_photo')).toMatchObject([{ b: 1 }]);
});

test('several parts are checked on a page of their own; an area’s register shows no costs and leads to the whole', async () => {
  const app = await open('ingrid', COATING, '&area=shop');
  screen.getAllByText(/von 12 Teilen in Ordnung$/);
  expect(screen.queryByRole('tab', { name: /^Kosten/ })).toBeNull();
  await press('Ganze NCR öffnen');
  await screen.findAllByRole('button', { name: 'PDF' });
  await press('Teile prüfen');
  await waitFor(() => expect(app.getSearchParams()).toMatchObject({ pid: '7', ctl: COATING }));
  expect(stored(COATING).status).toBe('in_fix');
});

test('a link to the report prints it once', async () => {
  await open('markus', KNAGGE, '&print=1');
  await press('Drucken');
  await press('Im Wochenbericht nennen', 'checkbox');
  await press('OK');
  expect(screen.queryByRole('button', { name: 'Drucken' })).toBeNull();
  expect(printed).toHaveLength(1);
});

test('a record doesn’t move on while a photo of one of its parts still waits', async () => {
  phone.picks = [{ uri: 'file:///naht.jpg', width: 800, height: 600 }];
  disk.set('file:///naht.jpg.jpg', Buffer.from('naht'));
  await open('ingrid', COATING);
  await press(/^Teile/, 'tab');
  await press(/^PF-1/);
  server.fail('/api/ncr.php?a=part_upload', 'lostRequest');
  await press('Foto hinzufügen · Nachher');
  await press('OK');
  await press(/^Meldung/);
  await press('Zurück zu „Meldung“');
  await screen.findByText('Bitte zuerst Notizen und Fotos dieser Teile speichern: PF-1');
  await press('OK');
  await press(/^Teile/, 'tab');
  await press(/^PF-1/);
  await press('Erneut versuchen');
  await press(/^Meldung/);
  await press('Zurück zu „Meldung“');
  await press('Ja');
  await screen.findByText(/ ist gespeichert\.$/);
  expect(stored(COATING).status).toBe('open');
});

test('the repair of several parts begins once its stages are planned', async () => {
  Object.assign(stored(COATING), { status: 'open', stages: noRepair() });
  for (const part of stored(COATING).parts) part.stage = 0;
  await open('ingrid', COATING);
  await press('Nacharbeit beginnen');
  await press('Abbrechen');
  expect(stored(COATING).status).toBe('open');
  await press('Nacharbeit beginnen');
  // It would not send the stages.
  expect(screen.queryByRole('button', { name: /^NCR-\d+ speichern$/ })).toBeNull();
  await choose(/^Vorlage/, /Strahlen/);
  await press('Speichern');
  await press('OK');
  await press('OK');
  expect(stored(COATING)).toMatchObject({ status: 'in_fix', stages: { length: 5 } });
  screen.getByRole('button', { name: 'Zu den Teilen' });
});

test('what is typed on one tab is asked about when the sheet is closed from another, once for all', async () => {
  await open('ingrid', COATING, '&step=open');
  await press('Schritte ändern');
  await userEvent.type(screen.getAllByPlaceholderText('Deutsch')[0] as ReactTestInstance, ' neu');
  await press(/^Teile/, 'tab');
  await press(/^WR-5/);
  await press(/^Notiz /);
  await type('Notiz', 'Innen');
  await press(/^Verlauf/, 'tab');
  await press('Schließen');
  await press('Abbrechen');
  await press(/^Teile/, 'tab');
  await press(/^WR-5/);
  isTyped('Notiz', 'Innen');
  await press(/^Verlauf/, 'tab');
  await press('Schließen');
  await press('Ja');
  await waitFor(() => expect(screen.queryByRole('tab', { name: 'Übersicht' })).toBeNull());
});

test('the shell leads back to a record whose save found no line, also after the app was closed', async () => {
  stored(KNAGGE).status = 'in_fix';
  await openApp('ingrid', '/ncr?pid=7&new=1', { ncr: Ncr });
  await press('Schließen');
  await press(/Knagge/);
  await type('Korrekturmaßnahme', 'Knagge neu');
  server.fail('/api/ncr.php?a=save', 'lostRequest');
  await press(/ speichern$/);
  await screen.findByRole('alert');
  const screens = () => ({ ncr: require('../register/Ncr').default });
  await reopenApp('ingrid', '/', screens, async () => {
    await press('Ansehen');
    await press('Seite öffnen');
    await screen.findByLabelText('Korrekturmaßnahme');
    isTyped('Korrekturmaßnahme', 'Knagge neu');
    // What a link had opened before stays closed.
    await pause();
    expect(screen.queryByLabelText('Beschreibung')).toBeNull();
    await press(/ speichern$/);
    await waitFor(() => expect(stored(KNAGGE).corrective).toBe('Knagge neu'));
  });
});
