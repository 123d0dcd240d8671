import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { today, weekKey } from '@/core/dates';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { weekOfProject } from '../../../../standin/dashboard/thisWeek';
import { standinInTest } from '../../../../standin/inTests';
import { requirements } from '../../../../standin/people/requirements';
import { HALL, PLAIN } from '../../../../standin/sample/projects';
import { planHeads } from '../../../../standin/setup/checklist/manpower';
import { answersOf } from '../../../../standin/setup/checklist/questions';
import Checklist from './Checklist';
import ToSetup from './ToSetup';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

async function open(step: string, user = 'markus', pid = HALL) {
  await openApp(user, `/setuplegacy?pid=${pid}&step=${step}`, { setuplegacy: Checklist });
  await press('Öffnen');
}

const sent = (action: string) => server.received.filter(({ path }) => path.includes(`a=${action}&`));
const asked = (code: string, area = 'site', pid = HALL) =>
  requirements(server.state, pid).find(each => each.cert_code === code && each.area === area);
const removeProject = () => {
  server.state.projects = server.state.projects.filter(({ id }) => id !== HALL);
};

test('the address from before leads to the steps of the same project', async () => {
  const app = await openApp('markus', `/setup?pid=${HALL}`, { setup: ToSetup });
  await waitFor(() => expect(app.getPathnameWithParams()).toBe(`/projectsetup?pid=${HALL}`));
});

test('the answers say which certificates a new project asks for', async () => {
  await open('questions', 'selin', PLAIN);
  fireEvent.changeText(await screen.findByLabelText('Werden Ersthelfer gebraucht? · Personen'), '3');
  await press('Speichern');
  await screen.findByText('4 × Ja');
  expect(screen.getByText('Gespeichert.')).toBeVisible();
  expect(screen.queryByRole('button', { name: 'Nicht nötig' })).toBeNull();
  expect(asked('first_aid', 'site', PLAIN)).toMatchObject({ scope: 'min', min: 3 });
  expect(asked('height', 'site', PLAIN)).toMatchObject({ scope: 'all' });
  expect(asked('slinger', 'site', PLAIN)).toBeUndefined();
});

test('a step is skipped after a question about what is typed', async () => {
  await open('questions', 'selin', PLAIN);
  await press('Nein');
  await press('Nicht nötig');
  await press('Abbrechen');
  expect(sent('mark')).toEqual([]);
  await press('Nicht nötig');
  await press('Ja');
  await screen.findByText('Erledigt');
  expect(answersOf(server.state, PLAIN)).toEqual({});
});

const answers = () => answersOf(server.state, HALL);

twoPeople('the answers on certificates', {
  open: () => open('questions'),
  // To the last question.
  change: () => press('Nein'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/setup.php?a=save_answers', how),
  rival: () => Object.assign(answers(), { first_aid: { on: true, n: 5 } }),
  other: () => Object.assign(answers(), { forklift: { on: true, n: 1 } }),
  remove: removeProject,
  hasMine: () => answers().first_aid?.on === false,
  hasRival: () => answers().first_aid?.n === 5,
  hasOther: () => answers().forklift?.on === true,
});

test('a further certificate is asked for once, and taken back', async () => {
  await open('certs');
  await press(/^Art des Nachweises/);
  await press('Staplerschein', 'radio');
  await retype('Personen', '2');
  server.fail('/api/setup.php?a=req_add', 'lostReply');
  await press('Hinzufügen');
  await screen.findByText(/Baustelle · Mindestens 2 brauchen ihn · von Hand ergänzt/);
  expect(asked('forklift')).toMatchObject({ min: 2, source: 'manual' });

  // A colleague wants more of them.
  Object.assign(asked('forklift') ?? {}, { min: 4 });
  await press('Löschen: Staplerschein');
  await press('OK');
  expect(asked('forklift')).toMatchObject({ min: 4 });
  await press('Löschen: Staplerschein');
  expect(asked('forklift')).toBeUndefined();
  expect(sent('req_add')).toHaveLength(1);
});

const steel = () => server.state.steel(HALL);
const heads = (area: string, week = '2030-10') =>
  steel().manpower.find(each => each.area === area && each.week === week)?.planned;

function planTwoWeeks() {
  steel().dates = { plan: ['2030-03-04', '2030-03-15'] };
  steel().manpower = [{ area: 'site', week: '2030-10', planned: 3 }];
}

test('the heads of all weeks are filled at once, and what was saved of them shows though the rest failed', async () => {
  planTwoWeeks();
  await open('manpower');
  await retype('Alle Wochen · Werkstatt', '6');
  await retype('KW 11 · Baustelle', '5');
  const { fetch } = globalThis;
  globalThis.fetch = async (address, init) => {
    if (String(init?.body).includes('"site"')) server.fail('/api/setup.php?a=save_manpower', 'lostRequest');
    return fetch(address, init);
  };
  await press('Speichern');
  await screen.findByText('1 Änderung');
  expect([heads('shop'), heads('shop', '2030-11'), heads('site', '2030-11')]).toEqual([6, 6, undefined]);
  globalThis.fetch = fetch;
  await press('Speichern');
  await screen.findByText('Werkstatt max 6 · Baustelle max 5');
  expect(sent('save_manpower')).toHaveLength(3);
});

test('the people planned for this week stand on the dashboard', () => {
  planHeads(steel(), 'shop', { [weekKey(today())]: 9 });
  expect(weekOfProject(server.state, HALL).crew?.shop).toMatchObject({ plan_src: 'setup', plan: 9 });
});

test('who runs the site plans its people alone', async () => {
  planTwoWeeks();
  await open('manpower', 'emre');
  expect(await screen.findByLabelText('KW 10 · Baustelle')).toBeEnabled();
  expect(screen.getByLabelText('KW 10 · Werkstatt')).toBeDisabled();
  expect(screen.queryByLabelText('Alle Wochen · Werkstatt')).toBeNull();
  expect(screen.queryByText('Das ändert nur der Projektleiter.')).toBeNull();
});

twoPeople('the heads of a week', {
  open() {
    planTwoWeeks();
    return open('manpower');
  },
  change: () => retype('KW 10 · Baustelle', '4'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/setup.php?a=save_manpower', how),
  rival: () => Object.assign(steel().manpower[0] ?? {}, { planned: 9 }),
  other: () => steel().manpower.push({ area: 'site', week: '2030-11', planned: 7 }),
  remove: removeProject,
  hasMine: () => heads('site') === 4,
  hasRival: () => heads('site') === 9,
  hasOther: () => heads('site', '2030-11') === 7,
});
