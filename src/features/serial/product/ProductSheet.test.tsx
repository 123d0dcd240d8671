import { screen, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import type { Product, Series } from '../../../../standin/serial/records';
import { seriesWith } from '../../../../standin/serial/series';
import Serial from '../Serial';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
  for (const account of server.state.users) account.must_change_pw = false;
});

const open = (user: string) => openApp(user, '/serial?id=31&v=setup&step=products', { serial: Serial });
const series = () => seriesWith(server.state, 31) as Series;
const post = () => series().products.find(({ id }) => id === 101) as Product;
const sent = () => server.received.filter(({ path }) => path.includes('a=product_save'));
const lose = (how: 'lostRequest' | 'lostReply') => server.fail('/api/serial.php?a=product_save', how);
const value = (label: string) => screen.getByLabelText(label).props.value;

test('a new product follows its work type, and is stored once however often the line breaks', async () => {
  await open('selin');
  await press('Produkt hinzufügen');
  await choose(/^Arbeitsart/, 'Blech und Kantteile');
  await choose(/^Arbeitsart/, /^Neue/);
  await screen.findByRole('button', { name: 'Gezählt in: kg' });
  await choose(/^Gezählt in/, 'Stk.');
  await type('Kürzel', 'LV3');
  await type('Wie heißt die neue Arbeitsart?', ' ');
  await pressAll('Speichern');
  await screen.findByRole('alert');
  await retype('Wie heißt die neue Arbeitsart?', 'Zuschnitt');
  await type('Gewicht (kg / Stk.)', '1.250');
  await screen.findByText('= 1.250,00 kg');
  await type('Material / Stk. (€)', '12.50');
  await type('Sollstunden / Stk.', '0,2,5');
  await pressAll('Speichern');
  await screen.findByText('Gültige Zahl eingeben: Sollstunden / Stk.');
  expect(sent()).toHaveLength(0);

  await retype('Sollstunden / Stk.', '0,25');
  lose('lostRequest');
  await pressAll('Speichern');
  lose('lostReply');
  await pressAll('Speichern');
  const added = () => series().products.filter(({ code }) => code === 'LV3');
  // A colleague has gone on with it meanwhile.
  Object.assign(added()[0] ?? {}, { coat_cost: 4 });
  await pressAll('Speichern');
  await waitFor(() => expect(screen.queryByLabelText('Kürzel')).toBeNull());
  expect(added()).toMatchObject([{ unit: 'adet', mat_cost: 12.5, coat_cost: 4, target_h: 0.25 }]);
  await screen.findByText(/^Zuschnitt · /);
});

test('another unit is converted, and until then the way back restores what stood there', async () => {
  await open('selin');
  await press('Bearbeiten: GP-1100');
  await choose(/^Gezählt in/, 'm');
  await screen.findByText(/^Beim Speichern werden Fertigung \(bisher .* Stk\.\)/);
  expect([value('Gewicht (kg / m)'), value('Material / m (€)')]).toEqual(['', '']);
  await choose(/^Gezählt in/, 'Stk.');
  expect(screen.queryByText(/^Beim Speichern/)).toBeNull();
  expect([value('Gewicht (kg / Stk.)'), value('Material / Stk. (€)')]).toEqual(['6,8', '11,4']);

  await retype('Material / Stk. (€)', '22');
  await choose(/^Gezählt in/, 'm');
  await pressAll('Speichern');
  await screen.findByText(/lassen sich nicht umrechnen/);
  await type('Meter je Stück', '1,1');
  lose('lostReply');
  await pressAll('Speichern', 'Speichern');
  await waitFor(() => expect(screen.queryByLabelText('Kürzel')).toBeNull());
  expect(post()).toMatchObject({ unit: 'm', stock: 154, per_piece: 1.1 });
  expect(post().mat_cost).toBeCloseTo(20);
});

test('the workshop changes products, but no prices', async () => {
  await open('jonas');
  await press('Bearbeiten: GP-1100');
  await screen.findByText(/^Preise und Sollstunden trägt/);
  expect(screen.queryByLabelText(/€/)).toBeNull();
  await retype('Name', 'Geländerpfosten');
  await pressAll('Speichern');
  await waitFor(() => expect(post()).toMatchObject({ name: 'Geländerpfosten', mat_cost: 11.4, target_h: 0.4 }));
});

const around = {
  async open() {
    await open('selin');
    await press('Bearbeiten: GP-1100');
  },
  save: () => pressAll('Speichern'),
  fail: lose,
  remove: () => Object.assign(series(), { products: series().products.filter(({ id }) => id !== 101) }),
};

twoPeople('a product', {
  ...around,
  change: () => retype('Material / Stk. (€)', '12,50'),
  rival: () => Object.assign(post(), { mat_cost: 13 }),
  other: () => Object.assign(post(), { coat_cost: 4 }),
  hasMine: () => post()?.mat_cost === 12.5,
  hasRival: () => post()?.mat_cost === 13,
  hasOther: () => post()?.coat_cost === 4,
});

twoPeople('the unit of a product', {
  ...around,
  async change() {
    await choose(/^Gezählt in/, 'm');
    await type('Meter je Stück', '1,1');
  },
  rival: () => Object.assign(post(), { unit: 'kg', per_piece: 6.8, unit_kg: null }),
  other: () => Object.assign(post(), { name: 'Pfosten' }),
  hasMine: () => post()?.unit === 'm' && post().per_piece === 1.1,
  hasRival: () => post()?.unit === 'kg',
  hasOther: () => post()?.name === 'Pfosten',
});
