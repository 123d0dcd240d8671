import { screen, userEvent } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { api } from '@/core/server/client';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { loadBase } from '@/steel/base';
import { standinInTest } from '../../../../standin/inTests';
import { include, inclusion, keepInclusion, keyOf, rowOf } from '../../../../standin/setup/partInclusion/inclusion';
import { stepsOf } from '../../../../standin/setup/record';
import { saveScope, scopeOf } from '../../../../standin/setup/scope/scope';
import { unitsOf } from '../../../../standin/steel/figures';
import { record } from '../../../../standin/steel/marks';
import PartInclusion from './PartInclusion';

const HALL = 7;
const BEAMS = 'IPE 360';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = async (user = 'markus') => {
  await openApp(user, `/setupkapsam?pid=${HALL}`, { setupkapsam: PartInclusion });
  await screen.findByText('Ganzes Projekt');
};
const steel = () => server.state.steel(HALL);
const unitsIn = (profile: string) => unitsOf(steel()).filter(unit => rowOf(unit)?.value === profile);
const isIn = (step: string) => (unit: ReturnType<typeof unitsOf>[0]) =>
  unit.leaves.some(({ key }) => key.startsWith(step));
const beams = () => unitsIn(BEAMS);

/** Only of the beams there are eight. */
const COATING = /^Beschichtung: 8 \/ 8/;

test('what is left out counts no more, and comes back with all its progress', async () => {
  await open();
  const isDone = () => stepsOf(server.state, HALL).some(({ key, done }) => key === 'kapsam' && done);
  for (const project of server.state.projects) project.phase = 'hazirlik';
  expect(isDone()).toBe(false);
  const figures = async () => (await loadBase(HALL)).units.map(({ total }) => total);
  const before = await figures();
  await press(COATING);
  await screen.findByText(/^Beschichtung schon begonnen\. Teile: 1\./);
  await press('Übernehmen');
  await screen.findByText('Gespeichert. Geänderte Teile: 8');
  expect(isDone()).toBe(true);
  expect(beams().some(isIn('kap'))).toBe(false);
  expect(await figures()).not.toEqual(before);

  await press(/^Beschichtung: 0 \/ 8 · entfällt/);
  await press('Übernehmen');
  await screen.findByLabelText(COATING);
  expect(await figures()).toEqual(before);
});

test('single parts are found by their number, and set in several heads at once', async () => {
  await open();
  await type('Suche oder Bereich: ST-1..ST-9', 'AP-2..AP-4');
  await screen.findByText('Gefunden: 3 · Ausgewählt: 0');
  await press('Gefundene auswählen');
  await press('Leistungen der Auswahl (3)');
  await press('Übernehmen');
  await screen.findByText(/^Bitte bei mindestens einer Leistung/);
  // Fabrication, coating, erection.
  const set = (head: number, name: string) =>
    userEvent.press(screen.getAllByRole('button', { name })[head] as ReactTestInstance);
  await set(0, 'Entfällt');
  await set(1, 'Enthalten');
  await screen.findByText('Beschichtung nicht vorgesehen. Teile: 3. Sie bleiben außen vor.');
  await press('Übernehmen');
  await screen.findByText('Gespeichert. Geänderte Teile: 3');
  await press('Filter');
  await choose(/^Profil \/ Gruppe/, 'PL 25');
  expect(screen.getAllByText(/Fertigung: entfällt/)).toHaveLength(3);
});

