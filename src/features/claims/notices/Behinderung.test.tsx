import { screen } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { notices } from '../../../../standin/claims/notices';
import { standinInTest } from '../../../../standin/inTests';
import Behinderung from './Behinderung';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user = 'markus') => openApp(user, '/behinderung?pid=7', { behinderung: Behinderung });
const stored = () => notices(server.state, 7);

test('a new notice whose answer got lost is stored once, and its costs are those of its lines', async () => {
  await open();
  await press('Neue Anzeige');
  await press('Speichern');
  await screen.findByText(/^Bitte den Beginn angeben/);
  await type('Was ist passiert *', 'Gerüst fehlt');
  await press('Stunden hinzufügen');
  await type('Gewerk', 'Schweißer');
  await retype('Std. je Pers.', '2,25');
  await retype('€/Std.', '47,50');
  server.fail('/api/claims.php?a=hind_save', 'lostReply');
  await pressAll('Speichern', 'Speichern');
  await screen.findByText('Gerüst fehlt');
  expect(stored().filter(({ description }) => description === 'Gerüst fehlt')).toEqual([
    expect.objectContaining({ cost_eur: 106.88, status: 'open' }),
  ]);
});

test('looking at the letter changes nothing', async () => {
  await open();
  await press(/^BA-04/);
  const before = structuredClone(stored());
  await press('Schreiben an den Kunden');
  await pressAll();
  expect(stored()).toEqual(before);
});

test('who may only report hindrances of our own gets their form', async () => {
  await open('emre');
  await press('Behinderung melden');
  await press('Melden');
  await screen.findByText('Bitte Werkstatt oder Baustelle wählen.');
});

const first = () => stored().find(({ id }) => id === 4) as ReturnType<typeof stored>[number];

twoPeople('a notice', {
  async open() {
    await open();
    await press(/^BA-04/);
  },
  change: () => retype('Was ist passiert *', 'Mein Text'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/claims.php?a=hind_save', how),
  rival: () => Object.assign(first(), { description: 'Sein Text' }),
  other: () => Object.assign(first(), { notice_sent_on: '2030-01-01' }),
  remove: () => {
    const all = stored();
    all.splice(all.indexOf(first()), 1);
  },
  hasMine: () => first()?.description === 'Mein Text',
  hasRival: () => first()?.description === 'Sein Text',
  hasOther: () => first()?.notice_sent_on === '2030-01-01',
});
