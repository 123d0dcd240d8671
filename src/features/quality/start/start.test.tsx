import { screen, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../../standin/inTests';
import { audits, inspections } from '../../../../standin/quality/inspections';
import { HALL } from '../../../../standin/sample/projects';
import Inspections from '../list/Inspections';
import { withTargets } from './assignment';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, more = '') => openApp(user, `/inspections${more}`, { inspections: Inspections });

test('a part is inspected once at the stage that the user chose, however the connection breaks', async () => {
  await open('petra', `?pid=${HALL}`);
  const before = inspections(server.state, HALL).length;
  server.fail('/api/qual.php?a=itp', 'lostRequest');
  await press('Teil prüfen');
  await screen.findByRole('button', { name: 'Erneut versuchen' });
  expect(screen.getByRole('button', { name: 'Starten' })).toBeDisabled();
  await press('Erneut versuchen');
  await press(/^Prüfschritt: /);
  await press('Schweißnahtprüfung (VT, MT) · Haltepunkt', 'radio');
  await press('Starten');
  await screen.findByText('Kein Teil gefunden.');
  await type('Teil', 'st 9');
  await press(/^ST-9/);
  server.fail('/api/inspections.php?a=self_create', 'lostReply');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Starten' })).toBeEnabled());
  await press('Starten');
  await screen.findByText(/^Keine Verbindung/);
  await press('Starten');
  await screen.findByText(/^D-\d+ · ST-9$/);
  const added = inspections(server.state, HALL).slice(before);
  expect(added.map(({ stage_key }) => stage_key)).toEqual(['weld']);
});

test('a safety officer, who has no inspections in his menu of the project, starts one for a part', async () => {
  await open('ayse', `?pid=${HALL}`);
  await press('Teil prüfen');
  await press(/^Prüfschritt: /);
  await screen.findByRole('radio', { name: /^Schweißnahtprüfung/ });
});

test('a sampled part is inspected as such', async () => {
  const checks = inspections(server.state, HALL);
  checks.splice(0);
  await open('ingrid', `?pid=${HALL}&iq=smp`);
  await press('Prüfen');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Starten' })).toBeEnabled());
  await press('Starten');
  await screen.findByText(/^D-\d+ · DB-1-1$/);
  expect(checks).toMatchObject([{ sample: true, stage_key: 'size' }]);
});

test('an audit goes through the list of its area, as the user has changed it', async () => {
  await open('ingrid');
  await press('Prüfung starten');
  await press(/^Art: /);
  await press('Qualitätsprüfung', 'radio');
  await press(/^Bereich: /);
  await press('Baustelle', 'radio');
  await type('Checkliste · ein Punkt je Zeile', '\nFluchtwege frei');
  await press('Schließen');
  await press('Abbrechen');
  await press('Starten');
  await screen.findByText(/^D-\d+ · Qualitätsprüfung · Baustelle$/);
  const items = audits(server.state).at(-1)?.checklist ?? [];
  expect([items[0]?.text_de, items.at(-1)?.text]).toEqual(['Achse und Höhe richtig', 'Fluchtwege frei']);
});

test('an audit whose answer was lost is not the one of the next day', async () => {
  await open('ingrid');
  const start = async () => {
    await press('Prüfung starten');
    await press('Starten');
  };
  server.fail('/api/inspections.php?a=self_create', 'lostReply');
  await start();
  await screen.findByText(/^Keine Verbindung/);
  await press('Schließen');
  const first = audits(server.state).at(-1);
  Object.assign(first ?? {}, { status: 'passed' });
  await start();
  await screen.findByText(/^D-\d+ · .* · Werkstatt$/);
  expect(audits(server.state).at(-1)).toMatchObject({ status: 'open', id: Number(first?.id) + 1 });
});

test('groups are assigned together; after a lost answer the user is asked first', async () => {
  await open('markus', `?pid=${HALL}`);
  const before = inspections(server.state, HALL).length;
  await press('Prüfung zuweisen');
  await press('Alle Gruppen');
  await press('ST-1: Entfernen');
  await press(/^Prüfschritt: /);
  await press(/^Lotrechte Lage/, 'radio');
  expect(screen.getByRole('button', { name: 'Bereich: Baustelle' })).toBeTruthy();
  expect(screen.getByDisplayValue(/^Abweichung vom Lot \[≤ 8 mm\]/)).toBeTruthy();
  server.fail('/api/inspections.php?a=assign', 'lostReply');
  await press('Prüfung zuweisen');
  await screen.findByText(/^Keine Verbindung/);
  const stored = inspections(server.state, HALL).length;
  const parts = inspections(server.state, HALL).slice(before);
  expect(parts.map(({ target_label }) => target_label)).toEqual(expect.arrayContaining(['ST-2', 'ST-3']));
  expect(parts.map(({ target_label }) => target_label)).not.toContain('ST-1');
  // What he has changed since is not dropped with his "no".
  await type('Anweisung', 'Lot');
  await press('Prüfung zuweisen');
  await screen.findByText(/^Die Verbindung brach ab, aber zugewiesen ist schon: D-/);
  await press('Abbrechen');
  expect(await screen.findByLabelText('Anweisung')).toHaveDisplayValue('Lot');
  await retype('Anweisung', '');
  await press('Prüfung zuweisen');
  await screen.findByText(/^Die Verbindung brach ab, aber zugewiesen ist schon: D-/);
  await press('Abbrechen');
  await waitFor(() => expect(screen.queryByText('Anweisung')).toBeNull());
  expect(inspections(server.state, HALL)).toHaveLength(stored);
});

test('an inspection of a place that waits opens again with it', async () => {
  await open('markus', `?pid=${HALL}`);
  await press('Prüfung zuweisen');
  await press('Bereich');
  await type('Ort', 'Halle Nord');
  server.fail('/api/inspections.php?a=assign', 'lostRequest');
  await press('Prüfung zuweisen');
  await screen.findByText(/^Keine Verbindung/);
  await press('Schließen');
  await press('Später senden');
  await press('Ansehen');
  await press('Seite öffnen');
  expect(await screen.findByLabelText('Ort')).toHaveDisplayValue('Halle Nord');
});

test('a group and a position with the same number are two parts', () => {
  const group = { kind: 'group', id: '17', label: 'ST-1' } as const;
  const position = { kind: 'pos', id: '17', label: '1004' } as const;
  expect(withTargets([position], [group, position])).toEqual([position, group]);
});
