import { act, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { loadWebDict, wt } from '@/core/server/webDict';
import { session } from '@/core/session/session';
import { setLang } from '@/core/texts';
import { loadBase } from '@/steel/base';
import { DialogHost } from '@/ui/DialogHost';
import { standinInTest } from '../../../../standin/inTests';
import { StepsEditor } from './StepsEditor';

const HALL = 7;
const SAVE = '/api/steps.php?a=save';

let server: ReturnType<typeof standinInTest>;
/** Gives something back, as an assignment does. */
const onDirty = jest.fn((isDirty: boolean) => isDirty);
const onSaved = jest.fn();

beforeEach(async () => {
  setLang('de');
  server = standinInTest();
  await server.signIn('markus');
  await loadWebDict(['steps.', 'common.']);
  jest.clearAllMocks();
});

const open = () =>
  render(
    <>
      <StepsEditor pid={HALL} T={wt} onDirty={onDirty} onSaved={onSaved} />
      <DialogHost />
    </>,
  );

const press = (name: string, i = 0) => userEvent.press(screen.getAllByRole('button', { name })[i] as ReactTestInstance);

async function retype(name: string, text: string) {
  const field = await screen.findByLabelText(name);
  await userEvent.clear(field);
  await userEvent.paste(field, text);
}

const stored = () => server.state.steel(HALL).steps;

test('what is made of the steps reaches the server, and the production screens with it', async () => {
  await loadBase(HALL);
  open();
  await retype('DE: Schweißen', 'Schweißen nach Plan');
  await retype('Anteil %: Zuschnitt und Bohren', '12,5x');
  expect(screen.getByText('Summe: 100,5 % · sollte 100 ergeben')).toBeVisible();
  const coating = 1;
  await press('Schritt hinzufügen', coating);
  await press('Unterschritt hinzufügen', 8);
  expect(screen.getByText('Unterschritte: 0 %')).toBeVisible();
  expect(onDirty).toHaveBeenLastCalledWith(true);

  const before = stored().map(step => step.step_key);
  await press('Speichern');
  expect(await screen.findByText('Arbeitsschritte gespeichert.')).toBeVisible();
  expect(screen.queryByText('Nicht gespeicherte Änderungen')).toBeNull();
  expect(onDirty).toHaveBeenLastCalledWith(false);
  expect(onSaved).toHaveBeenCalledTimes(1);

  const [top, sub] = stored().filter(step => !before.includes(step.step_key));
  expect(top).toMatchObject({ parent_key: null, phase: 'kaplama', name_de: 'Neuer Schritt', name_tr: '' });
  expect(sub).toMatchObject({ parent_key: top?.step_key, color: top?.color });
  expect(stored().slice(0, 2)).toMatchObject([{ phase: 'satinalma' }, { phase: 'satinalma' }]);
  expect((await loadBase(HALL)).cols).toContainEqual(expect.objectContaining({ weight_pct: 12.5 }));
});

test('a step whose sub-steps are in use stays, without them counting', async () => {
  open();
  await screen.findByLabelText('DE: Zuschnitt und Bohren');
  await press('Schritt löschen', 1);
  expect(screen.getByText(/^Zum Schritt gibt es Einträge \(\d+\): nicht gelöscht/)).toBeVisible();
  expect(screen.getByText('Summe: 88 % · sollte 100 ergeben')).toBeVisible();
  await press('Verwerfen');
  expect(screen.getByText('Summe: 100 % · sollte 100 ergeben')).toBeVisible();
  expect(onDirty).toHaveBeenLastCalledWith(false);
});

test('the first sub-step of a step in use takes over its progress only after a question', async () => {
  open();
  await screen.findByLabelText('DE: Schweißen');
  const steps = () => screen.queryAllByLabelText('DE: Neuer Schritt').length;
  const assembly = 2;
  await press('Unterschritt hinzufügen', assembly);
  await screen.findByText(/^Danach zählen nur noch die Unterschritte; \d+ Einträge/);
  await press('Abbrechen');
  expect(steps()).toBe(0);
  await press('Unterschritt hinzufügen', assembly);
  await press('Ja');
  await press('Unterschritt hinzufügen', assembly);
  expect(steps()).toBe(2);
});

test('what was typed is still there after a new sign-in', async () => {
  const user = session.read();
  open();
  await retype('DE: Schweißen', 'Heften');
  act(() => session.write({ ...user, me: null }));
  screen.unmount();
  session.write(user);
  open();
  await screen.findByDisplayValue('Heften');
  await press('Verwerfen');
  screen.getByDisplayValue('Schweißen');
});

test('a failed save loses nothing', async () => {
  open();
  await retype('DE: Schweißen', 'Schweißnähte');
  server.fail(SAVE, 'broken');
  await press('Speichern');
  expect(await screen.findByText('Vorgang nicht abgeschlossen')).toBeVisible();
  await press('OK');
  await press('Speichern');
  await waitFor(() => expect(stored()).toContainEqual(expect.objectContaining({ name_de: 'Schweißnähte' })));
});

test('another scope asks for what would be lost, and for what is in use', async () => {
  open();
  await retype('DE: Schweißen', 'Schweißnähte');
  await press('Werkstatt');
  expect(await screen.findByText('Nicht gespeicherte Änderungen — Verwerfen?')).toBeVisible();
  await press('Abbrechen');
  expect(screen.getByDisplayValue('Schweißnähte')).toBeVisible();

  await press('Werkstatt');
  await press('Ja');
  expect(await screen.findByText(/^Schritte außerhalb des Umfangs haben schon Einträge \(\d+\)/)).toBeVisible();
  await press('Abbrechen');
  expect(server.state.steel(HALL).scope).toBe('full');
  expect(screen.getByDisplayValue('Schweißnähte')).toBeVisible();

  await press('Verwerfen');
  server.fail('/api/steps.php?a=scope', 'broken');
  await press('Werkstatt');
  expect(await screen.findByText(/^Serverfehler/)).toBeVisible();
  await press('Werkstatt');
  await userEvent.press(await screen.findByRole('button', { name: 'Ja' }));
  expect(await screen.findByText('Gespeichert.')).toBeVisible();
  expect(server.state.steel(HALL).scope).toBe('shop');
  expect(onSaved).toHaveBeenLastCalledWith(expect.objectContaining({ scope: 'shop' }));
});

test('who may not change the steps reads them', async () => {
  await server.signIn('ingrid');
  const steel = server.state.steel(HALL);
  steel.steps = steel.steps.filter(step => step.phase !== 'saha');
  open();
  expect(await screen.findByText('Arbeitsschritte ändert nur der Projektleiter.')).toBeVisible();
  expect(screen.getByLabelText('DE: Schweißen').props.editable).toBe(false);
  expect(screen.queryByRole('button', { name: 'Schritt löschen' })).toBeNull();
  expect([screen.queryByText('Montage'), screen.queryByText('—')]).not.toContain(null);

  screen.unmount();
  steel.scope = 'shop';
  open();
  await screen.findByLabelText('DE: Schweißen');
  expect(screen.queryByText('Montage')).toBeNull();
});

test('without steps to edit there is only the reason', async () => {
  server.fail('/api/steps.php', 'broken');
  open();
  expect(await screen.findByText(/^Serverfehler/)).toBeVisible();
  screen.unmount();
  for (const project of server.state.projects) project.type = 'trade';
  open();
  expect(await screen.findByText('Arbeitsschritte gibt es nur in Stahlbauprojekten.')).toBeVisible();
  expect(screen.queryByText('Projektumfang')).toBeNull();
});

test('a double tap removes one step', async () => {
  open();
  await screen.findByLabelText('DE: Kennzeichnung');
  // A test may take longer over two taps than a finger does.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now());
  await press('Schritt löschen');
  await press('Schritt löschen');
  clock.mockRestore();
  expect(screen.queryByLabelText('DE: Kennzeichnung')).toBeNull();
  expect(screen.getByText('Summe: 100 % · sollte 100 ergeben')).toBeVisible();
});
