import { screen } from '@testing-library/react-native';
import Material from '@/features/parts/material/Material';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { pause, pressAll } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { unitsOf } from '../../../../standin/steel/figures';
import PartsList from './PartsList';

const HALL = 7;
const SAVE = '/api/kurulum.php?a=bom_save';
const NEXT = 'Speichern und Zeile hinzufügen';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user = 'markus') => openApp(user, `/setupbom?pid=${HALL}`, { setupbom: PartsList, material: Material });
const steel = () => server.state.steel(HALL);
const stored = (no: string) => steel().positions.filter(({ pos_no }) => pos_no === no);

async function enter(no: string, amount = '80') {
  await type('Pos.', no);
  await type('Menge je Stück', amount);
}

test('a line counts as it was typed, and the next one begins like it', async () => {
  await open();
  await press('Von Hand eingeben');
  await choose(/^Abschnitt: /, 'Dach und Wand');
  await enter('Z1', '1.250');
  await retype('Stück', '2');
  const reads = () => server.received.filter(({ path }) => path.endsWith('part=bom_rows')).length;
  const before = reads();
  await press(NEXT);
  await screen.findByText('Gespeicherte Zeilen: 1.');
  expect(stored('Z1')).toMatchObject([{ stage: '2', qty: 2, weight_total_kg: 2500 }]);
  expect(unitsOf(steel()).find(({ record }) => record.pos_no === 'Z1')?.kg).toBe(2500);
  expect(screen.getByLabelText('Pos.')).toHaveDisplayValue('');
  screen.getByRole('button', { name: 'Abschnitt: Dach und Wand' });

  await enter('Z2', 'abc');
  await press(NEXT);
  await screen.findByText('Gültige Zahl eingeben: Z2 › Menge je Stück');
  expect(stored('Z2')).toEqual([]);
  await pressAll('OK');
  await retype('Menge je Stück', '80');
  await retype('Stück', '1,5');
  await press(NEXT);
  await screen.findByText('Nur ganze Stück: Z2');
  await pressAll('OK');
  // Thousands of lines are read again once he rests.
  expect(reads()).toBe(before);
  expect(screen.queryByText('Z1')).toBeNull();
  await pause(200);
  screen.getByText('Z1');
  expect(reads()).toBe(before + 1);
  await pressAll('Schließen', 'Ja');
});

test('of several lines those that lack something stay, with the reason', async () => {
  await open();
  await press('Von Hand eingeben');
  await enter('Z1');
  await press('Zeile hinzufügen');
  await type('Pos.', 'Z2');
  await press('Zeile hinzufügen');
  await press('Speichern');
  await screen.findByText('Gespeicherte Zeilen: 1.');
  screen.getByText('Noch unvollständig: 1.');
  screen.getByText('Bitte die Menge je Stück eingeben.');
  expect(screen.getAllByLabelText('Pos.')).toHaveLength(1);
  expect(screen.getByLabelText('Pos.')).toHaveDisplayValue('Z2');
  await pressAll('Schließen', 'Abbrechen');
  expect(screen.getByLabelText('Pos.')).toHaveDisplayValue('Z2');
  await pressAll('Schließen', 'Ja');
  expect(screen.queryByLabelText('Pos.')).toBeNull();
});

test.each(['lostRequest', 'lostReply'] as const)(
  '%s: pressed again, a line is there once more, not twice',
  async how => {
    await open();
    await press('Von Hand eingeben');
    await enter('Z1');
    await press(NEXT);
    await screen.findByText('Gespeicherte Zeilen: 1.');
    await enter('Z1');
    server.fail(SAVE, how);
    await pressAll(NEXT, 'OK');
    expect(screen.getByLabelText('Pos.')).toHaveDisplayValue('Z1');
    await pressAll(NEXT);
    expect(screen.getByLabelText('Pos.')).toHaveDisplayValue('');
    expect(stored('Z1')).toHaveLength(2);
  },
);

test('what was changed after a lost answer is no second line unasked', async () => {
  await open();
  await press('Von Hand eingeben');
  await enter('Z1');
  server.fail(SAVE, 'lostReply');
  await pressAll(NEXT, 'OK');
  await retype('Menge je Stück', '90');
  await pressAll(NEXT);
  await screen.findByText(/^Gespeichert ist, was hier vorher stand\./);
  expect(stored('Z1')).toHaveLength(1);
  await pressAll(NEXT);
  expect(stored('Z1').map(part => part.weight_unit_kg)).toEqual([80, 90]);
});

test('a new stage and a new part type are there for the next line', async () => {
  await open();
  await press('Von Hand eingeben');
  await choose(/^Abschnitt: /, '+ Neuer Abschnitt');
  await type('Name des neuen Abschnitts', 'Vordach');
  await choose(/^Art: /, '+ Neue Produktart');
  await pressAll('Schließen');
  screen.getByRole('button', { name: 'Art: Profilstahl (kg)' });
  await choose(/^Art: /, '+ Neue Produktart');
  await type('Türkçe *', 'Kapı');
  await press('Hinzufügen');
  await screen.findByRole('button', { name: 'Art: Kapı (Stk.)' });
  await enter('Z1');
  await press(NEXT);
  await screen.findByRole('button', { name: 'Abschnitt: Vordach' });
  expect(steel().stages.filter(({ name }) => name === 'Vordach')).toHaveLength(1);
});

test.each([
  ['who may only read', 'emre', false],
  ['everybody in a completed project', 'markus', true],
])('%s still gets to the whole list', async (_, user, completed) => {
  Object.assign(server.state.projects.find(({ id }) => id === HALL) ?? {}, { completed });
  await open(user);
  await screen.findByText('Nur zur Ansicht.');
  expect(screen.queryByRole('button', { name: 'Von Hand eingeben' })).toBeNull();
  // A second tap within a second would open nothing.
  await pause(60);
  await press('Öffnen');
  await screen.findByText('Listen im Projekt');
});

test('whoever was let into the setup alone types lines, but is offered no import', async () => {
  const fatma = server.state.users.find(({ username }) => username === 'fatma');
  Object.assign(fatma ?? {}, { projects: [HALL], edits: [HALL] });
  await open('fatma');
  await screen.findByRole('button', { name: 'Öffnen' });
  expect(screen.queryByRole('button', { name: 'Stückliste importieren' })).toBeNull();
  screen.getByRole('button', { name: 'Von Hand eingeben' });
});
