/*
 * Drives the profit and loss page by its German labels and then looks at the state of the server,
 * not at the screen. What matters is that a change is stored exactly once when its answer gets
 * lost, and that it leaves alone what others have changed meanwhile.
 */
import { screen, userEvent } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype } from '@/shell/frame/testing/press';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pressAll } from '@/shell/frame/testing/twoPeople';
import { today } from '../../../../standin/days';
import { finances } from '../../../../standin/finance/finances';
import { workPlan } from '../../../../standin/finance/profitAndLoss/figures';
import { standinInTest } from '../../../../standin/inTests';
import Pnl from './Pnl';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = () => openApp('selin', '/pnl?pid=7', { pnl: Pnl });
/**
 * Read anew at each call, since every test gets its own server.
 */
const own = () => finances(server.state, 7);

test('a figure of the books needs an amount, and is stored once though its answer got lost', async () => {
  const before = own().erp.length;
  await open();
  await press('ERP-Kosten eintragen');
  await pressAll('Speichern');
  // The first attempt had no amount, so nothing may have been stored.
  expect(own().erp).toHaveLength(before);
  await retype('Betrag', '48.200');
  server.fail('/api.php?action=cost_erp_save', 'lostReply');
  // The second press repeats an entry whose answer was lost. Still only one may be added.
  await pressAll('Speichern', 'Speichern');
  expect(own().erp).toHaveLength(before + 1);
  expect(own().erp.at(-1)).toMatchObject({ category: 'labour', amount: 48_200 });
});

test('a margin goes, and those that a colleague has added meanwhile stay', async () => {
  workPlan(server.state, 7).pnlTargets = [10];
  await open();
  await press('Gewinnziel hinzufügen');
  await pressAll('Speichern');
  // The page was opened with 10 alone, and the 5 arrives without its knowledge. Only 15 may go:
  // sending back the page's own list would lose the 5.
  workPlan(server.state, 7).pnlTargets = [5, 10, 15];
  server.fail('/api.php?action=meta_patch', 'lostReply');
  await pressAll('Löschen');
  expect(workPlan(server.state, 7).pnlTargets).toEqual([5, 10]);
});

const first = () => own().erp.find(({ id }) => id === 1);

seenWhole('a figure of the books that is deleted', {
  async open() {
    // Replaces the entries within the same array, which the server's state holds.
    own().erp.splice(0, Infinity, {
      id: 1,
      category: 'labour',
      amount: 9_000,
      as_of: today(),
      note: 'Nur die Werkstatt',
      created_by: 'Markus',
    });
    await open();
  },
  async decide() {
    await pressAll('OK');
    // The first of these buttons belongs to the entry. The next press answers the question, whose
    // button bears the same word.
    await userEvent.press(screen.getAllByRole('button', { name: 'Löschen' })[0] as ReactTestInstance);
    await pressAll('Löschen');
  },
  stored: first,
  isDone: () => !first(),
});
