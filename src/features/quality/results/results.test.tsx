import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import type { ReactTestInstance } from 'react-test-renderer';
import { today } from '@/core/dates';
import { flush } from '@/core/offline/queue';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { type } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../../standin/inTests';
import { audits, inspections } from '../../../../standin/quality/inspections';
import { HALL } from '../../../../standin/sample/projects';
import Inspect from '../field/inspect/Inspect';
import Inspections from '../list/Inspections';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
});

const open = () => openApp('petra', `/inspections?pid=${HALL}`, { inspections: Inspections, inspect: Inspect });

const isOpen = ({ status }: { status: string }) => status === 'open';

/** The last is the one in front. */
async function press(name: string | RegExp, place = -1, role: 'button' | 'radio' = 'button') {
  const all = await screen.findAllByRole(role, { name });
  await userEvent.press(all.at(place) as ReactTestInstance);
}
/** Opens the inspection with this number from its card. */
async function inspect(seq = 0) {
  const cards = await screen.findAllByText(/^D-\d+$/);
  await press('Prüfen', cards.map(({ props }) => props.children).indexOf(`D-${seq}`));
  await screen.findByText(new RegExp(`^D-${seq} · `));
}

async function take(uri: string) {
  phone.picks = [{ uri, width: 400, height: 300, fileName: uri }];
  await writeBytes(`${uri}.jpg`, new TextEncoder().encode(uri));
}

test('a part fails by what was measured; without signal its photo and result wait', async () => {
  const check = inspections(server.state, HALL).find(each => each.target_label === 'ST-8' && isOpen(each));
  await open();
  await inspect(check?.seq);
  await press('Speichern');
  await screen.findByText('Bestanden / Nicht bestanden?');
  await press('Alles OK');
  expect(screen.getByRole('button', { name: 'Bestanden' })).toBeSelected();
  await press('Bestanden');
  await type('Messwert: Abweichung vom Lot', '9,5,');
  await press('Speichern');
  await screen.findByText('Gültige Zahl eingeben: Abweichung vom Lot');
  await userEvent.clear(screen.getByLabelText('Messwert: Abweichung vom Lot'));
  await type('Messwert: Abweichung vom Lot', '9,5');
  expect(screen.getByRole('button', { name: 'Bestanden' })).toBeSelected();
  await press('Nicht bestanden');
  await press('Fehlerart: —');
  await press('Maß', -1, 'radio');

  await take('column');
  server.fail('/api/inspections.php?a=upload', 'conflict');
  await press('Aus Galerie');
  await screen.findByText('Hochladen fehlgeschlagen');
  expect(screen.getByRole('button', { name: 'Speichern' })).toBeDisabled();
  await press('Erneut versuchen');
  await press('Schließen');
  await press('Abbrechen');

  server.isOffline = true;
  await take('foot');
  await press('Aus Galerie');
  await press('OK');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung — Eintrag auf dem Telefon/);
  await press('OK');
  await screen.findByText('Ergebnis in Warteschlange');

  server.isOffline = false;
  server.fail('/api/inspections.php?a=result', 'lostReply');
  await act(flush);
  await act(flush);
  expect(check).toMatchObject({
    status: 'failed',
    failure_type: 'dimension',
    checklist: [{ ok: false, value: 9.5 }, { ok: true }, { ok: true }],
  });
  expect(check?.photos).toHaveLength(2);
});

test('a value typed key by key fails nothing on its way to the right one', async () => {
  const check = inspections(server.state, HALL).find(each => each.target_label === 'ST-8' && isOpen(each));
  Object.assign(check?.checklist[0] ?? {}, { min: 160, max: 480 });
  await open();
  await inspect(check?.seq);
  await type('Messwert: Abweichung vom Lot', '200');
  await press('Speichern');
  await screen.findByText('Bestanden / Nicht bestanden?');
  expect(screen.getByRole('button', { name: 'Nicht bestanden' })).not.toBeSelected();
});

test('recorded without signal in the list and on its own screen, an inspection has one result: the last', async () => {
  const check = inspections(server.state, HALL).find(each => each.target_label === 'ST-8' && isOpen(each));
  await openApp('petra', `/inspect?id=${check?.id}`, { inspections: Inspections, inspect: Inspect });
  await screen.findByText('Abweichung vom Lot');
  act(() => router.replace(`/inspections?pid=${HALL}`));
  await inspect(check?.seq);
  server.isOffline = true;
  await press('Bestanden');
  await type('Notiz', 'Im Lot');
  await press(/^\+ Messbedingungen/);
  await type('Luft (°C)', '12');
  await press('Speichern');
  await press('OK');

  act(() => router.push(`/inspect?id=${check?.id}`));
  await screen.findByText(/^Ergebnis in Warteschlange\. /);
  expect(screen.getByDisplayValue('Im Lot')).toBeTruthy();
  await press('Nicht bestanden');
  await press('Maß');
  await press('Prüfung speichern');
  await press('OK');

  await inspect(check?.seq);
  expect(screen.getByRole('button', { name: 'Nicht bestanden' })).toBeSelected();
  await type('Notiz', ', aber zu kurz');
  await press('Speichern');
  await press('OK');
  server.isOffline = false;
  await act(flush);
  expect(server.received.filter(({ path }) => path.includes('a=result'))).toHaveLength(1);
  expect(check).toMatchObject({ status: 'failed', result_note: 'Im Lot, aber zu kurz', meas: { temp: '12' } });
  await waitFor(() => expect(screen.queryByText('Ergebnis in Warteschlange')).toBeNull());
});

test('a sheet left open overnight without signal has the day of the morning', async () => {
  const check = inspections(server.state, HALL).find(each => each.target_label === 'ST-8' && isOpen(each));
  await open();
  await inspect(check?.seq);
  await press('Bestanden');
  server.isOffline = true;
  nextMorning();
  await type('Uhrzeit', '06:45');
  await press('Speichern');
  await press('OK');
  server.isOffline = false;
  await act(flush);
  expect(check?.done_at).toBe(`${today()} 06:45`);
});

test('who comes second is told so, and keeps what he has entered', async () => {
  const check = inspections(server.state, HALL).find(each => each.target_label === 'ST-8' && isOpen(each));
  await open();
  await inspect(check?.seq);
  await press('Bestanden');
  Object.assign(check ?? {}, { status: 'cancelled' });
  await press('Speichern');
  await screen.findByText('Diese Prüfung ist schon abgeschlossen.');
  expect(screen.getByRole('button', { name: 'Bestanden' })).toBeSelected();
});

test('an audit needs an answer; what is found keeps its photo and goes where the inspector says', async () => {
  const audit = audits(server.state).find(each => each.assigned_to === 4 && isOpen(each));
  await open();
  await inspect(audit?.seq);
  await press('Speichern');
  await screen.findByText('Bitte mindestens einen Punkt bewerten.');
  await press('nicht OK', 1);
  await type('Was wurde festgestellt? (optional)', 'Zwei Schrauben fehlen');
  await take('bolts');
  await press('Aus Galerie', 0);
  await press('Alles OK');
  await press('Entfällt', 0);
  await press('Entfällt', 0);
  await screen.findByText('3 OK · 1 nicht OK · 0 Entfällt · 1 offen');
  await press('Speichern');
  await screen.findByText('Punkte nicht OK: 1 · 1 NCR');
  expect(audit?.checklist[1]).toMatchObject({ ok: false, note: 'Zwei Schrauben fehlen', to: 'ncr' });
  expect(audit?.checklist.map(({ photos }) => photos.length)).toEqual([0, 1, 0, 0, 0]);
});
