import { act, screen } from '@testing-library/react-native';
import { unsaved } from '@/core/leaving';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { loadBase } from '@/steel/base';
import { standinInTest } from '../../../../standin/inTests';
import { HALL, PLAIN } from '../../../../standin/sample/projects';
import { stepsOf } from '../../../../standin/setup/record';
import { saveScope, scopeOf, setProjectScope } from '../../../../standin/setup/scope/scope';
import { templates } from '../../../../standin/setup/scope/templates';
import { scopeStatus } from './model';
import SetupScope from './SetupScope';

const WELDING = 'Gewicht %: Schweißen';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = async (user = 'markus') => {
  await openApp(user, `/setupscope?pid=${HALL}`, { setupscope: SetupScope });
  await screen.findByText('Bereiche');
};
const steps = () => server.state.steel(HALL).steps;
const weight = (key: string) => steps().find(({ step_key }) => step_key === key)?.weight_pct;

test('saving what nobody has changed leaves every weight as it is', () => {
  const before = steps().map(({ step_key, weight_pct, is_active, phase }) => [step_key, weight_pct, is_active, phase]);
  saveScope(server.state, HALL, scopeOf(server.state, HALL));
  expect(steps().map(({ step_key, weight_pct, is_active, phase }) => [step_key, weight_pct, is_active, phase])).toEqual(
    before,
  );
});

test('who only erects buys no material; when the workshop is back, all counts as before', () => {
  const weights = () => steps().map(({ step_key, weight_pct, is_active }) => [step_key, weight_pct, is_active]);
  const before = weights();
  setProjectScope(server.state, HALL, 'site');
  const own = steps().filter(({ is_active, parent_key }) => is_active && !parent_key);
  expect(new Set(own.map(({ phase }) => phase))).toEqual(new Set(['saha']));
  expect(own.reduce((all, { weight_pct }) => all + Number(weight_pct), 0)).toBeCloseTo(100);
  setProjectScope(server.state, HALL, 'full');
  expect(weights()).toEqual(before);
});

test('the steps of a project make a scope that can be saved, also where some have no weight', () => {
  expect(scopeStatus(scopeOf(server.state, PLAIN))).toMatchObject({ shareBad: false, sumBad: false });
});

test('an area that counts in the project needs a step', async () => {
  await open();
  const before = steps();
  await press('Leer beginnen');
  await pressAll('Ja', 'Speichern');
  expect(
    (await screen.findAllByText('Werkstatt: hat einen Anteil, aber keinen Arbeitsschritt.')).length,
  ).toBeGreaterThan(0);
  expect(steps()).toBe(before);
  act(() => {
    for (const { forget } of unsaved.read()) forget?.();
  });
});

test('a new step counts on the board as soon as it is saved', async () => {
  await open();
  await loadBase(HALL);
  await press('Schritt hinzufügen');
  await type('Türkçe *', 'Temizlik');
  expect(screen.getByLabelText('Deutsch *')).toHaveDisplayValue('Reinigung');
  await retype('Gewicht %', '10');
  await press('Hinzufügen');
  await screen.findByText('Die Schritte eines Bereichs ergeben nicht 100. Baustelle: 110 %');
  await press('Speichern');
  await press('OK');
  await retype('Gewicht %: Montage', 'x');
  await press('Speichern');
  await screen.findByText('Gültige Zahl eingeben: Montage');
  await press('OK');
  expect(steps().some(({ name_de }) => name_de === 'Reinigung')).toBe(false);

  await retype('Gewicht %: Montage', '62,7');
  await press('Speichern');
  await pressAll('Speichern');
  await screen.findByText(/^Umfang gespeichert\. Benachrichtigt: \d/);
  expect((await loadBase(HALL)).cols).toContainEqual(
    expect.objectContaining({ name_de: 'Reinigung', weight_pct: 3.3 }),
  );
});

test('a first sub-step under recorded work is saved only after a question', async () => {
  const { marks } = server.state.steel(HALL);
  const recorded = { ...marks };
  Object.assign(marks, { group: {}, pos: {} });
  await open();
  // While the page stands open.
  Object.assign(marks, recorded);
  await press('Bearbeiten: Zusammenbau');
  await press('Unterschritt hinzufügen');
  await press('Speichern');
  await screen.findByText(/^Zusammenbau · Teile mit Einträgen: \d+$/);
  await press('Abbrechen');
  expect(steps().some(({ parent_key }) => parent_key === 'cat')).toBe(false);
  await pressAll('Speichern', 'Speichern', 'Speichern');
  expect(steps().some(({ parent_key }) => parent_key === 'cat')).toBe(true);
});

