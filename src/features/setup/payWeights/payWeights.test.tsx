import { screen } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { loadBase } from '@/steel/base';
import type { AssemblyGroup } from '@/steel/records';
import { standinInTest } from '../../../../standin/inTests';
import { overviewOf } from '../../../../standin/steel/overview';
import SetupScope from '../scope/SetupScope';
import type { PayWeightRow } from './records';
import { scopeWeights, shareIn, shareText } from './rules';

const TOWER = 12;
const FIRST = 'Anteil %: MK-1';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const groups = () => server.state.steel(TOWER).groups as [AssemblyGroup, AssemblyGroup];

async function open() {
  await openApp('markus', `/setupscope?pid=${TOWER}`, { setupscope: SetupScope });
  await press('Anteile eintragen');
  await screen.findByLabelText(FIRST);
}

test('a share counts in all figures of the project, and the others keep their decimals', async () => {
  const [first, second] = groups();
  second.weight_pct_manual = 10.0432;
  await open();
  const before = await loadBase(TOWER);
  await retype(FIRST, '55,125');
  await screen.findByText('Mehr als 100 %: Die Anteile werden im Verhältnis gekürzt.');
  await press('Speichern');
  await screen.findByText('Gespeichert.');
  expect([first.weight_pct_manual, second.weight_pct_manual]).toEqual([55.125, 10.0432]);
  const { progress } = await loadBase(TOWER);
  expect(progress).not.toBeCloseTo(before.progress, 1);
  expect(overviewOf(server.state, TOWER).kpi.pct).toBeCloseTo(progress, 1);

  // Both read "55,1" once they are stored.
  await press('Anteile eintragen');
  await retype(FIRST, '55,13');
  await pressAll('Speichern');
  expect(first.weight_pct_manual).toBe(55.13);
});

test('what parts count by is saved before anybody enters shares', async () => {
  await openApp('markus', '/setupscope?pid=7', { setupscope: SetupScope });
  await press('Von Hand');
  await press('Anteile eintragen');
  await screen.findByText('Bitte zuerst den Umfang speichern.');
  await pressAll('OK', 'Speichern', 'Speichern');
  await screen.findByText(/^Umfang gespeichert/);
  await press('Anteile eintragen');
  await screen.findByText('Eingetragen: 0,0 %');
});

twoPeople('shares of parts', {
  open,
  change: () => retype(FIRST, '8,25'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/steps.php?a=weights_save', how),
  rival: () => Object.assign(groups()[0], { weight_pct_manual: 3 }),
  other: () => Object.assign(groups()[1], { weight_pct_manual: 4 }),
  remove: () => groups().splice(0, 1),
  hasMine: () => groups()[0].weight_pct_manual === 8.25,
  hasRival: () => groups()[0].weight_pct_manual === 3,
  hasOther: () => groups()[1].weight_pct_manual === 4,
});

const row = (kg: number, w: number | null = null): PayWeightRow => ({ kind: 'pos', id: String(kg), no: '', kg, w });

test.each<[string, [number, string][], number[], string]>([
  [
    'an empty one has the rest',
    [
      [100, ''],
      [300, '20'],
    ],
    [80, 20],
    '',
  ],
  [
    'more than all is scaled',
    [
      [1, '60'],
      [2, '60'],
    ],
    [50, 50],
    'kur.st.w_over',
  ],
  [
    'a rest for nobody',
    [
      [1, '30'],
      [2, '60'],
    ],
    [30, 60],
    'kur.st.w_rest',
  ],
  [
    'a bit more than all',
    [
      [1, '50'],
      [2, '50,03'],
    ],
    [49.985, 50.015],
    '',
  ],
  ['parts without a weight', [[0, '']], [0], 'kur.st.w_rest'],
])('shares: %s', (_, parts, counts, warning) => {
  const texts = new Map(parts.map(([kg, text]) => [row(kg), text]));
  const found = scopeWeights([...texts.keys()], part => texts.get(part) ?? '');
  expect(found.warning).toBe(warning);
  for (const [i, count] of counts.entries()) expect(found.rows[i]?.counts).toBeCloseTo(count, 3);
});

test.each([
  [33.3333, '33,3'],
  [12, '12'],
  [0.04, '0,04'],
  [0.0312, '0,031'],
  [null, ''],
])('%d stands as "%s" in its field, and stays what it is', (share, text) => {
  expect(shareText(share)).toBe(text);
  expect(shareIn(row(1, share), text)).toBe(share);
});
