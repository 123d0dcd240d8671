import { screen } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../standin/inTests';
import { meetings } from '../../../standin/meetings/meetings';
import { risks, type StoredRisk } from '../../../standin/risks/risks';
import Risks from './Risks';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, query = '') => openApp(user, `/risks?pid=7${query}`, { risks: Risks });
const first = () => risks(server.state, 7).find(({ id }) => id === 1) as StoredRisk;

test('a new risk whose answer got lost is entered once', async () => {
  await open('markus');
  await press('Risiko eintragen');
  await press('Speichern');
  await screen.findByText('Bitte das Risiko beschreiben.');
  await type('Was kann schiefgehen?', 'Kein Strom');
  server.fail('/api/risks.php?a=save', 'lostReply');
  await pressAll('Speichern', 'Speichern');
  await screen.findByText('Kein Strom');
  expect(risks(server.state, 7).filter(({ title }) => title === 'Kein Strom')).toHaveLength(1);
});

test('for a red risk a meeting is planned, and after a lost answer no second one unasked', async () => {
  await open('markus');
  await press('Besprechen');
  const before = meetings(server.state, 7).length;
  server.fail('/api/risks.php?a=meet', 'lostReply');
  await pressAll('Besprechung ansetzen', 'Besprechung ansetzen');
  await screen.findByText(/^Vielleicht ist es schon unterwegs/);
  expect(meetings(server.state, 7)).toHaveLength(before + 1);
  await pressAll('Abbrechen');
});

test('a suggestion becomes a risk, and who may only read changes nothing', async () => {
  await open('markus');
  await pressAll('Übernehmen');
  await press('Übernehmen');
  await pause();
  await pressAll('Übernehmen');
  expect(risks(server.state, 7).at(-1)?.source).toBe('auto');

  await open('emre', '&open=1');
  await screen.findByText('Risiko');
  expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull();
});

twoPeople('a risk', {
  async open() {
    await open('markus', '&open=1');
    await screen.findByLabelText('Was kann schiefgehen?');
  },
  change: () => retype('Was kann schiefgehen?', 'Neu'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/risks.php?a=save', how),
  rival: () => Object.assign(first(), { title: 'Kran kippt' }),
  other: () => Object.assign(first(), { status: 'closed' }),
  remove: () => {
    const all = risks(server.state, 7);
    all.splice(all.indexOf(first()), 1);
  },
  hasMine: () => first()?.title === 'Neu',
  hasRival: () => first()?.title === 'Kran kippt',
  hasOther: () => first()?.status === 'closed',
});
