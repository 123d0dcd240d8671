import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import type { ReactTestInstance } from 'react-test-renderer';
import { stamp } from '@/core/dates';
import { flush, offline } from '@/core/offline/queue';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press } from '@/shell/frame/testing/press';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pressAll } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { HALL } from '../../../../standin/sample/projects';
import { contentReader } from '../../../../standin/shipping/content';
import { loadOf, shipments } from '../../../../standin/shipping/shipments';
import Shipping from '../board/Shipping';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { phone } = jest.requireMock<typeof import('@/platform/__mocks__/images')>('@/platform/images');

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
  for (const account of server.state.users) Object.assign(account, { lang: 'de', must_change_pw: false });
});

const path = `/shipping?pid=${HALL}&tab=pack` as const;
const open = (user: string) => openApp(user, path, { shipping: Shipping });
const sent = (action: string) => server.received.filter(({ path }) => path.includes(`a=${action}&`));
const steel = () => server.state.steel(HALL);

/** The shipment in this state. */
function listIn(status: string) {
  const found = steel().packlists.find(list => list.kind === 'sevkiyat' && list.status === status);
  if (!found?.no) throw new Error(`No list: ${status}`);
  return { list: found, no: found.no };
}

const card = (no: string) => press(new RegExp(`^${no}`));
const isTicked = (box: ReactTestInstance) => box.props.accessibilityState.checked;
const ticks = () => screen.getAllByRole('checkbox').map(isTicked);

test('a truck is loaded and sent without signal; nothing is forgotten when the page opens anew', async () => {
  const { list, no } = listIn('hazirlik');
  await open('jonas');
  await card(no);
  server.isOffline = true;
  for (const box of await screen.findAllByRole('checkbox')) await userEvent.press(box);
  await screen.findByText('2 / 2 verladen');
  act(() => router.replace('/'));
  act(() => router.push(path));
  await card(no);
  expect(ticks()).toEqual([true, true]);
  server.isOffline = false;
  await act(flush);
  await waitFor(() => expect(list.status).toBe('yuklendi'));
  await press('Versandt');
  await press('Abbrechen');
  expect(sent('ship_status')).toHaveLength(0);
  await press('Versandt');
  server.fail('/api/app_modules.php?a=ship_status', 'lostReply');
  await press('Speichern');
  await press('OK');
  await screen.findByText('Wird bei Verbindung gesendet');
  await act(flush);
  await waitFor(() => expect(screen.queryByText('Wird bei Verbindung gesendet')).toBeNull());
  expect(list.status).toBe('sevk');
  expect(offline.read().failed).toEqual([]);
});

test('a shipment is received without signal, with what is missing and its photos, and counted once', async () => {
  const { list, no } = listIn('sevk');

  await open('emre');
  await card(no);
  server.isOffline = true;
  await press('Wareneingang');
  await userEvent.press((await screen.findAllByRole('button', { name: 'Fehlteil' }))[0] as ReactTestInstance);
  await userEvent.type(screen.getByLabelText('Wie viele fehlen? (optional)'), '1,,');
  disk.set('note.jpg', Buffer.from('note'));
  phone.picks = [{ uri: 'note', width: 400, height: 300 }];
  await press('Aus Galerie');
  await press('Wareneingang speichern');
  await screen.findByText(/Anzahl nicht lesbar/);
  await userEvent.clear(screen.getByLabelText('Wie viele fehlen? (optional)'));
  await userEvent.type(screen.getByLabelText('Wie viele fehlen? (optional)'), '1');
  await press('Wareneingang speichern');
  await press('Abbrechen');
  await press('Wareneingang speichern');
  await press('Wareneingang speichern');
  await press('OK');
  await screen.findByText('Wird bei Verbindung gesendet');
  expect(screen.queryByRole('button', { name: 'Wareneingang' })).toBeNull();

  server.isOffline = false;
  server.fail('/api/app_modules.php?a=ship_receive', 'lostReply');
  await act(flush);
  await act(flush);
  await screen.findByText(/1 Position fehlt/);
  expect(list).toMatchObject({ status: 'teslim', received_by: 'Emre Çağlayan' });
  expect(loadOf(server.state, HALL, list.id).photos).toHaveLength(1);
  expect(offline.read().failed).toEqual([]);
});

