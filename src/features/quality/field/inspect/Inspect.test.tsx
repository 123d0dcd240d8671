import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { AppState } from 'react-native';
import { addDays, today } from '@/core/dates';
import { flush } from '@/core/offline/queue';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { standinInTest } from '../../../../../standin/inTests';
import { audits, inspections } from '../../../../../standin/quality/inspections';
import { HALL } from '../../../../../standin/sample/projects';
import Inspect from './Inspect';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { phone } = jest.requireMock<typeof import('@/platform/__mocks__/images')>('@/platform/images');

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
});

/** An open inspection of Petra's: of a column that was out of plumb, or of a place. */
const column = () => inspections(server.state, HALL).find(each => each.target_label === 'ST-8' && isOpen(each));
const place = () => audits(server.state).find(each => each.assigned_to === 4 && isOpen(each));
const isOpen = ({ status }: { status: string }) => status === 'open';

const open = (id = 0) => openApp('petra', `/inspect?id=${id}`, { inspect: Inspect });

/** The last is the one in front. */
async function press(name: string | RegExp, from = -1) {
  const all = await screen.findAllByRole('button', { name });
  await userEvent.press(all.at(from) as (typeof all)[0]);
}
const fill = async (label: string, text: string) => userEvent.type(await screen.findByLabelText(label), text);
const isChosen = (name: string) => screen.getAllByRole('button', { name }).at(-1)?.props.accessibilityState.selected;
const results = () => server.received.filter(({ path }) => path.includes('a=result'));

/** A new picture for the phone's library. */
function take(uri: string) {
  disk.set(`${uri}.jpg`, Buffer.from(uri));
  phone.picks = [{ uri, width: 400, height: 300 }];
}

test('a column fails by what was measured, and the latest of two results without signal is the one that counts', async () => {
  const check = column();
  const app = await open(check?.id);
  await press('Restliche 2 Punkte als OK markieren');
  expect(isChosen('Bestanden')).toBe(true);
  await fill('Messwert', '9,5,');
  await press('Prüfung speichern');
  await screen.findByText('Gültige Zahl eingeben: Abweichung vom Lot');
  await userEvent.clear(screen.getByLabelText('Messwert'));
  await fill('Messwert', '9,5');
  expect(isChosen('Nicht bestanden')).toBe(true);
  await press('Prüfung speichern');
  await screen.findByText('Fehlerart fehlt — bitte wählen.');
  await press('Maß');

  act(() => router.back());
  await screen.findByText('Änderungen noch nicht gespeichert.');
  await press('Abbrechen');
  server.isOffline = true;
  await press('Prüfung speichern');
  await screen.findByText('Ergebnis in Warteschlange');
  await press('OK');
  await waitFor(() => expect(app.getPathname()).toBe('/'));

  act(() => router.push(`/inspect?id=${check?.id}`));
  expect(await screen.findByLabelText('Messwert')).toHaveDisplayValue('9,5');
  await fill('Befund / Notiz', 'Stütze neigt sich zum Tor');
  await press('Prüfung speichern');
  await press('OK');
  server.isOffline = false;
  server.fail('/api/inspections.php?a=result', 'lostReply');
  await act(flush);
  await act(flush);
  expect(results()).toHaveLength(2);
  expect(check).toMatchObject({
    status: 'failed',
    failure_type: 'dimension',
    result_note: 'Stütze neigt sich zum Tor',
    checklist: [{ ok: false, value: 9.5 }, { ok: true }, { ok: true }],
  });
});

test('a value typed key by key fails nothing on its way to the right one', async () => {
  const check = column();
  Object.assign(check?.checklist[0] ?? {}, { min: 160, max: 480 });
  await open(check?.id);
  await fill('Messwert', '2');
  expect(isChosen('Nicht bestanden')).toBe(true);
  await fill('Messwert', '00');
  expect([isChosen('Nicht bestanden'), isChosen('Bestanden')]).toEqual([false, false]);
  await press(/^Restliche/);
  await press('Prüfung speichern');
  await screen.findByText('Prüfung bestanden.');
  await press('OK');
  expect(check).toMatchObject({ status: 'passed', checklist: [{ ok: true, value: 200 }, { ok: true }, { ok: true }] });
});

test('on a screen left open overnight, yesterday is the day before this morning', async () => {
  const check = column();
  await open(check?.id);
  await press(/^Restliche/);
  nextMorning();
  act(() => {
    for (const [, onChange] of jest.mocked(AppState.addEventListener).mock.calls) onChange('active');
  });
  await press('Gestern');
  await press('Prüfung speichern');
  await screen.findByText('Prüfung bestanden.');
  await press('OK');
  expect(check?.done_at?.slice(0, 10)).toBe(addDays(today(), -1));
});

test('photos stay with their item, whether the connection breaks before or after the server has them', async () => {
  const check = place();
  await open(check?.id);
  await press('Nicht OK', 2);
  take('bolt');
  await press('Aus Galerie', 0);
  await waitFor(() => expect(check?.checklist[2]?.photos).toHaveLength(1));

  take('plate');
  server.fail('/api/inspections.php?a=upload', 'lostReply');
  await press('Aus Galerie', 0);
  await screen.findByText('Foto in Warteschlange');
  await press('OK');
  server.isOffline = true;
  take('gate');
  await press('Aus Galerie');
  await press('OK');
  await screen.findByText('1 Foto wartet — wird bei Verbindung hochgeladen');
  await press('Prüfung speichern');
  await press('OK');

  server.isOffline = false;
  server.fail('/api/inspections.php?a=result', 'lostRequest');
  await act(flush);
  await act(flush);
  expect(check?.status).toBe('failed');
  expect(check?.checklist[2]).toMatchObject({ ok: false, to: 'ncr' });
  expect(check?.checklist[2]?.photos).toHaveLength(2);
  expect(check?.photos).toHaveLength(3);
});

test('a refused result keeps what was entered; once it is stored, the inspection can only be read', async () => {
  const check = column();
  const app = await open(check?.id);
  await fill('Messwert', '8');
  await press(/^Restliche/);
  await fill('Befund / Notiz', 'Im Lot');
  server.fail('/api/inspections.php?a=result', 'broken');
  await press('Prüfung speichern');
  await screen.findByText(/^Serverfehler/);
  await press('Prüfung speichern');
  await screen.findByText('Prüfung bestanden.');
  await press('OK');
  await waitFor(() => expect(app.getPathname()).toBe('/'));
  act(() => router.push(`/inspect?id=${check?.id}`));
  await screen.findByText('Abgeschlossen: bestanden · Petra Schönfelder');
  screen.getByText('Im Lot');
  expect(screen.queryByRole('button', { name: 'Prüfung speichern' })).toBeNull();
});

test('what was entered while a colleague closed the inspection can still be read', async () => {
  const check = column();
  await open(check?.id);
  await fill('Messwert', '9,5');
  await press('Maß');
  await fill('Befund / Notiz', 'Neigt sich zum Tor');
  Object.assign(check ?? {}, { status: 'passed', done_by: 'Ingrid Löwenstein' });
  await press('Prüfung speichern');
  await screen.findByText('Abgeschlossen: bestanden · Ingrid Löwenstein');
  screen.getByText('Diese Prüfung ist schon abgeschlossen.');
  screen.getByText(/nicht gespeichert: Abweichung vom Lot · 9,5 Neigt sich zum Tor$/);
});
