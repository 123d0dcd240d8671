import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { inspections } from '../../../../standin/quality/inspections';
import { checklists } from '../../../../standin/quality/lists';
import { HALL } from '../../../../standin/sample/projects';
import Inspections from './Inspections';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, more = `pid=${HALL}`) =>
  openApp(user, `/inspections?${more}`, { inspections: Inspections });

const checks = () => inspections(server.state, HALL);
const openChecks = () => checks().filter(({ status }) => status === 'open');
const sent = (action: string) => server.received.filter(({ path }) => path.includes(`a=${action}`));

/** Sends once without a connection, and once with it. */
async function pressTwice(name: string, path: string, lost: 'lostRequest' | 'lostReply' = 'lostRequest') {
  server.fail(path, lost);
  await press(name);
  expect(await screen.findByRole('alert')).toHaveTextContent(/Keine Verbindung/);
  await press(name);
}

async function select(count: number) {
  await screen.findAllByRole('checkbox', { name: /^D-/ });
  const chosen = openChecks().slice(0, count);
  for (const { seq } of chosen) await press(`D-${seq}`, 'checkbox');
  await screen.findByText(`${count} ausgewählt`);
  return chosen;
}

test('a project manager gives inspections to somebody else, and cancels one', async () => {
  await open('markus');
  const chosen = await select(2);
  expect(screen.queryAllByText(/Nachprüfung/)).toHaveLength(openChecks().filter(each => each.reinspect_of).length);
  const dates = chosen.map(({ due_on }) => due_on);
  await press('Neu zuweisen');
  await type('Grund', 'Petra ist krank');
  await press('Schließen');
  await press('Abbrechen');
  await press(/^Prüfer: /);
  await userEvent.press(await screen.findByRole('radio', { name: /^Ingrid/ }));
  await pressTwice('Speichern', '/api/inspections.php?a=manage');
  await screen.findByText('Geänderte Prüfungen: 2');
  await press('OK');
  expect(chosen.map(({ assigned_to }) => assigned_to)).toEqual([12, 12]);
  // Whatever the server makes of an empty date.
  expect(sent('manage').every(({ body }) => (body as { due_on: string }).due_on)).toBe(true);
  expect(chosen.map(({ due_on }) => due_on)).toEqual(dates);
  expect(screen.queryByText(/ausgewählt$/)).toBeNull();

  const [first] = await select(2);
  await press('Termin');
  await press('Speichern');
  await press('Abbrechen');
  expect(first?.due_on).toBe(dates[0]);
  await press('Schließen');
  await press('Auswahl aufheben');

  const [dropped] = await select(1);
  await press('Neu zuweisen');
  await screen.findByText(`Prüfung D-${dropped?.seq} verwalten`);
  await press('Stornieren');
  await type('Grund', 'Entfällt');
  server.fail('/api/inspections.php?a=manage', 'lostRequest');
  await pressAll('Speichern', 'Schließen', 'Später senden', 'Ansehen', 'Seite öffnen');
  server.fail('/api/inspections.php?a=manage', 'lostReply');
  await press('Speichern');
  await screen.findByText('Geänderte Prüfungen: 1');
  await press('OK');
  expect(dropped?.status).toBe('cancelled');

  // Nothing else is changed, and still it must arrive.
  const [kept] = await select(1);
  await press('Neu zuweisen');
  await type('Grund', 'Nur vormittags');
  await press('Speichern');
  await screen.findByText('Geänderte Prüfungen: 1');
  expect(kept?.instructions).toMatch(/Nur vormittags$/);
});

let given: ReturnType<typeof checks>[0] | undefined;
const give = (change: object) => Object.assign(given ?? {}, change);

