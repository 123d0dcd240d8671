import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype } from '@/shell/frame/testing/press';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { fieldReports, type StoredReport } from '../../../../standin/parts/fieldReports';
import { purchases } from '../../../../standin/purchasing/purchases';
import { HALL } from '../../../../standin/sample/projects';
import { MissingBox } from './MissingBox';

const SAVE = '/api/ncr.php?a=missing_save';

let server: ReturnType<typeof standinInTest>;
let item: StoredReport;
beforeEach(() => {
  server = standinInTest('de');
  const reports = fieldReports(server.state, HALL);
  const [first, ...others] = reports.filter(({ category }) => category === 'missing');
  if (!first) throw new Error('The sample has no missing pieces.');
  item = first;
  for (const other of others) reports.splice(reports.indexOf(other), 1);
});

const onRequested = jest.fn();
const openFolded = (user: string) =>
  openApp(user, `/purchase?pid=${HALL}`, { purchase: () => <MissingBox pid={HALL} onRequested={onRequested} /> });

async function open(user: string) {
  await openFolded(user);
  await press(/^Fehlendes Material · /);
}

async function failed() {
  await screen.findByText(/^Keine Verbindung/);
  await press('OK');
}
const requests = () => purchases(server.state, HALL).filter(({ source_ref }) => source_ref === `fr:${item.id}`);

test('a site chief asks for what is missing, once, though the answer gets lost, and closes it when it is there', async () => {
  server.fail('/api/ncr.php?a=missing_list', 'lostRequest');
  await openFolded('emre');
  await press('Erneut versuchen');
  await screen.findByText('Fehlendes Material · 1 offen');
  expect(screen.queryByRole('button', { name: 'Anfordern' })).toBeNull();
  await press('Fehlendes Material · 1 offen');

  server.fail('/api/purchasing.php', 'lostReply');
  await press('Anfordern');
  await failed();
  await screen.findByRole('button', { name: /^ST-\d+ · angefordert/ });
  expect(screen.queryByRole('button', { name: 'Anfordern' })).toBeNull();
  expect([requests().length, onRequested.mock.calls.length]).toEqual([1, 1]);

  await press('Ist da');
  await press('Abbrechen');
  expect(item.status).toBe('open');
  server.fail(SAVE, 'lostRequest');
  await press('Ist da');
  await press('Ja');
  await failed();
  await press('Ist da');
  await press('Ja');
  await press('Erledigte zeigen (1)', 'link');
  await screen.findByText(/erledigt: Ist da$/);
  await press('Erledigte ausblenden (1)', 'link');
  await press('Erledigte zeigen (1)', 'link');
  await screen.findByText(/erledigt: Ist da$/);
  expect(screen.queryByRole('button', { name: 'Ist da' })).toBeNull();
});

test('who asks for what has turned up meanwhile hears that nothing was asked for', async () => {
  await open('emre');
  item.status = 'done';
  await press('Anfordern');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  expect(requests()).toHaveLength(0);
});

test('what a buyer has refused can be asked for again, or brought by another request', async () => {
  await open('emre');
  server.fail(SAVE, 'lostRequest');
  await press('Anfordern');
  await failed();
  Object.assign(requests()[0] ?? {}, { st: 'rej' });
  act(() => router.replace('/tasks'));
  act(() => router.push(`/purchase?pid=${HALL}`));
  await press(/^Fehlendes Material · /);
  await screen.findByRole('button', { name: /^ST-\d+ · abgelehnt/ });
  await press('Anfordern');
  await press('OK');
  expect(requests().map(({ st }) => st)).toEqual(['rej', 'req']);
  await screen.findByRole('button', { name: `${requests()[1]?.no} · angefordert` });

  const other = purchases(server.state, HALL)[0]?.no ?? '';
  await press('Nr. eintragen');
  await retype('Nummer der Anforderung', other);
  await press('Speichern');
  await screen.findByRole('button', { name: new RegExp(`^${other} · `) });
});

test('a request whose number could not be noted is not made again', async () => {
  // A server that knows of it only by the number.
  const send = globalThis.fetch;
  globalThis.fetch = async (...call) => {
    const reply = await send(...call);
    for (const row of requests()) row.source_ref = item.pr_ref = undefined;
    return reply;
  };
  await open('emre');
  const before = purchases(server.state, HALL).length;
  server.fail(SAVE, 'lostRequest');
  await press('Anfordern');
  await failed();
  await press('Anfordern');
  await screen.findByText(/^Angefordert: ST-\d+$/);
  expect(purchases(server.state, HALL)).toHaveLength(before + 1);
  expect(item.pr_ref).toMatch(/^ST-/);
});

test('a typed number outlives a lost connection, a closed sheet and a colleague who closes the item or types his own', async () => {
  await open('emre');
  await press('Nr. eintragen');
  await userEvent.type(screen.getByLabelText('Nummer der Anforderung'), ' ST-413 ');
  await press('Schließen');
  await press('Abbrechen');
  item.status = 'done';
  server.fail(SAVE, 'lostRequest');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Keine Verbindung/);

  item.pr_ref = 'ST-409';
  await press('Speichern');
  await screen.findByText('Meine verwerfen');
  expect(item.pr_ref).toBe('ST-409');
  await press('Speichern');
  await waitFor(() => expect(screen.queryByLabelText('Nummer der Anforderung')).toBeNull());
  expect(item.pr_ref).toBe('ST-413');
});

seenWhole('closing a missing piece', {
  async open() {
    await open('emre');
    await screen.findByRole('button', { name: 'Ist da' });
  },
  decide: () => pressAll('OK', 'Ist da', 'Ja'),
  stored: () => item,
  isDone: () => item.status === 'done',
  hidden: ['id'],
});

twoPeople('the number of a request', {
  async open() {
    await open('emre');
    await press('Nr. eintragen');
  },
  change: () => retype('Nummer der Anforderung', 'ST-413'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail(SAVE, how),
  rival: () => void Object.assign(item, { pr_ref: 'ST-409' }),
  other: () => void Object.assign(item, { qty: 9 }),
  remove: () => void Object.assign(item, { category: 'damage' }),
  hasMine: () => item.pr_ref === 'ST-413',
  hasRival: () => item.pr_ref === 'ST-409',
  hasOther: () => item.qty === 9,
});

test('who may not buy reads what is missing', async () => {
  item.pr_ref = 'ST-409';
  await open('friederike');
  await screen.findByText(/^ST-409/);
  expect(screen.queryByRole('button', { name: 'Ist da' })).toBeNull();
});