test('a rule takes in later parts once, until it is deleted', async () => {
  await open();
  await press(COATING);
  await press(/^Gilt auch für Teile, die später dazukommen/, 'checkbox');
  await press('Übernehmen');
  await screen.findByText(`${BEAMS} – entfällt: Beschichtung`);

  const add = async (id: string) => {
    const position = { id, profile: BEAMS, type_key: 'profil', weight_total_kg: 900 };
    await api(`/api.php?action=steel_save_positions&pid=${HALL}`, { positions: [position] });
  };
  const isPainted = (id: string) => unitsIn(BEAMS).filter(isIn('kap')).map(keyOf).includes(`pos:${id}`);
  await add('late');
  expect(isPainted('late')).toBe(false);
  // Somebody wants it all the same.
  include(server.state, HALL, beams(), { kaplama: 'in' });
  await add('late');
  expect(isPainted('late')).toBe(true);

  server.fail('/api/kapsam.php?a=rule_del', 'lostRequest');
  await pressAll(`Regel löschen: ${BEAMS}`, 'Regel löschen', 'OK');
  expect(inclusion(server.state, HALL).rules).toHaveLength(2);
  server.fail('/api/kapsam.php?a=rule_del', 'lostReply');
  await press(`Regel löschen: ${BEAMS}`);
  await press('Regel löschen');
  await screen.findByText('Regel gelöscht.');
  expect(inclusion(server.state, HALL).rules.map(({ value }) => value)).toEqual(['diger']);
  await add('later');
  expect(isPainted('later')).toBe(true);
});

test('a new step of the scope stays off what is out of its head', async () => {
  include(server.state, HALL, beams(), { kaplama: 'out' });
  const scope = scopeOf(server.state, HALL);
  const added = scope.steps.filter(({ key }) => key === 'kap').map(step => ({ ...step, key: 'kap2', subs: [] }));
  const steps = [...scope.steps, ...added];
  keepInclusion(server.state, HALL, () => saveScope(server.state, HALL, { ...scope, steps }));
  expect(beams().some(isIn('kap'))).toBe(false);
  expect(unitsIn('IPE 200').every(isIn('kap'))).toBe(true);
  include(server.state, HALL, beams(), { kaplama: 'in' });
  expect(beams().every(isIn('kap_kum'))).toBe(true);
});

test('who may only read, and a completed project', async () => {
  await open('emre');
  expect(screen.queryByRole('button', { name: COATING })).toBeNull();
  expect(screen.queryByRole('button', { name: 'Gefundene auswählen' })).toBeNull();
  screen.unmount();
  for (const project of server.state.projects) project.completed = true;
  await open();
  expect(screen.queryByRole('button', { name: COATING })).toBeNull();
});

/** A colleague brings back a beam and records work on it. */
function workOnOne() {
  const unit = beams().at(-1);
  if (!unit) return;
  unit.record.steps_off_json = '[]';
  const who = { changed_at: '', changed_by: '', source: '', reason: '' };
  const entry = { step_key: 'kap_son', pct: 77, work_date: '2026-01-01', done_at: null, ...who };
  record(steel(), 'group', unit.record.id, entry);
}
const isWorkedOn = () => {
  const unit = beams().at(-1);
  return !!unit && isIn('kap')(unit) && steel().marks.group[unit.record.id]?.kap_son?.pct === 77;
};
const erectionIsOut = () => !unitsIn('UPE 180').some(isIn('mon'));

/** With a way back. */
function takeOut(units: ReturnType<typeof unitsOf>, head: string, by: string) {
  const parts = include(server.state, HALL, units, { [head]: 'out' });
  inclusion(server.state, HALL).last = { parts, by, at: '2026-01-01 10:20:00' };
}

const place = {
  open,
  other: () => include(server.state, HALL, unitsIn('UPE 180'), { saha: 'out' }),
  remove: () => {
    server.state.projects = server.state.projects.filter(({ id }) => id !== HALL);
  },
  hasOther: erectionIsOut,
};

twoPeople('a group that leaves a head', {
  ...place,
  change: () => press(COATING),
  save: () => pressAll('Übernehmen'),
  fail: how => server.fail('/api/kapsam.php?a=save', how),
  rival: workOnOne,
  hasMine: () => !beams().some(isIn('kap')),
  hasRival: isWorkedOn,
});

twoPeople('the last change, taken back', {
  ...place,
  async open() {
    takeOut(beams(), 'kaplama', 'Jonas Reuter');
    await open();
  },
  change: () => press('Rückgängig machen'),
  save: () => pressAll('Rückgängig machen'),
  fail: how => server.fail('/api/kapsam.php?a=undo', how),
  rival: () => takeOut([...beams(), ...unitsIn('IPE 200')], 'kaplama', 'Selin Aydın'),
  hasMine: () => beams().every(isIn('kap')),
  hasRival: () => !unitsIn('IPE 200').some(isIn('kap')),
  canRepeat: false,
});
