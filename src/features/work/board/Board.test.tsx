import { act, screen, userEvent } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { crewOf, people } from '../../../../standin/people/people';
import { inspections } from '../../../../standin/quality/inspections';
import { crews } from '../../../../standin/work/board/crews';
import { reports } from '../../../../standin/work/board/reports';
import Board from './Board';
import type { AwDatesBody, AwPeopleBody } from './records';

const HALL = 7;
const COLUMN = 'g:g16';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, query = '') => openApp(user, `/awform?pid=${HALL}${query}`, { awform: Board });
const tick = async (name: string | RegExp) => userEvent.press(await screen.findByRole('checkbox', { name }));
const sent = <T,>(action: string) =>
  server.received.filter(({ path }) => path.includes(`a=${action}&`)).map(({ body }) => body as T);

test('the share of samples is read as typed, and reports and parts are found', async () => {
  await open('ingrid');
  const field = await screen.findByLabelText('Anteil der Stichproben (%)');
  expect(screen.queryByText('Nur zur Ansicht.')).toBeNull();
  for (const wrong of ['', '12,5x']) {
    await userEvent.clear(field);
    if (wrong) await userEvent.type(field, wrong);
    await press('Speichern');
    await screen.findByText(/^Gültige Zahl eingeben/);
    await press('OK');
  }
  await userEvent.clear(field);
  await userEvent.type(field, '12,5');
  server.fail('/api/awform.php?a=rate_save', 'lostRequest');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  await press('OK');
  expect(field).toHaveDisplayValue('12,5');
  await press('Speichern');
  await screen.findByText(/\(Ziel: 12,5 %\)$/);
  expect(sent('rate_save')).toEqual([{ rate: 12.5 }, { rate: 12.5 }]);

  await press(/^Bericht: /);
  await userEvent.press(screen.getByRole('radio', { name: 'Beschichtung' }));
  expect(screen.queryByText(/ · Schweißnahtprüfung$/)).toBeNull();
  server.fail('/api/awform.php?a=report&', 'lostRequest');
  await press(/ · Beschichtungsprüfung/);
  await screen.findByText(/^Dokument konnte nicht/);
  await press('OK');

  await press('Teile');
  await userEvent.type(screen.getByPlaceholderText('Teilenummer suchen'), 'gr-4');
  await press(/^GR-4 · /);
  await press(/^Naht · eintragen$/);
  await screen.findByText('Schweißnahtprüfung');
  await press('Schließen');
  await press('Alle Teile');
  expect(screen.getByPlaceholderText('Teilenummer suchen')).toHaveDisplayValue('gr-4');
});

test('parts that nobody has touched are not called in order', async () => {
  server.state.steel(HALL).marks = { group: {}, pos: {} };
  reports(server.state, HALL).clear();
  inspections(server.state, HALL).splice(0);
  await open('ingrid');
  await press('Teile');
  await screen.findAllByText('Noch nichts geprüft');
  expect(screen.queryByText('Prüfungen der Werkstatt in Ordnung')).toBeNull();
});

test('whoever did the work is named once, for all pieces, and lacks a certificate', async () => {
  const crew = crewOf(server.state, HALL, 'shop');
  const gone = people(server.state).find(person => !crew.includes(person));
  crews(server.state, HALL).set(`${COLUMN}|1|weld`, { people: [gone?.person_id ?? 0], start: null, end: null });
  await open('markus', `&part=${COLUMN}`);
  await userEvent.press((await screen.findAllByRole('button', { name: 'Schweißer wählen' }))[0] as ReactTestInstance);
  await tick(/^Piotr Zieliński/);
  await tick('Für alle 4 Stück');
  await press('Schließen');
  await screen.findByText('Ihre Eingaben verwerfen?');
  await press('Abbrechen');

  await press('Speichern');
  await screen.findByText(new RegExp(`^Aus dem Nachweis fallen: .*${gone?.name}`));
  await press('Abbrechen');
  expect(sent('people_save')).toEqual([]);

  server.fail('/api/awform.php?a=people_save', 'lostReply');
  for (const end of ['Keine Verbindung', 'Gespeichert. Diesen Leuten']) {
    // Once they are stored, nobody drops out any more.
    await pressAll('Speichern', 'Speichern');
    await screen.findByText(new RegExp(`^${end}`));
  }
  const [first, second] = sent<AwPeopleBody>('people_save');
  expect(first).toMatchObject({ key: COLUMN, units: [1, 2, 3, 4], grp: 'weld', start: null });
  expect(second).toEqual(first);
  // Each request is a purchase: after a lost answer he is asked before the second one.
  server.fail('/api/certs.php?a=request', 'lostReply');
  await press('Nachweis anfordern');
  await screen.findByText(/^Keine Verbindung/);
  await press('OK');
  await press('Nachweis anfordern');
  await press('Trotzdem anfordern');
  await screen.findByText(/^(Angefordert|Beim Nachunternehmer)/);
  await press('Schließen');
  expect(await screen.findAllByText('Geschweißt von: Piotr Zieliński')).toHaveLength(4);
});

