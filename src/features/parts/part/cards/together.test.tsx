import { screen, userEvent } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { retype } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../../standin/inTests';
import { storage } from '../../../../../standin/parts/places';
import Part from '../Part';

const HALL = 7;
const KEY = 'group:g16';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const groups = () => server.state.steel(HALL).groups;
const group = () => groups().find(({ id }) => id === 'g16') ?? { id: '' };
const places = () => storage(server.state, HALL);

async function open() {
  await openApp('markus', `/part?pid=${HALL}&kind=group&id=g16`, { part: Part });
  await screen.findByLabelText('Standort / Lagerplatz');
}
const failing = (action: string) => (how: 'lostRequest' | 'lostReply') =>
  server.fail(`/api/part.php?pid=${HALL}&kind=group&id=g16&a=${action}`, how);
const remove = () => groups().splice(groups().indexOf(group()), 1);

twoPeople('the storage place of a part', {
  open,
  remove,
  change: () => retype('Standort / Lagerplatz', 'Halle 2'),
  save: () => pressAll(/^Speichern: /, 'OK'),
  fail: failing('storage'),
  rival: () => places().set(KEY, 'Achse 9'),
  other: () => Object.assign(group(), { fab_end: '2031-01-01' }),
  hasMine: () => places().get(KEY) === 'Halle 2',
  hasRival: () => places().get(KEY) === 'Achse 9',
  hasOther: () => group().fab_end === '2031-01-01',
});

twoPeople('the plan of a part', {
  open,
  remove,
  async change() {
    await pressAll('Ändern');
    const [start] = screen.getAllByRole('button', { name: 'Leeren' });
    if (start) await userEvent.press(start);
  },
  save: () => pressAll('Speichern'),
  fail: failing('plan'),
  rival: () => Object.assign(group(), { mont_start: '2026-02-02' }),
  other: () => Object.assign(group(), { mont_end: '2031-01-01' }),
  hasMine: () => group().mont_start === '',
  hasRival: () => group().mont_start === '2026-02-02',
  hasOther: () => group().mont_end === '2031-01-01',
});
