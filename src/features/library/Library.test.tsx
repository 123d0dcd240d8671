import { screen } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../standin/inTests';
import Library from './Library';

const open = (hash: string) => openApp('markus', `/library?hash=${hash}`, { library: Library });

const SEARCH = /^Suchen: M20/;

test('a link opens its panel; the search looks everywhere, and a tab ends it', async () => {
  const server = standinInTest('de');
  server.fail('/api/app.php?a=i18n&p=lib.', 'lostRequest');
  await open('torque');
  await screen.findByText('Schrauben HV 10.9 — Vorspannkraft und Anziehmoment');
  screen.getByRole('heading', { name: 'Stahlbau — EN 1090' });
  expect(screen.queryByText('Baustahlsorten')).toBeNull();

  await press('HV-Anziehmoment');
  await retype('a (mm)', '10');
  expect(screen.getByLabelText('z (mm)')).toHaveDisplayValue('14,1');
  await retype('z (mm)', '7');
  expect(screen.getByLabelText('a (mm)')).toHaveDisplayValue('4,9');

  await retype(SEARCH, 's355');
  screen.getByText('Baustahlsorten');
  expect(screen.queryByLabelText('a (mm)')).toBeNull();
  await retype(SEARCH, 'Holz');
  screen.getByText('Kein Abschnitt passt zur Suche.');
  // No panel lists it, yet its weight is known.
  await retype(SEARCH, 'ro 60,3x4');
  screen.getByText('5,55 kg/m');
  expect(screen.queryByText('Kein Abschnitt passt zur Suche.')).toBeNull();

  await press('Werkstatt- und Baustelleninfos');
  expect(screen.getByLabelText(SEARCH)).toHaveDisplayValue('');
  screen.getByText('IPE 80');
  await press('Anschlagmittel');
  screen.getByText('Neigungswinkel-Faktoren für Anschlagmittel');
  expect(screen.queryByText('IPE 80')).toBeNull();
});

test('plates and sections are weighed as their sizes are typed', async () => {
  standinInTest('de');
  await open('profkg');
  await screen.findByText('Stahlbau — Gewichtsrechner');
  const weights = () => screen.getAllByText(/gesamt/);
  expect(weights()[0]).toHaveTextContent('39,3 kg / Stk. · 0,5 m² · gesamt 39,3 kg');
  expect(weights()[1]).toHaveTextContent('367,8 kg / Stk. · gesamt 367,8 kg');

  await retype('Länge (mm)', '1.200');
  await retype('Dicke (mm)', '12.5');
  expect(weights()[0]).toHaveTextContent('58,9 kg / Stk. · 0,6 m² · gesamt 58,9 kg');
  // As the table of plates has it.
  await retype('Länge (mm)', '3000');
  await retype('Breite (mm)', '1500');
  await retype('Dicke (mm)', '2');
  expect(weights()[0]).toHaveTextContent('70,6 kg / Stk. · 4,5 m² · gesamt 70,6 kg');

  await choose(/^Größe/, /^HEB 300/);
  await retype('Länge (m)', '6.400');
  await retype(/^Stück/, '3');
  expect(weights()[1]).toHaveTextContent('748,8 kg / Stk. · gesamt 2.246,4 kg');
  await retype('Länge (m)', 'x');
  expect(weights()[1]).toHaveTextContent('0 kg / Stk. · gesamt 0 kg');

  await choose(/^Profilreihe/, 'Rundrohr (Hohlprofil)');
  screen.getByRole('img', { name: 'Querschnitt CHS 21,3×2' });
  screen.getByText(/warmgefertigte/);
  await retype('Suchen', '60.3 x 4');
  screen.getByRole('button', { name: 'Größe: CHS 60,3×4 · 5,55 kg/m' });
  await retype('Suchen', 'RO 48,3x4');
  screen.getByRole('button', { name: 'Größe: CHS 48,3×4 · 4,37 kg/m' });
  await retype('Suchen', '61');
  screen.getByRole('button', { name: 'Größe: keine Treffer' });
  expect(weights()).toHaveLength(1);
});