const crew = (group: string, k = 1) => crews(server.state, HALL).get(`${COLUMN}|${k}|${group}`);
const write = (group: string, change: object, k = 1) => {
  const before = crew(group, k) ?? { start: null, end: null };
  crews(server.state, HALL).set(`${COLUMN}|${k}|${group}`, { ...before, ...change });
};
const idOf = (name: string) => people(server.state).find(person => person.name === name)?.person_id ?? 0;
async function openForm(name: string) {
  await open('markus', `&part=${COLUMN}`);
  await userEvent.press((await screen.findAllByRole('button', { name }))[0] as ReactTestInstance);
  await pause();
}

/** A revision of the model has taken the part out. */
function removePart() {
  const { groups } = server.state.steel(HALL);
  groups.splice(
    groups.findIndex(({ id }) => `g:${id}` === COLUMN),
    1,
  );
}

async function setEnd() {
  await press(/^Ende: /);
  await press('Fr 08.05.2026');
}

// Whoever a colleague names meanwhile stays on the record: only the dates can clash.
twoPeople('who did the work, and until when', {
  open() {
    write('weld', { people: [], start: '2026-05-01', end: '2026-05-06' });
    return openForm('Schweißer wählen');
  },
  async change() {
    await tick(/^Piotr Zieliński/);
    await setEnd();
  },
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/awform.php?a=people_save', how),
  rival: () => write('weld', { end: '2026-05-05' }),
  other: () => write('weld', { people: [idOf('Tobias Grünwald')] }),
  remove: removePart,
  hasMine: () => !!crew('weld')?.people?.includes(idOf('Piotr Zieliński')) && crew('weld')?.end === '2026-05-08',
  hasRival: () => crew('weld')?.end === '2026-05-05',
  hasOther: () => !!crew('weld')?.people?.includes(idOf('Tobias Grünwald')),
});

twoPeople('when the work was done', {
  open() {
    write('mont', { start: '2026-05-01', end: '2026-05-06' });
    return openForm('Termine ändern');
  },
  change: setEnd,
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/awform.php?a=dates_save', how),
  rival: () => write('mont', { end: '2026-05-05' }),
  other: () => write('mont', { start: '2026-05-04' }),
  remove: removePart,
  hasMine: () => crew('mont')?.end === '2026-05-08',
  hasRival: () => crew('mont')?.end === '2026-05-05',
  hasOther: () => crew('mont')?.start === '2026-05-04',
});

test('what is entered for all pieces keeps the dates of each, and names who drops out', async () => {
  write('weld', { people: [] });
  await openForm('Schweißer wählen');
  write('weld', { people: [idOf('Tobias Grünwald')], start: '2026-05-04', end: '2026-05-05' }, 3);
  await tick(/^Piotr Zieliński/);
  await tick('Für alle 4 Stück');
  await press('Speichern');
  await screen.findByText(/^Aus dem Nachweis fallen: .*Tobias Grünwald/);
  await pressAll('Speichern');
  expect(crew('weld', 3)).toMatchObject({ people: [idOf('Piotr Zieliński')], start: '2026-05-04', end: '2026-05-05' });
});

