import { act, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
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

test('looking at the letter of a notice that a link names changes nothing', async () => {
  await openApp('markus', '/behinderung?pid=7&hash=hind/4', { behinderung: Behinderung });
  const before = structuredClone(stored());
  await press('Schreiben an den Kunden');
  await pressAll();
  expect(stored()).toEqual(before);
});

test('a notice newer than the list on the phone opens once there is a line', async () => {
  await open();
  await screen.findByText('Kranstellfläche nicht frei');
  stored().push({ ...first(), id: 5, no: 'BA-05', description: 'Zufahrt gesperrt' });
  server.isOffline = true;
  act(() => router.push('/behinderung?pid=7&hash=hind/5'));
  await screen.findByText(/^Server nicht erreichbar/);
  expect(screen.queryByText(/nicht mehr/)).toBeNull();
  server.isOffline = false;
  act(() => router.push('/finish'));
  act(() => router.back());
  await screen.findByDisplayValue('Zufahrt gesperrt');
});

test('whoever changes what happened sees the old text that the client reads, and can correct it', async () => {
  Object.assign(first(), { letter_desc: 'Der Kran steht still' });
  await open();
  await press(/^BA-04/);
  await retype('Was ist passiert *', 'Kranstellfläche seit 07:30 Uhr belegt');
  await pressAll('Speichern');
  await screen.findByText('Der Kunde liest noch den alten Text');
  expect(first().description).toBe('Kranstellfläche nicht frei');
  await retype('Text für den Kunden (Deutsch)', 'Die Fläche ist belegt');
  await pressAll('Speichern');
  expect(first()).toMatchObject({
    description: 'Kranstellfläche seit 07:30 Uhr belegt',
    letter_desc: 'Die Fläche ist belegt',
  });
});

test('the answer of the client is about the costs that the user has seen', async () => {
  await open();
  await press(/^BA-04/);
  await choose(/^Antwort: /, 'Anerkannt');
  first().cost_eur = 9_000;
  await pressAll('Speichern');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  expect(first().client_ok).toBe('sent');
  await pressAll('Speichern');
  expect(first().client_ok).toBe('approved');
});

test('after a lost answer nobody else is blamed for what the user has decided himself', async () => {
  Object.assign(first(), { status: 'open', notice_sent_on: '', client_ok: '' });
  await open();
  await press(/^BA-04/);
  await choose(/^Antwort: /, 'Anerkannt');
  server.fail('/api/claims.php?a=hind_save', 'lostReply');
  await pressAll('Speichern', 'Speichern');
  await screen.findByText('Gespeichert.');
});

test('who may only report hindrances of our own reads the notices, and gets a form for his', async () => {
  await open('emre');
  await press(/^BA-04/);
  await screen.findByDisplayValue('Kranstellfläche nicht frei');
  expect(screen.queryAllByRole('button', { name: /^(Speichern|Löschen|Foto aufnehmen)$/ })).toEqual([]);
  expect(screen.queryByText(/Kosten(:| insgesamt)/)).toBeNull();
  await press('Schließen');
  await press('Behinderung melden');
  await press('Melden');
  await screen.findByText('Bitte Werkstatt oder Baustelle wählen.');
});

test('whom the site has named as the cause stands in the notice, and who may change it reads where', async () => {
  Object.assign(first(), { responsible: 'intern', caused_by: 'ag' });
  for (const [user, mayChange] of [['markus', true] as const, ['emre', false] as const]) {
    await open(user);
    await press(/^BA-04/);
    await screen.findByText(/^Laut Meldung verursacht durch: Kunde\./);
    expect(!!screen.queryByText(/wählen Sie das oben aus/)).toBe(mayChange);
  }
});

test('a hindrance that reads like an older one is not taken for it when the line breaks', async () => {
  await open('emre');
  await press('Behinderung melden');
  await choose(/^Wo /, 'Werkstatt');
  await type('Was ist passiert *', 'Portalkran 2 wartet auf ein Ersatzteil');
  const before = stored().length;
  server.fail('/api/claims.php?a=hind_int_save', 'lostRequest');
  await pressAll('Melden');
  expect(stored()).toHaveLength(before);
  server.fail('/api/claims.php?a=hind_int_save', 'lostReply');
  await pressAll('Melden', 'Melden');
  await screen.findByText('BA-05 ist gemeldet');
  expect(stored()).toHaveLength(before + 1);
});

test('the day on which a colleague has ended a hindrance stays', async () => {
  await open();
  await press('Beenden');
  const own = stored().find(({ responsible }) => responsible === 'intern');
  Object.assign(own ?? {}, { description: 'Der Kran steht wieder' });
  await pressAll('Beenden');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  expect(own?.ended_on).toBeFalsy();
  Object.assign(own ?? {}, { status: 'ended', ended_on: '2030-01-02' });
  await pressAll('Beenden');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  expect(own?.ended_on).toBe('2030-01-02');
});

test('a notice whose deletion was not heard of is gone at the second press', async () => {
  await open();
  await press(/^BA-04/);
  server.fail('/api/claims.php?a=hind_delete', 'lostReply');
  await pressAll('Löschen', 'Löschen', 'Löschen', 'Löschen');
  await screen.findByText('Gelöscht.');
  expect(first()).toBeUndefined();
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
