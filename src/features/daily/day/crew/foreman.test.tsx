import { screen, userEvent } from '@testing-library/react-native';
import { fmtDM } from '@/core/dates';
import { openApp } from '@/shell/frame/testing/openApp';
import { retype } from '@/shell/frame/testing/press';
import { days } from '../../../../../standin/daily/days';
import { today } from '../../../../../standin/days';
import { standinInTest } from '../../../../../standin/inTests';
import { people } from '../../../../../standin/people/people';
import Daily from '../../Daily';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const find = async (role: 'button' | 'checkbox', name: string | RegExp) => {
  const all = await screen.findAllByRole(role, { name, disabled: false });
  return all.at(-1) as (typeof all)[0];
};
const press = async (name: string | RegExp) => userEvent.press(await find('button', name));
const tick = async (name: string) => userEvent.press(await find('checkbox', name));
const sums = (text: RegExp) => screen.findAllByText(text);

const open = (user: string, area: string) =>
  openApp(user, `/daily?pid=7&hash=/kayit/${today()}/${area}`, { daily: Daily });

/** On the site the day before. The second one lacks a certificate. */
const CREW = ['Çağrı Gündoğdu', 'Radu Ionescu', 'Tomasz Wiśniewski'];

test('a foreman books an evening', async () => {
  const known = people(server.state).filter(({ name }) => CREW.includes(name));
  const before = days(server.state, 7).findLast(day => day.area === 'site' && !day.sub);
  Object.assign(before ?? {}, { worker_hours: Object.fromEntries(known.map(({ worker_id }) => [worker_id, 8])) });
  await open('emre', 'site');

  await press(/^Wie /);
  await press('Abbrechen');
  await sums(/^0 Pers\./);
  await press(/^Wie /);
  await press(/^Nur die anderen/);
  await sums(/^2 Pers\. · 16 Std\. · 0 Arbeiten · nicht aufgeteilt 16$/);

  await tick('Lukas Hinterhuber');
  await press('Abbrechen');
  expect(await find('checkbox', 'Lukas Hinterhuber')).not.toBeChecked();
  await tick('Lukas Hinterhuber');
  await press('Eintragen');
  await retype('Lukas Hinterhuber · Std.', '7,3');
  await sums(/^3 Pers\. · 23,25 Std\./);

  await retype('Teil suchen', 'st-9');
  await press(/^ST-9/);
  await retype('Heben und Stellen %', '99');
  await screen.findByText(/^von \d+ % auf 99 %$/);
  expect(await find('checkbox', 'Heben und Stellen · bearbeitet')).toBeChecked();

  await press('Andere Arbeit');
  await retype('Was wurde gemacht?', 'Baustraße');
  await press('Hinzufügen');
  await press(/^Baustraße/);
  await press(/^Lukas Hinterhuber [\d,]+$/);

  await press(/^Stunden je Arbeit/);
  await retype('Çağrı Gündoğdu · ST-9', '7');
  await sums(/Summe passt nicht$/);
  await press('Tag speichern');
  await press('OK');
  await retype('Çağrı Gündoğdu · Baustraße', '1');
  await press('Tag speichern');
  await screen.findByText(/^Gespeichert: 3 Pers\., 23,25 Std\./);

  await screen.findByText('Heben und Stellen 99 %');

  const { entries = [] } = days(server.state, 7).find(day => day.work_date === today() && day.area === 'site') ?? {};
  const hoursOn = (label: string) => entries.filter(entry => entry.item_label === label).map(({ hours }) => hours);
  expect([hoursOn('ST-9'), hoursOn('Baustraße')]).toEqual([
    [7, 4, 7.25],
    [1, 4],
  ]);
});

test('someone of the other company joins, and an absence shows at once', async () => {
  await open('markus', 'shop');
  await press(/^Leute von TAVIK TR/);
  const [name = ''] = (await screen.findAllByRole('checkbox')).map(box => box.props.accessibilityLabel).slice(-1);
  await tick(name);
  await press('Eintragen');
  await sums(/^1 Pers\. · 8 Std\./);

  await press('Abwesenheit eintragen');
  await press('Speichern');
  await screen.findByText(`Krank ${fmtDM(today())}`);
  await sums(/^1 Pers\. · 8 Std\./);
});
