import { screen, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import type { ProductType } from '@/steel/records';
import { standinInTest } from '../../../../standin/inTests';
import { speedOf } from '../../../../standin/planning/speeds';
import { progressOf } from '../../../../standin/projects/progress';
import { stepsOf } from '../../../../standin/setup/record';
import type { SetupPartType } from './records';
import { hoursIn, setupTypesPayload } from './rules';
import SetupTypes from './SetupTypes';

const HALL = 7;
const SHOP = 'Werkstatt · kg/h: Profilstahl';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user = 'markus', pid = HALL) => openApp(user, `/setuptypes?pid=${pid}`, { setuptypes: SetupTypes });
const steel = () => server.state.steel(HALL);
const stored = (key: string) => steel().types.find(({ type_key }) => type_key === key) as ProductType;
const speed = (key = 'profil') => speedOf(steel(), key, 'shop');
const isDone = () => stepsOf(server.state, HALL).find(({ key }) => key === 'types')?.done;

test('a speed counts as it is meant, and what is no number is refused', async () => {
  await open();
  await retype(SHOP, 'abc');
  await press('Speichern');
  await screen.findByText('Gültige Zahl eingeben: Profilstahl › Werkstatt');
  await press('OK');
  await retype(SHOP, '1.250');
  await press('Speichern');
  await screen.findByText(/^Fortschritt 69 % → \d+ %$/);
  await press('Trotzdem speichern');
  await screen.findByText('Gespeichert.');
  expect(speed()).toBe('1250');
  expect(stored('profil').norm_hours_shop).toBe(1 / 1250);
});

test('another unit takes the speeds along, and is saved only after a question with both figures', async () => {
  const hours = /^Planstunden .*: 6\.\d+ \/ 3\.\d+ h$/;
  await open();
  await press('Bearbeiten: Profilstahl');
  const planned = (await screen.findByText(hours)).props.children;
  await choose('Einheit: kg', 'm²');
  await waitFor(() => expect(screen.getByLabelText('Werkstatt · m²/h: Profilstahl')).toHaveDisplayValue('0,42196'));
  await choose('Einheit: m²', 'Stk.');
  expect(screen.getByText(hours)).toHaveTextContent(planned);
  await press('Speichern');
  await screen.findByText('Fortschritt 69 % → 74 %');
  await press('Abbrechen');
  expect(stored('profil').unit).toBe('kg');
  await press('Speichern');
  await press('Trotzdem speichern');
  await screen.findByText('Gespeichert.');
  expect(stored('profil').unit).toBe('adet');
  expect(Math.round(progressOf(server.state, HALL).pct)).toBe(74);
});

test('a unit that is set back after a lost answer is stored so, with its speeds', async () => {
  const before = [stored('profil').unit, speed()];
  await open();
  await press('Bearbeiten: Profilstahl');
  await choose('Einheit: kg', 'm²');
  server.fail('/api/kurulum.php?a=types_save', 'lostReply');
  await pressAll('Speichern', 'Trotzdem speichern', 'OK');
  expect(stored('profil').unit).toBe('m2');
  await choose('Einheit: m²', 'kg');
  await pressAll('Speichern', 'Trotzdem speichern');
  await screen.findByText('Gespeichert.');
  expect([stored('profil').unit, speed()]).toEqual(before);
});

test('the speed of the workshop waits while a type isn’t made there', async () => {
  await open();
  await press('Bearbeiten: Bleche');
  const before = speedOf(steel(), 'sac', 'shop');
  for (const isMade of [false, true]) {
    await press('Wird in der Werkstatt gefertigt', 'checkbox');
    await pressAll('Speichern', 'Trotzdem speichern');
    await screen.findByText('Gespeichert.');
    expect(!!stored('sac').norm_hours_shop).toBe(isMade);
  }
  expect(speedOf(steel(), 'sac', 'shop')).toBe(before);
});

test('a missing speed is named, proposed from other projects, and completes the step', async () => {
  Object.assign(stored('profil'), { norm_hours_shop: 0 });
  expect(isDone()).toBe(false);
  await open();
  await screen.findByText('Leistung fehlt');
  await press('Fehlende Leistung vorschlagen');
  await screen.findByText(/^Vorgeschlagene Werte: 1\./);
  expect(speed()).toBe('');
  await press('Speichern');
  await press('Trotzdem speichern');
  await screen.findByText('Gespeichert.');
  expect(Number(speed())).toBeGreaterThan(0);
  expect(isDone()).toBe(true);
});

test('a new type is added once, and what was typed elsewhere stays', async () => {
  await open();
  await retype(SHOP, '31,5');
  await press('Art hinzufügen');
  await press('Hinzufügen');
  await screen.findByText('Jede Produktart braucht einen türkischen Namen.');
  await type('Türkçe *', 'Kapı');
  server.fail('/api/kurulum.php?a=type_add', 'lostReply');
  await pressAll('Hinzufügen', 'Schließen', 'Später senden', 'Ansehen', 'Seite öffnen', 'Hinzufügen');
  expect(await screen.findAllByText('Kapı')).toHaveLength(1);
  expect(steel().types.filter(({ name_tr }) => name_tr === 'Kapı')).toHaveLength(1);
  expect(screen.getByLabelText(SHOP)).toHaveDisplayValue('31,5');
});

test('who may only read changes nothing', async () => {
  await open('emre');
  await screen.findByText('Nur zur Ansicht.');
  expect(screen.getByLabelText(SHOP).props.editable).toBe(false);
  expect(screen.queryByRole('button', { name: 'Art hinzufügen' })).toBeNull();
});

twoPeople('the speed of a part type', {
  open,
  change: () => retype(SHOP, '31,50'),
  save: () => pressAll('Speichern', 'Trotzdem speichern', 'OK'),
  fail: how => server.fail('/api/kurulum.php?a=types_save', how),
  rival: () => Object.assign(stored('profil'), { norm_hours_shop: 0.02 }),
  other: () => Object.assign(stored('profil'), { name_de: 'Walzprofile' }),
  remove: () => steel().types.splice(0, 1),
  hasMine: () => speed() === '31.5',
  hasRival: () => speed() === '50',
  hasOther: () => stored('profil')?.name_de === 'Walzprofile',
});

const PLATES = { key: 'sac', tr: 'Sac', de: '', en: '', unit: 'kg', fab: 1, on: 1, qty: 1000, kg: 1000 } as const;
const plates = (change: Partial<SetupPartType>): SetupPartType => ({
  ...PLATES,
  color: '',
  shop: '12,5',
  site: '50',
  ...change,
});

test.each<[string, Partial<SetupPartType>, Parameters<typeof hoursIn>[2], (number | null)[]]>([
  ['in workshop and on site', {}, 'full', [80, 20]],
  ['the workshop alone', {}, 'shop', [80, 0]],
  ['the site alone', {}, 'site', [0, 20]],
  ['made on site', { fab: 0 }, 'full', [0, 20]],
  ['without a speed', { shop: '', site: '0' }, 'repair', [null, null]],
  ['nothing to do', { qty: 0, shop: '' }, 'full', [0, 20 * 0]],
])('planned hours: %s', (_, change, scope, expected) => {
  expect([hoursIn(plates(change), 'shop', scope), hoursIn(plates(change), 'site', scope)]).toEqual(expected);
});

test('a standard type is always sent as active, speeds with a point', () => {
  const [sent] = setupTypesPayload([plates({ std: true, on: 0 })]).types;
  expect(sent).toMatchObject({ on: 1, shop: '12.5', site: '50' });
  expect(sent).not.toHaveProperty('qty');
});