twoPeople('an inspection given to somebody else', {
  async open() {
    await open('markus');
    [given] = await select(1);
    await press('Neu zuweisen');
  },
  async change() {
    await press(/^Prüfer: /);
    await press(/^Petra/, 'radio');
  },
  save: () => pressAll('Speichern', 'OK'),
  fail: how => server.fail('/api/inspections.php?a=manage', how),
  rival: () => give({ assigned_to: 6, assigned_to_name: 'Emre Çağlayan' }),
  other: () => give({ due_on: '2040-01-02' }),
  remove: () => give({ status: 'cancelled' }),
  hasMine: () => given?.assigned_to === 4 && given?.status === 'open',
  hasRival: () => given?.assigned_to === 6,
  hasOther: () => given?.due_on === '2040-01-02',
});

test('a quality manager passes several parts with a photo that they share', async () => {
  await open('ingrid');
  const chosen = await select(3);
  await press('Alle bestanden');
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.jpg' }];
  await writeBytes('a.jpg', new Uint8Array(2));
  await press('Aus Galerie');
  await screen.findByText('1 Foto');
  await type('Notiz', 'In Ordnung');
  await press('Schließen');
  await press('Abbrechen');
  await pressTwice('Alle bestanden', '/api/inspections.php?a=bulk_pass', 'lostReply');
  await screen.findByText(/^Bestanden: 2 · ausgelassen: 1: D-/);
  await press('OK');
  const passed = chosen.filter(({ status }) => status === 'passed');
  expect(passed.map(({ photos, result_note }) => [photos.length, result_note])).toEqual([
    [1, 'In Ordnung'],
    [1, 'In Ordnung'],
  ]);
});

test('of several that are passed together, one that a colleague has dealt with is named and left out', async () => {
  await open('ingrid');
  const [failed, ...others] = (await select(3)).filter(({ stage }) => stage?.point !== 'H');
  await press('Alle bestanden');
  Object.assign(failed ?? {}, { status: 'failed', done_by: 'Petra Schönfelder', result_note: 'Riss' });
  await press('Alle bestanden');
  expect(await screen.findByRole('alert')).toHaveTextContent(/: Nicht bestanden · Petra Schönfelder · Riss$/);
  // What is to be looked at belongs to what he passes.
  const [asked] = others;
  Object.assign(asked ?? {}, { instructions: 'Auch die Rückseite' });
  await press('Alle bestanden');
  expect(await screen.findByText(/: Auch die Rückseite$/)).toBeVisible();
  asked?.checklist.push({ text: 'Naht 7 geprüft', ok: null, photos: [] });
  await press('Alle bestanden');
  expect(await screen.findByText(/: Naht 7 geprüft$/)).toBeVisible();
  expect(asked?.status).toBe('open');
  await press('Alle bestanden');
  await screen.findByText(new RegExp(`^Bestanden: ${others.length}`));
  await press('OK');
  expect(failed).toMatchObject({ status: 'failed', result_note: 'Riss' });
});

test('what has failed leads to its non-conformance, and is inspected once more', async () => {
  const app = await open('ingrid');
  await press(/nicht bestanden$/);
  server.fail('/api/inspections.php?a=reinspect', 'lostRequest');
  await press('Nachprüfen');
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  const before = openChecks().length;
  const buttons = () => screen.getAllByRole('button', { name: 'Nachprüfen' }).length;
  const offered = buttons();
  await press('Nachprüfen');
  await screen.findByText(`D-${openChecks().at(-1)?.seq} ·`, { exact: false });
  await press('Schließen');
  expect(openChecks()).toHaveLength(before + 1);
  await waitFor(() => expect(buttons()).toBe(offered - 1));

  await press('Ergebnis');
  await screen.findByText('Zugewiesen von:', { exact: false });
  // The sheet doesn't lie over the document, and is there again on the way back.
  await press('PDF');
  await waitFor(() => expect(app.getPathname()).toBe('/web'));
  expect(screen.queryByText('Zugewiesen von:', { exact: false })).toBeNull();
  act(() => router.back());
  await press('NCR öffnen');
  await waitFor(() => expect(app.getPathname()).toBe('/ncr'));
  expect(app.getSearchParams().open).toMatch(/^(fr|insp)(:|%3A)\d+$/);
});

