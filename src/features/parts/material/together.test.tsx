import { screen, userEvent } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { openApp } from '@/shell/frame/testing/openApp';
import { retype } from '@/shell/frame/testing/press';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import type { Position } from '@/steel/records';
import { standinInTest } from '../../../../standin/inTests';
import Material from './Material';

/** Positions made by hand. */
const CANOPY = 15;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const positions = () => server.state.steel(CANOPY).positions;
/** Two lines have this number. */
const first = (): Partial<Position> => positions().find(({ pos_no }) => pos_no === '7') ?? {};

async function open() {
  await openApp('selin', `/material?pid=${CANOPY}`, { material: Material });
  await screen.findByText(/Norm-Std\. ·/);
}

const inBoth = {
  fail: (how: 'lostRequest' | 'lostReply') => server.fail('/api.php?action=steel_save_positions', how),
  other: () => Object.assign(first(), { qty: 99, weight_total_kg: 1089 }),
  hasOther: () => first().qty === 99,
  remove: () => positions().splice(positions().indexOf(first() as Position), 1),
};

twoPeople('a position', {
  ...inBoth,
  async open() {
    await open();
    await userEvent.press(screen.getAllByText(/^UPE/)[0] as ReactTestInstance);
  },
  change: () => retype('Profil', 'HEB 300'),
  save: () => pressAll('Speichern'),
  rival: () => Object.assign(first(), { profile: 'HEA 100' }),
  hasMine: () => first().profile === 'HEB 300',
  hasRival: () => first().profile === 'HEA 100',
});

twoPeople('an assembly for several positions', {
  ...inBoth,
  async open() {
    await open();
    for (const box of screen.getAllByRole('checkbox', { name: '7' })) await userEvent.press(box);
    await pressAll('Bearbeiten');
  },
  change: () => retype('Baugruppenname', 'Dach'),
  save: () => pressAll('Baugruppe zuweisen', 'OK'),
  rival: () => Object.assign(first(), { assembly: 'Wand' }),
  hasMine: () => first().assembly === 'Dach',
  hasRival: () => first().assembly === 'Wand',
});

let shown: string;
const stored = () => positions().find(({ pos_no }) => pos_no === shown);
const tick = async () => userEvent.press(await screen.findByRole('checkbox', { name: shown }));

seenWhole('positions that are deleted', {
  async open() {
    shown = '2';
    Object.assign(stored() ?? {}, { qty: 2, description: 'Riegel links', note: 'zu kurz' });
    await open();
    await tick();
  },
  async make() {
    await open();
    shown = 'N-1';
    await pressAll('+ Zeile');
    await retype('Pos.', shown);
    await pressAll('Speichern');
    await tick();
  },
  decide: () => pressAll('OK', 'Bearbeiten', 'Löschen', 'Löschen'),
  stored,
  isDone: () => !stored(),
});

test('a position on which a colleague has just begun to work is not deleted unseen', async () => {
  shown = '2';
  await open();
  await tick();
  const { marks } = server.state.steel(CANOPY);
  marks.pos[stored()?.id ?? ''] = { kes: { pct: 50, done_at: null, hist: [] } };
  await pressAll('Bearbeiten', 'Löschen', 'Löschen');
  await screen.findByText(/^2: Inzwischen hat jemand anderes gespeichert/);
  expect(stored()).toBeDefined();
  await pressAll('OK', 'Bearbeiten', 'Löschen', 'Löschen');
  expect(stored()).toBeUndefined();
});