test('while a project is prepared, its scope is a proposal that somebody takes over', async () => {
  for (const project of server.state.projects) project.phase = 'hazirlik';
  const isDone = () => stepsOf(server.state, HALL).find(({ key }) => key === 'scope')?.done;
  expect(isDone()).toBe(false);
  await open();
  server.fail('/api/kurulum.php?a=steps_save', 'lostReply');
  await press('Diesen Umfang übernehmen');
  await screen.findByText('Umfang gespeichert.');
  expect(screen.queryByRole('button', { name: 'Diesen Umfang übernehmen' })).toBeNull();
  expect(isDone()).toBe(true);
});

test('a template takes the place of the steps; those with records stay, without counting', async () => {
  await open();
  await press('Vorlage');
  await press('Vorlage laden: Kleine Schlosserarbeit');
  await press('Ja');
  await screen.findByText(/^Derzeit: Kleine Schlosserarbeit/);
  server.fail('/api/kurulum.php?a=steps_save', 'lostReply');
  await pressAll('Speichern', 'Speichern', 'OK', 'Speichern', 'Speichern');
  await screen.findByText(/^Umfang gespeichert/);
  const active = steps().filter(({ is_active, parent_key }) => is_active && !parent_key);
  expect(active.map(({ step_key }) => step_key)).toEqual(['sip', 'tes', 'kes', 'kay', 'kal', 'mon']);
  expect(steps()).toContainEqual(expect.objectContaining({ step_key: 'cat', is_active: 0 }));
  expect(scopeOf(server.state, HALL).tpl_name).toBe('Kleine Schlosserarbeit');
});

test('a scope becomes one template, also after a lost answer, and can be deleted again', async () => {
  const kept = () => templates(server.state).filter(({ name }) => name === 'Halle, verzinkt');
  await open();
  await press('Vorlage');
  await type('Name der Vorlage', 'Halle, verzinkt');
  server.fail('/api/kurulum.php?a=tpl_save', 'lostReply');
  await pressAll('Als Vorlage speichern', 'OK', 'Als Vorlage speichern');
  await screen.findByText('Vorlage gespeichert.');
  await screen.findByText('Derzeit: Halle, verzinkt');
  expect(kept()).toHaveLength(1);
  await press('Vorlage');
  await pressAll('Löschen: Halle, verzinkt', 'Abbrechen');
  expect(kept()).toHaveLength(1);
  await pressAll('Löschen: Halle, verzinkt', 'Ja');
  expect(kept()).toEqual([]);
});

test('who may only read, and a completed project', async () => {
  await open('emre');
  expect(screen.queryByRole('button', { name: 'Schritt hinzufügen' })).toBeNull();
  screen.unmount();
  for (const project of server.state.projects) project.completed = true;
  await open();
  expect(screen.queryByRole('button', { name: 'Schritt hinzufügen' })).toBeNull();
});

test('where a colleague has saved another scope, the page says in what it differs', async () => {
  await open();
  await retype(WELDING, '19,03');
  await retype('Gewicht %: Beschichtung', '29,35');
  const scope = scopeOf(server.state, HALL);
  const theirs = scope.steps.map(step => (step.key === 'kay' ? { ...step, w: 29.1 } : step));
  saveScope(server.state, HALL, { ...scope, steps: theirs });
  await pressAll('Speichern', 'Speichern', 'OK');
  await screen.findByText(/Schweißen 29,1 %, Beschichtung 19,4 %$/);
  await press('Meine verwerfen', 'link');
  await press('Meine verwerfen');
  expect(screen.getByLabelText(WELDING)).toHaveDisplayValue('29,1');
});

twoPeople("a project's scope", {
  open,
  async change() {
    await retype(WELDING, '16,5');
    await retype('Gewicht %: Zusammenbau', '31,88');
  },
  save: () => pressAll('Speichern', 'Speichern', 'OK'),
  fail: how => server.fail('/api/kurulum.php?a=steps_save', how),
  rival() {
    const scope = scopeOf(server.state, HALL);
    const weights: Record<string, number> = { kay: 20, cat: 28.38 };
    const theirs = scope.steps.map(step => ({ ...step, w: weights[step.key] ?? step.w }));
    saveScope(server.state, HALL, { ...scope, steps: theirs });
  },
  other: () =>
    Object.assign(server.state.steel(HALL).marks.group, { new: { mrk: { pct: 50, done_at: null, hist: [] } } }),
  remove: () => {
    server.state.projects = server.state.projects.filter(({ id }) => id !== HALL);
  },
  hasMine: () => weight('kay') === 10.23,
  hasRival: () => weight('kay') === 12.4,
  hasOther: () => 'new' in server.state.steel(HALL).marks.group,
});