test('managers see their projects; only the list that was changed is sent', async () => {
  await open('ingrid', '');
  await screen.findByText('2417 · Logistikzentrum Regensburg – Halle 3');
  await press('Checklisten');
  await type('Qualität Baustelle · ein Punkt je Zeile', '\nFluchtwege frei');
  await press('Schließen');
  await press('Abbrechen');
  const lists = checklists(server.state);
  const own = lists.get('site') ?? [];
  lists.set('site', own.slice(1));
  await press('Speichern');
  // What the colleague has made of it stands under the field.
  await screen.findByText(/gespeichert: Schrauben vollständig .* Absturzsicherung vorhanden$/);
  expect(sent('checklist_save')).toHaveLength(0);
  await pressTwice('Speichern', '/api/inspections.php?a=checklist_save');
  await waitFor(() => expect(screen.queryByText(/ein Punkt je Zeile$/)).toBeNull());
  expect(sent('checklist_save').map(({ body }) => (body as { code: string }).code)).toEqual(['site', 'site']);
  await press('Checklisten');
  expect(screen.getByLabelText(/^Qualität Baustelle/)).toHaveDisplayValue(/Fluchtwege frei$/);
});

const listed = (code: string, ...texts: string[]) =>
  checklists(server.state).set(
    code,
    texts.map(text => ({ text, ok: null, photos: [] })),
  );
const isListed = (code: string, text: string) =>
  checklists(server.state)
    .get(code)
    ?.some(item => item.text === text);

twoPeople('a standard checklist', {
  async open() {
    await open('ingrid', '');
    await press('Checklisten');
  },
  change: () => retype(/^Qualität Baustelle/, 'Fluchtwege frei'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/inspections.php?a=checklist_save', how),
  rival: () => listed('site', 'Geländer fest'),
  other: () => listed('shop', 'Maße'),
  remove: () => checklists(server.state).delete('site'),
  hasMine: () => !!isListed('site', 'Fluchtwege frei'),
  hasRival: () => !!isListed('site', 'Geländer fest'),
  hasOther: () => !!isListed('shop', 'Maße'),
});

test('an inspector sees his own, whatever address led him here', async () => {
  await open('petra', '');
  await screen.findByRole('heading', { name: 'Meine Prüfungen' });
  await screen.findAllByRole('button', { name: 'Prüfen' });
  expect(screen.queryByRole('tab', { name: 'NCR' })).toBeNull();
  expect(screen.queryByRole('button', { name: 'Verwalten' })).toBeNull();

  await press(/nicht bestanden$/);
  await press('Ergebnis');
  await screen.findByRole('button', { name: 'PDF' });
  expect(screen.queryByRole('button', { name: 'NCR öffnen' })).toBeNull();
});

test('samples are found, added and taken out', async () => {
  await open('ingrid', `pid=${HALL}&iq=smp`);
  const line = /^\d+ von \d+ Stück/;
  const count = async () => Number.parseInt((await screen.findByText(line)).props.children, 10);
  const before = await count();
  await type('Aufnehmen', 'ipe200');
  server.fail('/api/inspections.php?a=sample_set', 'lostRequest');
  await press('Aufnehmen');
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  await press('Aufnehmen');
  await screen.findByText('Als Stichprobe aufgenommen.');
  await press('OK');
  expect(await count()).toBe(before + 1);

  await press('Herausnehmen');
  await press('Abbrechen');
  expect(await count()).toBe(before + 1);
  await press('Herausnehmen');
  await press('Herausnehmen');
  await screen.findByText('Herausgenommen.');
  await press('OK');
  expect(await count()).toBe(before);
  await screen.findByText('Herausgenommen: 1');
});
