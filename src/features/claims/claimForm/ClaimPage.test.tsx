import { act, fireEvent, screen } from '@testing-library/react-native';
import { unsaved } from '@/core/leaving';
import { phone } from '@/platform/__mocks__/images';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { rates } from '../../../../standin/claims/claimForm/server';
import { otherClaims } from '../../../../standin/claims/otherClaims';
import { finances } from '../../../../standin/finance/finances';
import { standinInTest } from '../../../../standin/inTests';
import ClaimPage from './ClaimPage';
import type { NtClaimForm } from './records';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (query = '') => openApp('markus', `/ntform?pid=7${query}`, { ntform: ClaimPage });
const claims = (pid = 7) => otherClaims(server.state, pid).filter(({ src }) => src === 'nr');
const first = () => claims().find(({ id }) => id === 'nr-1');
const dataOf = (claim = first()) => claim?.data as NtClaimForm | undefined;

async function addPhoto() {
  phone.picks = [{ uri: 'file:///crane', width: 800, height: 600 }];
  await press('+ Foto');
  await pause();
}

async function begin(no: string) {
  await press('Weiter zum Nachtrag');
  await type('Nachtragsnummer', no);
}

test('a new claim whose answer got lost is stored once, and is the same one from then on', async () => {
  await open();
  await press('Weiter zum Nachtrag');
  await type('Nachtragsnummer', 'NT-007');
  await type('Beschreibung', 'Kran gewartet');
  await type('Name', 'Autokran');
  await press('Aus dem Team');
  await press(/Schweißer|Monteur|Kranführer/, 'link');
  await retype('Stunden', '2,25');
  server.fail('/reports.php?action=nt_save', 'lostReply');
  await pressAll('Speichern', 'Speichern');
  await pause();
  await retype('Beschreibung', 'Kran hat gewartet');
  await pressAll('Speichern');
  const own = claims().filter(({ no }) => no === 'NT-007');
  expect(own.map(({ title }) => title)).toEqual(['NT-007 — Kran hat gewartet']);
  expect(own[0]?.html).toContain('Kran hat gewartet');
});

test('print and save in quick succession store one claim, and what is typed meanwhile stays', async () => {
  await open();
  await begin('NT-008');
  const [print, save] = ['PDF', 'Speichern'].map(name => screen.getByRole('button', { name }));
  fireEvent.press(save as NonNullable<typeof save>);
  fireEvent.press(print as NonNullable<typeof print>);
  fireEvent.changeText(screen.getByLabelText('Beschreibung'), 'Noch schnell');
  await pause();
  expect(claims().filter(({ no }) => no === 'NT-008')).toHaveLength(1);
  await pressAll('Speichern');
  expect(claims().map(({ title }) => title)).toEqual([first()?.title, 'NT-008 — Noch schnell']);
});

test('after a lost request an older claim of the same title is left alone', async () => {
  await open();
  await press('Weiter zum Nachtrag');
  await type('Beschreibung', 'Wartezeit');
  Object.assign(first() ?? {}, { title: 'Wartezeit' });
  server.fail('/reports.php?action=nt_save', 'lostRequest');
  await pressAll('Speichern', 'OK', 'Speichern');
  expect(claims().map(({ title }) => title)).toEqual(['Wartezeit', 'Wartezeit']);
  expect(dataOf()?.claimNo).toBe('NT-001');
});

test('what is no time or no number is refused with its name', async () => {
  await open('&id=nr-1');
  await retype('Von', '25:70');
  await pressAll('Speichern');
  await screen.findByText(/Uhrzeit.*Von/);
  await pressAll('OK');
  await retype('Von', '730');
  await retype('Menge', '4:30');
  await pressAll('Speichern');
  await screen.findByText(/Zahl.*Menge/);
  expect(dataOf()?.timeFrom).toBe('07:00');
  act(() => {
    for (const { forget } of unsaved.read()) forget?.();
  });
});

test('a photo joins those that a colleague has added since, also at the second press', async () => {
  await open('&id=nr-1');
  await addPhoto();
  server.fail('/reports.php?action=nt_save', 'lostRequest');
  await pressAll('Speichern', 'OK');
  Object.assign(dataOf() ?? {}, { photos: ['data:image/jpeg;base64,HIS'] });
  server.fail('/reports.php?action=nt_save', 'lostRequest');
  await pressAll('Speichern', 'OK', 'Speichern');
  expect(dataOf()?.photos).toEqual(['data:image/jpeg;base64,HIS', 'data:image/jpeg;base64,AAAA']);
});

test('a photo that is removed after a lost answer isn’t in the claim', async () => {
  await open();
  await begin('NT-013');
  await addPhoto();
  server.fail('/reports.php?action=nt_save', 'lostReply');
  await pressAll('Speichern', 'OK', 'Foto entfernen', 'Speichern');
  const own = claims().filter(({ no }) => no === 'NT-013');
  expect(own.map(dataOf)).toMatchObject([{ photos: [] }]);
});

