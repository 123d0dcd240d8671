import { fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import type { ReactTestInstance } from 'react-test-renderer';
import { Button } from '@/kit/Button';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { loadBase } from '@/steel/base';
import { standinInTest } from '../../../standin/inTests';
import { StepsSheet } from './StepsSheet';

const HALL = 7;
const SAVE = '/api/steps.php?a=save';

let server: ReturnType<typeof standinInTest>;
const onSaved = jest.fn();

beforeEach(() => {
  server = standinInTest('de');
  jest.clearAllMocks();
});

function Host() {
  const [isOpen, setOpen] = useState(true);
  return isOpen ? (
    <StepsSheet pid={HALL} onSaved={onSaved} onClose={() => setOpen(false)} />
  ) : (
    <Button title="Wieder öffnen" onPress={() => setOpen(true)} />
  );
}

const open = (user = 'markus') => openApp(user, `/projectsetup?pid=${HALL}`, { projectsetup: Host });

/** One of several buttons of that name. */
const pressAt = (place: number, name: string) =>
  userEvent.press(screen.getAllByRole('button', { name })[place] as ReactTestInstance);

const retype = async (name: string, text: string) => fireEvent.changeText(await screen.findByLabelText(name), text);

/** A running project asks before its weights change. */
const save = () => pressAll('Speichern', 'Speichern');

const stored = () => server.state.steel(HALL).steps;

test('what is made of the steps reaches the server, and the production screens with it', async () => {
  await loadBase(HALL).catch(() => {});
  await open();
  await retype('DE: Schweißen', 'Schweißen nach Plan');
  await retype('Anteil %: Zuschnitt und Bohren', '12,5x');
  expect(screen.getByText('Summe: 100,5 % · sollte 100 ergeben')).toBeVisible();
  const coating = 1;
  await pressAt(coating, 'Schritt hinzufügen');
  await pressAt(8, 'Unterschritt hinzufügen');
  expect(screen.getByText('Unterschritte: 0 %')).toBeVisible();

  const before = stored().map(step => step.step_key);
  server.fail(SAVE, 'lostReply');
  await save();
  await press('OK');
  await save();
  expect(await screen.findByText('Arbeitsschritte gespeichert.')).toBeVisible();
  expect(screen.queryByText('Nicht gespeicherte Änderungen')).toBeNull();
  expect(onSaved).toHaveBeenCalledTimes(1);

  const added = stored().filter(step => !before.includes(step.step_key));
  expect(added).toHaveLength(2);
  const [top, sub] = added;
  expect(top).toMatchObject({ parent_key: null, phase: 'kaplama', name_de: 'Neuer Schritt', name_tr: '' });
  expect(sub).toMatchObject({ parent_key: top?.step_key, color: top?.color });
  expect(stored().slice(0, 2)).toMatchObject([{ phase: 'satinalma' }, { phase: 'satinalma' }]);
  expect((await loadBase(HALL)).cols).toContainEqual(expect.objectContaining({ weight_pct: 12.5 }));
});

test('a step whose sub-steps are in use stays, without them counting', async () => {
  await open();
  await screen.findByLabelText('DE: Zuschnitt und Bohren');
  await pressAt(1, 'Schritt löschen');
  expect(screen.getByText(/^Zum Schritt gibt es Einträge \(\d+\): nicht gelöscht/)).toBeVisible();
  expect(screen.getByText('Summe: 88 % · sollte 100 ergeben')).toBeVisible();
  await press('Verwerfen');
  expect(screen.getByText('Summe: 100 % · sollte 100 ergeben')).toBeVisible();
});

test('the first sub-step of a step in use takes over its progress only after a question', async () => {
  await open();
  await screen.findByLabelText('DE: Schweißen');
  const steps = () => screen.queryAllByLabelText('DE: Neuer Schritt').length;
  const assembly = 2;
  await pressAt(assembly, 'Unterschritt hinzufügen');
  await screen.findByText(/^Danach zählen nur noch die Unterschritte; \d+ Einträge/);
  await press('Abbrechen');
  expect(steps()).toBe(0);
  await pressAt(assembly, 'Unterschritt hinzufügen');
  await press('Ja');
  await pressAt(assembly, 'Unterschritt hinzufügen');
  expect(steps()).toBe(2);
});

test('the sheet closes over changes only after a question, and then they are gone', async () => {
  await open();
  await retype('DE: Schweißen', 'Heften');
  await pressAll('Schließen');
  await screen.findByText('Nicht gespeicherte Änderungen — Verwerfen?');
  await press('Abbrechen');
  screen.getByDisplayValue('Heften');
  await pressAll('Schließen', 'Ja');
  await press('Wieder öffnen');
  await screen.findByDisplayValue('Schweißen');
});

test('another scope asks for what would be lost, and for what is in use; back again, all is as before', async () => {
  const passive = () => stored().flatMap(step => (step.is_active ? [] : step.step_key));
  const before = passive();
  await open();
  await retype('DE: Schweißen', 'Schweißnähte');
  await press('Werkstatt');
  expect(await screen.findByText('Nicht gespeicherte Änderungen — Verwerfen?')).toBeVisible();
  await press('Abbrechen');
  await press('Werkstatt');
  await press('Ja');
  await press('Speichern');
  expect(await screen.findByText(/^Schritte außerhalb des Umfangs haben schon Einträge \(\d+\)/)).toBeVisible();
  await press('Abbrechen');
  expect(server.state.steel(HALL).scope).toBe('full');
  expect(screen.getByDisplayValue('Schweißnähte')).toBeVisible();

  await press('Verwerfen');
  server.fail('/api/steps.php?a=scope', 'broken');
  await press('Werkstatt');
  await press('Speichern');
  expect(await screen.findByText(/^Serverfehler/)).toBeVisible();
  await press('Werkstatt');
  await press('Speichern');
  await press('Ja');
  expect(await screen.findByText('Gespeichert.')).toBeVisible();
  expect(server.state.steel(HALL).scope).toBe('shop');
  expect(onSaved).toHaveBeenLastCalledWith(expect.objectContaining({ scope: 'shop' }));
  expect(screen.getByText('Summe: 100 % · sollte 100 ergeben')).toBeVisible();

  await press('Komplett');
  await press('Speichern');
  await waitFor(() => expect(passive()).toEqual(before));
});

test('an area that counts in the project keeps a step', async () => {
  for (const step of stored()) if (step.phase === 'saha') step.is_active = step.step_key === 'mon' ? 1 : 0;
  const [last] = stored().filter(step => step.phase === 'saha' && step.is_active);
  await open();
  await screen.findByLabelText('DE: Schweißen');
  const boxes = screen.getAllByRole('checkbox', { name: 'Aktiv', checked: true });
  await userEvent.press(boxes.at(-1) as ReactTestInstance);
  await save();
  await screen.findByText('Ein Bereich hat einen Anteil, aber keinen Schritt.');
  expect(stored().find(step => step.step_key === last?.step_key)?.is_active).toBe(1);
});

test('who may not change the steps reads them; without steps to edit there is only the reason', async () => {
  const steel = server.state.steel(HALL);
  steel.steps = steel.steps.filter(step => step.phase !== 'saha');
  await open('ingrid');
  expect(await screen.findByText('Arbeitsschritte ändert nur der Projektleiter.')).toBeVisible();
  expect(screen.getByLabelText('DE: Schweißen').props.editable).toBe(false);
  expect(screen.queryByRole('button', { name: 'Schritt löschen' })).toBeNull();
  expect([screen.queryByText('Montage'), screen.queryByText('—')]).not.toContain(null);

  screen.unmount();
  steel.scope = 'shop';
  await open('ingrid');
  await screen.findByLabelText('DE: Schweißen');
  expect(screen.queryByText('Montage')).toBeNull();

  screen.unmount();
  for (const project of server.state.projects) project.type = 'trade';
  await open('ingrid');
  expect(await screen.findByText('Arbeitsschritte gibt es nur in Stahlbauprojekten.')).toBeVisible();
  expect(screen.queryByText('Projektumfang')).toBeNull();
});

test('a double tap removes one step', async () => {
  await open();
  await screen.findByLabelText('DE: Kennzeichnung');
  // A test may take longer over two taps than a finger does.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now());
  await pressAt(0, 'Schritt löschen');
  await pressAt(0, 'Schritt löschen');
  clock.mockRestore();
  expect(screen.queryByLabelText('DE: Kennzeichnung')).toBeNull();
  expect(screen.getByText('Summe: 100 % · sollte 100 ergeben')).toBeVisible();
});

const named = (name: string) => stored().some(({ name_de }) => name_de === name);

twoPeople('the work steps of a project', {
  async open() {
    await open();
    await screen.findByLabelText('DE: Schweißen');
  },
  change: () => retype('DE: Schweißen', 'Heften'),
  // Names alone recount nothing: there is no question.
  save: () => pressAll('Speichern', 'OK'),
  fail: how => server.fail(SAVE, how),
  rival: () => Object.assign(stored().find(({ step_key }) => step_key === 'kay') ?? {}, { name_de: 'Nähte' }),
  other: () => Object.assign(server.state.steel(HALL), { kg_weighted: false }),
  remove: () => {
    server.state.projects = server.state.projects.filter(({ id }) => id !== HALL);
  },
  hasMine: () => named('Heften'),
  hasRival: () => named('Nähte'),
  hasOther: () => !server.state.steel(HALL).kg_weighted,
});
