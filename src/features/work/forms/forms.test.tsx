import { screen, userEvent, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { printed } from '@/platform/__mocks__/print';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { pause } from '@/shell/frame/testing/twoPeople';
import type { AssemblyGroup } from '@/steel/records';
import { standinInTest } from '../../../../standin/inTests';
import { ncrs } from '../../../../standin/ncr/ncrs';
import { trucks } from '../../../../standin/shipping/planning';
import { shipments } from '../../../../standin/shipping/shipments';
import type { PayWeightsBody } from '../../setup/payWeights/records';
import { firstFitting } from '../../shipping/model/load';
import WorkDone from '../done/WorkDone';
import type { NcrBody } from './records';
import { sendNew } from './sendNew';

const HALL = 7;
const TOWER = 12;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (query: string) => openApp('markus', `/workdone?${query}`, { workdone: WorkDone });
const choose = async (field: RegExp, name: string | RegExp) => {
  await press(field);
  await userEvent.press(screen.getByRole('radio', { name }));
};
const sent = <T,>(action: string) =>
  server.received.filter(({ path }) => path.includes(`a=${action}&`)).map(({ body }) => body as T);

test('the open steps are printed in another language, which is the first one next time', async () => {
  await open(`pid=${HALL}`);
  await press('Arbeitszettel');
  await choose(/^Sprache des Zettels/, 'Türkçe');
  await choose(/^Arbeitsschritte: /, 'Baustelle');
  await press('Drucken');
  await screen.findByText(/^Das Dokument ist fertig|^Dokument/);
  await press('Drucken');
  await waitFor(() => expect(printed).toHaveLength(1));
  expect(printed[0]?.html).toMatch(/İş kâğıdı.*Şantiye/s);
  expect(printed[0]?.html).not.toContain('>Atölye<');
  await press('Schließen');
  await press('Arbeitszettel');
  await screen.findByRole('button', { name: 'Sprache des Zettels: Türkçe' });
});

test('a report keeps its text and photos until the server has them, once', async () => {
  await open(`pid=${HALL}&area=shop&part=g16`);
  await press('NCR melden');
  await choose(/^Welches Stück/, 'ST-8-3');
  await screen.findByText(/^Ausgeführt von/);
  await userEvent.type(screen.getByLabelText('Was stimmt nicht?'), 'Bohrung versetzt');
  phone.picks = ['a', 'b'].map(uri => ({ uri, width: 400, height: 300, fileName: `${uri}.heic` }));
  for (const file of ['a.jpg', 'b.jpg']) await writeBytes(file, new Uint8Array(2));
  await press('Aus Galerie');

  await press('Schließen');
  await screen.findByText('Ihre Eingaben verwerfen?');
  await press('Abbrechen');

  server.fail('/api/awform.php?a=photo_up', 'lostRequest');
  await press('NCR anlegen');
  await screen.findByRole('alert');
  server.fail('/api/awform.php?a=ncr_create', 'lostReply');
  await press('NCR anlegen');
  await screen.findByRole('alert');
  const before = ncrs(server.state, HALL).length;
  const field = screen.getByLabelText('Was stimmt nicht?');
  await userEvent.type(field, ', 4 mm');
  await press('NCR anlegen');
  await screen.findByText(/gespeichert ist: Bohrung versetzt\. Soll/);
  await press('Abbrechen');
  await userEvent.clear(field);
  await userEvent.type(field, 'Bohrung versetzt');
  await press('NCR anlegen');
  await screen.findByText(/^NCR-\d+ ist angelegt/);
  expect(ncrs(server.state, HALL)).toHaveLength(before);
  const bodies = sent<NcrBody>('ncr_create');
  expect(bodies.at(-1)).toEqual(bodies[0]);
  expect(bodies[0]).toMatchObject({ k: 3, at: 'shop', work: 'weld', text: 'Bohrung versetzt' });
  expect(bodies[0]?.photos).toHaveLength(2);
});

test('another report goes out while one waits, and neither becomes two', async () => {
  await open(`pid=${HALL}&area=shop&part=g16`);
  const before = ncrs(server.state, HALL).length;
  const write = async (text: string) => {
    expect(await screen.findByLabelText('Was stimmt nicht?')).toHaveDisplayValue('');
    await userEvent.type(screen.getByLabelText('Was stimmt nicht?'), text);
  };
  await press('NCR melden');
  await write('Naht porig');
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
  await writeBytes('a.jpg', new Uint8Array(2));
  await press('Aus Galerie');
  server.fail('/api/awform.php?a=ncr_create', 'lostReply');
  await press('NCR anlegen');
  await screen.findByRole('alert');
  await press('Schließen');
  await press('Später senden');

  await press('NCR melden');
  await write('Bohrung fehlt');
  await press('NCR anlegen');
  await screen.findByText(/^NCR-\d+ ist angelegt/);
  await press('Ansehen');
  await press('Seite öffnen');
  expect(await screen.findByLabelText('Was stimmt nicht?')).toHaveDisplayValue('Naht porig');
  await press('NCR anlegen');
  await waitFor(() => expect(sent('ncr_create')).toHaveLength(3));
  const [first, , again] = sent('ncr_create');
  expect(again).toEqual(first);
  expect(ncrs(server.state, HALL)).toHaveLength(before + 2);
});

test('what is typed while a report is being sent is no second one', async () => {
  await open(`pid=${HALL}&area=shop&part=g16`);
  await press('NCR melden');
  const field = await screen.findByLabelText('Was stimmt nicht?');
  await userEvent.type(field, 'Naht porig');
  server.fail('/api/awform.php?a=ncr_create', 'slowReply');
  await press('NCR anlegen');
  await userEvent.type(field, ', 4 mm');
  await pause(200);
  screen.getByText(/^NCR-\d+ ist angelegt/);
  expect(screen.queryByText(/wartet auf Versand/)).toBeNull();
});

test('shares are added up as they are typed, and those of a colleague stay', async () => {
  await open(`pid=${TOWER}`);
  await press('Anteile eintragen');
  const fields = await screen.findAllByLabelText(/ Anteil$/);
  const before = (await screen.findByText(/^Summe: /)).props.children;
  const [first, second] = fields as [ReactTestInstance, ReactTestInstance];
  await userEvent.clear(first);
  await userEvent.type(first, '12,5');
  expect(screen.queryByText(before)).toBeNull();

  const [own, other] = server.state.steel(TOWER).groups as [AssemblyGroup, AssemblyGroup];
  other.weight_pct_manual = 7;
  expect(second).not.toHaveDisplayValue('7');
  own.weight_pct_manual = 3;
  await press('Speichern');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert:');
  server.fail('/api/steps.php?a=weights_save', 'lostRequest');
  await press('Speichern');
  await screen.findByText(/Keine Verbindung/);
  expect(first).toHaveDisplayValue('12,5');
  await press('Speichern');
  await screen.findByText('Gespeichert.');
  expect(other.weight_pct_manual).toBe(7);
  expect(sent<PayWeightsBody>('weights_save').at(-1)?.items[0]).toMatchObject({ w: '12.5' });
});

test('a piece goes on a new truck once, however often it is sent, also when it has waited', async () => {
  const [key = ''] = trucks(shipments(server.state, HALL))[0]?.pieces.keys() ?? [];
  // Another one has room, too.
  for (const truck of trucks(shipments(server.state, HALL))) Object.assign(truck, { cap_t: 40, date: '' });
  await open(`pid=${HALL}&area=shop&part=${key.replace(/^.*:/, '')}`);
  // The first is for all pieces; the others are drawn after it.
  await waitFor(() => expect(screen.getAllByRole('button', { name: 'Versand planen' }).length).toBeGreaterThan(2));
  await press('Versand planen');
  await screen.findByText(/^Teile: 1/);
  await userEvent.press(screen.getByRole('radio', { name: 'Neuer Plan' }));
  const capacity = screen.getByLabelText('Nutzlast (t)');
  await userEvent.clear(capacity);
  await userEvent.type(capacity, '0,4');
  await press(/inplanen$/);
  await screen.findByText('Die Nutzlast muss zwischen 0,5 und 100 t liegen.');
  await userEvent.clear(capacity);
  await userEvent.type(capacity, '0,5');

  const onEach = () => trucks(shipments(server.state, HALL)).map(({ pieces }) => pieces.get(key));
  const before = onEach();
  server.fail('/api/ship.php?a=plan_add', 'lostReply');
  await press('Einplanen');
  await screen.findByText(/Keine Verbindung/);
  await press('Schließen');
  await press('Später senden');
  // Another one goes on the first truck meanwhile.
  await userEvent.press(screen.getAllByRole('button', { name: 'Versand planen' })[1] as ReactTestInstance);
  await press(/inplanen$/);
  await screen.findByText(/^In SP-\d+ eingeplant/);
  await press('Ansehen');
  await press('Seite öffnen');
  await press(/inplanen$/);
  await screen.findByText(/^In SP-\d+ eingeplant/);
  screen.getByRole('link', { name: 'Versand' });
  await waitFor(() => expect(onEach()).toEqual([Number(before[0]) + 1, ...before.slice(1), 1]));
  expect(screen.queryByText(/wartet auf Versand/)).toBeNull();
});

test('the next piece is no second try of the one before it', async () => {
  await server.signIn('markus');
  const path = '/api/ship.php?a=plan_add&pid=7';
  server.fail(path, 'lostReply');
  await expect(sendNew(path, { keys: ['group:g16'], n: 1 }, 1)).rejects.toThrow();
  await sendNew(path, { keys: ['group:g16'], n: 1 }, 2).catch(() => {});
  const [first, next] = sent<{ client_key: string }>('plan_add');
  expect(next?.client_key).not.toBe(first?.client_key);
});

test.each([
  [
    [
      [10, 3000],
      [25, 10_000],
    ],
    8000,
    '2',
  ],
  [[[10, 3000]], 8000, 'new'],
  [[[10, 2000]], 8000, '1'],
])('of trucks with %j (t, kg) one for %i kg more is %s', (trucks, add, chosen) => {
  const plans = trucks.map(([cap_t = 0, kg = 0], i) => ({ id: i + 1, no: '', cap_t, kg, parts: 1, pcs: 1 }));
  expect(firstFitting(plans, add, '2030-05-03')).toBe(chosen);
  const gone = { ...plans[0], id: 9, cap_t: 99, kg: 0, date: '2030-05-02' };
  expect(firstFitting([gone, ...plans], add, '2030-05-03')).toBe(chosen);
});