test('every save of a claim that comes from a revision tells the revision', async () => {
  await open('&from_rev=1');
  await type('Nachtragsnummer', 'NT-010');
  await pressAll('Speichern');
  await retype('Nachtragsnummer', 'NT-011');
  await pressAll('Speichern');
  const links = server.received.filter(({ path }) => path.includes('a=nt_link')).map(({ body }) => body);
  expect(links).toEqual(['NT-010', 'NT-011'].map(claim_no => ({ id: 1, nt_id: claims().at(-1)?.id, claim_no })));
});

test('what was typed outlives the app; his photos do where they were stored unheard, and he is told', async () => {
  await open();
  await begin('NT-012');
  await addPhoto();
  server.fail('/reports.php?action=nt_save', 'lostReply');
  await pressAll('Speichern');
  await reopenApp(
    'markus',
    '/ntform?pid=7',
    () => ({ ntform: require('./ClaimPage').default }),
    async () => {
      await screen.findByDisplayValue('NT-012');
      await screen.findByText(/Fotos und Dateien/);
      await pressAll('OK', 'Speichern');
    },
  );
  const own = claims().filter(({ no }) => no === 'NT-012');
  expect(own.map(dataOf)).toMatchObject([{ photos: ['data:image/jpeg;base64,AAAA'] }]);
});

test('a claim opens in the language of its document, and an older one gets that of its form', async () => {
  await open('&id=nr-1');
  await screen.findByLabelText('Beschreibung');
  await pressAll('Speichern');
  expect(first()?.html).toContain('<html lang="de">');
  await choose(/^Sprache: /, 'English');
  await pressAll('Save');
  screen.unmount();
  await open('&id=nr-1');
  await retype('Description', 'Crane came late');
  await pressAll('Save');
  expect(first()?.html).toMatch(/<html lang="en">[\s\S]*Crane came late/);
});

test('only a rate that the setup has stands in the form', async () => {
  await open();
  await press(/^1 · /, 'tab');
  await screen.findByText(/Baustelle\s56\s€/);
  screen.unmount();
  finances(server.state, 7).rates = {};
  await open();
  await press(/^1 · /, 'tab');
  await screen.findByLabelText('Stundensatz Schweißer');
  expect(screen.getByLabelText('Stundensatz Schweißer').props.value).toBe('');
  expect(screen.queryByText(/Projekteinrichtung/)).toBeNull();
});

test('printing what nobody has touched stores nothing', async () => {
  await open('&id=nr-1');
  await screen.findByText('PDF');
  const before = structuredClone(claims());
  await pressAll('PDF');
  expect(claims()).toEqual(before);
});

test('the typed claim goes along to another project, back and forth, and speaks its language', async () => {
  await open('&id=nr-1');
  await retype('Beschreibung', 'Gehört zum Turm');
  await addPhoto();
  for (const [label, name] of [
    ['Projekt', /Kulesi/],
    ['Proje', /Halle 3/],
    ['Projekt', /Kulesi/],
  ] as const) {
    await choose(new RegExp(`^${label}: `), name);
    await pause();
  }
  await screen.findByDisplayValue('Gehört zum Turm');
  await pressAll('Kaydet');
  const [moved, ...others] = claims(12);
  expect([moved?.title, others.length]).toEqual(['NT-001 — Gehört zum Turm', 0]);
  expect(moved?.html).toContain('<html lang="tr">');
  expect(dataOf(moved)).toMatchObject({
    contractorName: 'Markus Brandstätter',
    photos: ['data:image/jpeg;base64,AAAA'],
  });
  expect(first()?.title).toMatch(/Wartezeit am Kran/);
});

twoPeople('a claim', {
  async open() {
    await open('&id=nr-1');
    await screen.findByLabelText('Beschreibung');
  },
  change: () => retype('Beschreibung', 'Mein Text'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/reports.php?action=nt_save', how),
  rival: () => Object.assign(first() ?? {}, { data: { claimNo: 'NT-001', description: 'Sein Text' } }),
  other: () => Object.assign(first() ?? {}, { data: { ...dataOf(), claimNo: 'NT-001', contractNo: 'V-9' } }),
  remove: () => {
    const all = otherClaims(server.state, 7);
    all.splice(
      all.findIndex(({ id }) => id === 'nr-1'),
      1,
    );
  },
  hasMine: () => dataOf()?.description === 'Mein Text',
  hasRival: () => dataOf()?.description === 'Sein Text',
  hasOther: () => dataOf()?.contractNo === 'V-9',
});

const rateOf = (label: string) => rates(server.state, 7).find(row => row.label === label);

twoPeople('the rates of a project', {
  async open() {
    await open();
    await screen.findByText('Sätze speichern');
  },
  change: () => retype('Stundensatz Monteur', '60'),
  save: () => pressAll('Sätze speichern'),
  fail: how => server.fail('/reports.php?action=rates_save', how),
  rival: () => Object.assign(rateOf('erector') ?? {}, { rate: 70 }),
  other: () => Object.assign(rateOf('crane') ?? {}, { rate: 99 }),
  remove: () => rates(server.state, 7).shift(),
  hasMine: () => rateOf('erector')?.rate === 60,
  hasRival: () => rateOf('erector')?.rate === 70,
  hasOther: () => rateOf('crane')?.rate === 99,
});