test('whoever is second learns what a colleague has done, and keeps what he typed', async () => {
  const { list, no } = listIn('sevk');
  await open('markus');
  await card(no);
  await screen.findByRole('button', { name: 'Wareneingang' });
  list.status = 'hazirlik';
  await press('Verladen');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent('Inzwischen geändert · In Vorbereitung');
  expect(sent('ship_status')).toHaveLength(0);

  await press('Wareneingang');
  await userEvent.type(screen.getByLabelText('Notiz (optional)'), 'Kran kam spät');
  Object.assign(list, { status: 'teslim', received_at: '2030-05-02 09:10', received_by: 'Emre Çağlayan' });
  await press('Wareneingang speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent('Auf der Baustelle übernommen');
  await waitFor(() => expect(screen.getAllByText(/02\.05\.2030 09:10/).length).toBeGreaterThan(0));
  expect(screen.getByLabelText('Notiz (optional)')).toHaveDisplayValue('Kran kam spät');
  await screen.findByText(/^Inzwischen angenommen · Emre Çağlayan · 02\.05\.2030 09:10/);
  await press('Fehlteil melden');
  await screen.findByRole('tab', { name: /^Angekommen/, selected: true });
  act(() => router.back());
  await press('Schließen');
  await screen.findByText('Änderungen noch nicht gespeichert.');
});

test('a receipt is given up only after a question that names it, from the card and from the form', async () => {
  const { list, no } = listIn('teslim');
  Object.assign(list, { received_at: '2030-05-02 09:10', received_by: 'Emre Çağlayan', receipt_note: 'Kran' });
  await open('markus');
  await card(no);
  const isHeldBack = async () => {
    await screen.findByText(/Emre Çağlayan · 02\.05\.2030 09:10/);
    await press('Abbrechen');
    expect(list).toMatchObject({ status: 'teslim', receipt_note: 'Kran' });
  };
  await press('Verladen');
  await isHeldBack();
  await press('Löschen');
  await isHeldBack();
  await press('Bearbeiten');
  await choose(/^Status/, 'Verladen');
  await press('Speichern');
  await isHeldBack();
  await press('Speichern');
  await press('Annahme zurücknehmen');
  await waitFor(() => expect(list).toMatchObject({ status: 'yuklendi', received_at: null }));
});

test('a delivery of the evening has not arrived the next morning', async () => {
  const { list, no } = listIn('sevk');
  await open('emre');
  await card(no);
  await press('Wareneingang');
  await userEvent.type(screen.getByLabelText('Notiz (optional)'), 'Kran');
  const begun = stamp('');
  await nextMorning();
  await press('Wareneingang speichern');
  await waitFor(() => expect(list.status).toBe('teslim'));
  expect(list.received_at).toBe(begun);
});

test('whoever comes back sees what has arrived meanwhile', async () => {
  const { list, no } = listIn('sevk');
  await open('emre');
  await card(no);
  await screen.findByRole('button', { name: 'Wareneingang' });
  act(() => router.replace('/'));
  Object.assign(list, { status: 'teslim', received_at: '2030-05-02 09:10', received_by: 'Emre Çağlayan' });
  act(() => router.push(path));
  await card(no);
  await screen.findByText(/02\.05\.2030 09:10/);
  expect(screen.queryByRole('button', { name: 'Wareneingang' })).toBeNull();
});

test('a receipt outlives its list; a list that has moved on meanwhile is not deleted', async () => {
  const { list, no } = listIn('sevk');
  const { list: other, no: otherNo } = listIn('hazirlik');
  await open('markus');
  await card(otherNo);
  other.status = 'yuklendi';
  await press('Löschen');
  await press('Löschen');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert · Verladen');
  await press('OK');
  expect(steel().packlists).toContain(other);

  await card(no);
  await press('Wareneingang');
  await userEvent.type(screen.getByLabelText('Lieferschein-Nr.'), 'LS 88');
  steel().packlists.splice(steel().packlists.indexOf(list), 1);
  await press('Wareneingang speichern');
  await screen.findByText('Diese Liste wurde inzwischen gelöscht.');
  await press('OK');
  expect(screen.getByLabelText('Lieferschein-Nr.')).toHaveDisplayValue('LS 88');
});

seenWhole('deleting a list', {
  async open() {
    Object.assign(listIn('hazirlik').list, { name: 'Dach, erste Fuhre', truck: 'R-AB 1', ship_date: '2030-05-03' });
    await open('markus');
    await card(listIn('hazirlik').no);
  },
  decide: () => pressAll('OK', 'Löschen', 'Löschen'),
  stored: () => steel().packlists.find(({ truck }) => /^R-AB 1/.test(truck ?? '')),
  isDone: () => !steel().packlists.some(({ truck }) => /^R-AB 1/.test(truck ?? '')),
});

seenWhole('giving up a receipt', {
  async open() {
    const { list, no } = listIn('teslim');
    Object.assign(list, { truck: 'R-AB 2', received_at: '2030-05-02 09:10', receipt_note: 'Kran kam spät' });
    await open('markus');
    await card(no);
  },
  decide: () => pressAll('OK', 'Verladen', 'Annahme zurücknehmen'),
  stored: () => steel().packlists.find(({ truck }) => /^R-AB 2/.test(truck ?? '')),
  isDone: () => steel().packlists.some(({ truck, status }) => /^R-AB 2/.test(truck ?? '') && status !== 'teslim'),
});

test('a list that a colleague adds to, or loads, is not deleted unseen', async () => {
  const { list, no } = listIn('hazirlik');
  await open('markus');
  await card(no);
  const isHeldBack = async () => {
    await pressAll('Löschen', 'Löschen');
    await screen.findByText('Inzwischen hat jemand anderes gespeichert');
    await press('OK');
  };
  steel().packlist_items[list.id]?.push({ position_id: steel().positions.at(-1)?.id ?? '', qty: 1 });
  await isHeldBack();
  const [key = ''] = contentReader(steel())(list.id).keys();
  loadOf(server.state, HALL, list.id).loaded.add(key);
  await isHeldBack();
  expect(steel().packlists).toContain(list);
});

test('without the rights the page says what is wrong; a list is deleted after a question', async () => {
  const { list, no } = listIn('hazirlik');
  server.fail('/api/app_modules.php?a=shipping', 'broken');
  await open('markus');
  await screen.findByText(/^Laden fehlgeschlagen: Serverfehler/);
  expect(screen.queryByRole('button', { name: 'Lieferschein erfassen' })).toBeNull();
  await press('Erneut versuchen');
  await screen.findByRole('button', { name: 'Lieferschein erfassen' });
  await card(no);
  await press('Löschen');
  await press('Abbrechen');
  expect(steel().packlists).toContain(list);
  server.fail('/api.php?action=steel_delete_packlist', 'lostReply');
  await press('Löschen');
  await press('Löschen');
  await waitFor(() => expect(screen.queryByRole('button', { name: new RegExp(`^${no}`) })).toBeNull());
  expect(steel().packlists).not.toContain(list);
});

test('a delivery without a package is recorded once, though the answer was lost', async () => {
  const { notes } = shipments(server.state, HALL);
  const before = notes.length;
  await open('emre');
  await press('Lieferschein erfassen');
  await press('Lieferschein speichern');
  await screen.findByRole('alert');
  await userEvent.type(screen.getByLabelText('Lieferschein-Nr.'), 'LS 77');
  server.fail('/api/app_modules.php?a=ship_note', 'lostReply');
  await press('Lieferschein speichern');
  await press('OK');
  await act(flush);
  await screen.findByText(/LS 77/);
  expect(notes).toHaveLength(before + 1);
});