test('dates for all pieces: one that nobody touched stays as each has it; with neither touched both are meant', async () => {
  write('mont', { start: '2026-05-01', end: '2026-05-06' });
  write('mont', { start: '2026-05-11', end: '2026-05-12' }, 3);
  await openForm('Termine ändern');
  await setEnd();
  await tick('Für alle 4 Stück');
  await press('Speichern');
  await screen.findByText(/^ST-8-3: Das Ende darf nicht vor dem Beginn liegen/);
  write('mont', { start: '2026-05-04' }, 3);
  await pressAll('Speichern');
  expect(crew('mont', 3)).toMatchObject({ start: '2026-05-04', end: '2026-05-08' });

  await userEvent.press((await screen.findAllByRole('button', { name: 'Termine ändern' }))[0] as ReactTestInstance);
  await tick('Für alle 4 Stück');
  await pressAll('Speichern');
  expect(crew('mont', 3)).toMatchObject({ start: '2026-05-01', end: '2026-05-08' });
});

test('what a colleague has entered of a work is seen before it is replaced', async () => {
  await open('markus', `&part=${COLUMN}`);
  const forms = await screen.findAllByRole('button', { name: 'Termine ändern' });
  crews(server.state, HALL).set(`${COLUMN}|1|mont`, { start: '2026-05-11', end: '2026-05-12' });
  await userEvent.press(forms[0] as ReactTestInstance);
  await screen.findByRole('button', { name: /^Beginn: .*11\.05\.2026/ });
});

test('dates set by hand are in order, or follow from the work again', async () => {
  crews(server.state, HALL).set(`${COLUMN}|1|mont`, { start: '2026-05-11', end: '2026-05-12' });
  await open('markus', `&part=${COLUMN}`);
  await screen.findByText('11.05.2026 – 12.05.2026 · von Hand');
  expect(screen.getAllByText(/von Hand/)).toHaveLength(1);
  await userEvent.press((await screen.findAllByRole('button', { name: 'Termine ändern' }))[0] as ReactTestInstance);
  await press(/^Ende: /);
  await press('Fr 08.05.2026');
  await screen.findByText('Das Ende darf nicht vor dem Beginn liegen — Termine korrigieren.');
  expect(screen.getByRole('button', { name: 'Speichern' })).toBeDisabled();
  await userEvent.press(screen.getAllByRole('button', { name: 'Leeren' })[0] as ReactTestInstance);
  await press('Speichern');
  await screen.findByText('Gespeichert.');
  expect(sent<AwDatesBody>('dates_save')).toMatchObject([{ units: [1], start: null, end: '2026-05-08' }]);
});

test('the text of a non-conformance stays with its piece, also after a restart', async () => {
  const openNcr = async (k: number) => {
    await screen.findByText('ST-8-4');
    await userEvent.press(screen.getAllByRole('button', { name: 'NCR melden' })[k - 1] as ReactTestInstance);
    return screen.findByLabelText('Was stimmt nicht?');
  };
  await open('markus', `&part=${COLUMN}`);
  await userEvent.type(await openNcr(2), 'Bohrung versetzt');
  const screens = () => ({ awform: require('./Board').default });
  await reopenApp('markus', `/awform?pid=${HALL}&part=${COLUMN}`, screens, async () => {
    expect(await openNcr(3)).toHaveDisplayValue('');
    await press('Schließen');
    expect(await openNcr(2)).toHaveDisplayValue('Bohrung versetzt');
  });
});

test('who may only look enters nothing', async () => {
  await open('friederike');
  await screen.findByText('Nur zur Ansicht.');
  await userEvent.type(screen.getByPlaceholderText('Teilenummer suchen'), 'gr-4');
  await press(/^GR-4 · /);
  expect((await screen.findAllByRole('button', { name: 'Naht · eintragen' }))[0]).toBeDisabled();
  expect(screen.queryByRole('button', { name: 'Termine ändern' })).toBeNull();
});

const back = () => act(() => void DeviceEventEmitter.emit('hardwareBackPress'));
const search = () => screen.queryByPlaceholderText('Teilenummer suchen');

test('the back key leads from a part to the board', async () => {
  await open('markus');
  await press('Teile');
  await press(/^ST-1 · /);
  await screen.findByRole('button', { name: 'Alle Teile' });
  back();
  expect(search()).toBeOnTheScreen();
});

test('where a link has opened the part, the back key leads to its screen', async () => {
  await open('markus', `&part=${COLUMN}`);
  await screen.findByRole('button', { name: 'Alle Teile' });
  back();
  expect(search()).toBeNull();
});
