import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { type ReactNode, useState } from 'react';
import { AppState } from 'react-native';
import { TIMEOUT_MS } from '@/core/server/request';
import { useWebDict } from '@/core/server/webDict';
import { disk } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, type } from '@/shell/frame/testing/press';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pause, pressAll, twoPeople, wake } from '@/shell/frame/testing/twoPeople';
import { Gate } from '@/ui/Gate';
import { Screen } from '@/ui/Screen';
import { standinInTest } from '../../../../standin/inTests';
import { manyParts } from '../../../../standin/ncr/crowd';
import { type Ncr, ncrs } from '../../../../standin/ncr/ncrs';
import { useNcr } from '../useNcr';
import { NcrControl } from './NcrControl';
import { NcrParts } from './NcrParts';
import { FootCtx } from './useFoot';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
  for (const account of server.state.users) Object.assign(account, { lang: 'de', must_change_pw: false });
  phone.picks = [{ uri: 'file:///naht.jpg', width: 800, height: 600 }];
  disk.set('file:///naht.jpg.jpg', Buffer.from('naht'));
});

/** Painted anew, piece by piece. */
const painted = () => ncrs(server.state, 7).find(({ parts }) => parts.some(({ label }) => label === 'WR-1')) as Ncr;
const part = (label: string) => painted().parts.find(each => each.label === label) as Ncr['parts'][0];

async function open(user: string, Piece: typeof NcrParts | typeof NcrControl, key = painted().key) {
  const openLink = jest.fn();
  function Record() {
    const { query, actions } = useNcr(key, { pid: 7, area: '' });
    const dict = useWebDict('ncr.', 'in.', 'late.', 'common.');
    const [foot, setFoot] = useState<ReactNode>(null);
    return (
      <Screen footer={foot}>
        <FootCtx value={setFoot}>
          <Gate q={query} dict={dict}>
            {record => <Piece {...{ record, actions, openLink }} />}
          </Gate>
        </FootCtx>
      </Screen>
    );
  }
  await openApp(user, '/ncr', { ncr: Record });
  return { openLink };
}

async function read(text: string | RegExp) {
  await screen.findByText(text);
  await press('OK');
}
/** The next such request doesn't get through, and the user is told. */
async function fail(action: string, deed: () => Promise<void>) {
  server.fail(`/api/ncr.php?a=${action}`, 'lostRequest');
  await deed();
  await read('Vorgang nicht abgeschlossen');
}
const sent = (action: string) =>
  server.received.filter(({ method, path }) => method === 'POST' && path.includes(`a=${action}`));

test('what is typed and photographed for a part stays with it until it is stored', async () => {
  await open('ingrid', NcrControl);
  await press(/^WR-4/);
  await fail('part_upload', () => press('Foto zur Prüfung'));
  await type('Notiz zur Prüfung', 'Kante');
  await press('Schließen');
  // Asked, he stays.
  await press('Abbrechen');
  expect(screen.getByLabelText('Notiz zur Prüfung')).toHaveDisplayValue('Kante');
  await press('Erneut versuchen');
  await waitFor(() => expect(part('WR-4').photos.filter(({ k }) => k)).toHaveLength(2));
  server.fail('/api/ncr.php?a=parts_review', 'lostRequest');
  await press('Zurückweisen');
  await screen.findByRole('alert');
  // Done, though the answer is lost.
  server.fail('/api/ncr.php?a=parts_review', 'lostReply');
  await press('Zurückweisen');
  await read('Zurück zur Nacharbeit.');
  expect(part('WR-4').rej?.note).toBe('Kante');

  await press(/^WR-5/);
  expect(screen.getByLabelText('Notiz zur Prüfung')).toHaveDisplayValue('');
  await press('Zurückweisen');
  await screen.findByText(/^Schreiben oder fotografieren Sie/);
  await press('In Ordnung');
  await press('Abbrechen');
  expect(part('WR-5').chk_at).toBeUndefined();
  await press('In Ordnung');
  await press('Ja');
  await read('Als in Ordnung vermerkt.');
  expect(part('WR-5').chk_note).toBe('');
});

test('a decision takes the photos along that still wait; without them it isn’t sent', async () => {
  await open('ingrid', NcrControl);
  await press(/^WR-5/);
  await fail('part_upload', () => press('Foto zur Prüfung'));
  server.fail('/api/ncr.php?a=part_upload', 'lostRequest');
  await press('Zurückweisen');
  await screen.findByRole('alert');
  expect(sent('parts_review')).toEqual([]);
  await press('Zurückweisen');
  await read('Zurück zur Nacharbeit.');
  expect(part('WR-5').photos.at(-1)).toMatchObject({ k: true, rj: true });
});

test('a photo for the check is none any more once a colleague has rejected the part', async () => {
  await open('ingrid', NcrControl);
  await press(/^WR-5/);
  await fail('part_upload', () => press('Foto zur Prüfung'));
  Object.assign(part('WR-5'), { stage: 3, rej: { note: 'Läufer' } });
  await press('In Ordnung');
  await screen.findByText(/^WR-5 hat jetzt den Status „Zurückgewiesen/);
  const { length } = part('WR-5').photos;
  await press('Erneut versuchen');
  await waitFor(() => expect(part('WR-5').photos).toHaveLength(length + 1));
  expect(part('WR-5').photos.at(-1)?.k).toBeUndefined();
});

test('a photo is asked for where there is none, and a rejection told where there was one', async () => {
  part('WR-5').rej = { note: 'Läufer' };
  await open('ingrid', NcrControl);
  const hints = () =>
    [/^Noch kein Foto zur Prüfung/, /^Schon einmal zurückgewiesen/].map(text => !!screen.queryByText(text));
  await press(/^WR-4/);
  expect(hints()).toEqual([false, false]);
  await press('Schließen');
  await press(/^WR-5/);
  expect(hints()).toEqual([true, true]);
});

test('a silent line is told after one wait, not after three', async () => {
  await open('ingrid', NcrControl);
  await press(/^WR-4/);
  server.fail('/api/ncr.php?a=parts_review', 'silence');
  await press('Zurückweisen');
  await pause();
  server.fail('/api/ncr.php?a=get', 'silence', 9);
  await act(async () => jest.advanceTimersByTime(TIMEOUT_MS));
  await pause();
  screen.getByText(/^Server antwortet nicht/);
});

test('selected parts go on together, after a question where photos are missing', async () => {
  await open('ingrid', NcrControl);
  await press('Alle auswählen', 'checkbox');
  await press('In Ordnung (2)');
  await screen.findByText(/^Teile ohne Foto zur Prüfung: 1/);
  await press('Abbrechen');
  expect(sent('parts_review')).toEqual([]);
  await press('In Ordnung (2)');
  await press('Ja');
  await read('Als in Ordnung vermerkt.');
  await screen.findByText('Hier ist kein Teil.');

  await press(/^Strahlen/, 'tab');
  await press('PF-5', 'checkbox');
  await fail('parts_stage', () => press('Weiter: Grundieren (1)'));
  await press('Weiter: Grundieren (1)');
  await read(/ ist gespeichert\.$/);
  expect(['WR-5', 'PF-5', 'AP-1'].map(label => part(label).stage)).toEqual([4, 2, 1]);
});

test('nobody decides over what a colleague has decided meanwhile', async () => {
  await open('ingrid', NcrControl);
  await press('Alle auswählen', 'checkbox');
  Object.assign(part('WR-4'), { stage: 3, rej: { note: 'Läufer' } });
  await press('In Ordnung (2)');
  await press('Ja');
  await read(/^WR-4 hat jetzt den Status „Zurückgewiesen · In Arbeit · Deckbeschichten“/);
  expect(sent('parts_review')).toEqual([]);

  await press(/^WR-5/);
  Object.assign(part('WR-5'), { stage: 3 });
  await press('In Ordnung');
  await press('Ja');
  await screen.findByText(/^WR-5 hat jetzt den Status „Zurückgewiesen/);
  await screen.findByRole('button', { name: 'Zur Prüfung geben' });
  expect(part('WR-5').chk_at).toBeUndefined();

  await type('Notiz zum Fehler', 'Innen');
  part('WR-5').note = 'Außen';
  await press('Speichern');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  await screen.findByText(/Außen/);
  expect(part('WR-5').note).toBe('Außen');
  await press('Speichern');
  await read(/ ist gespeichert\.$/);
  expect(part('WR-5').note).toBe('Innen');
});

const stages = () => painted().stages ?? [];
const addStage = () => void painted().stages?.splice(-1, 0, { tr: 'Ölçüm', de: 'Schichtdicke messen', en: '' });
const remove = (label: string) => () => {
  const { parts } = painted();
  parts.splice(parts.indexOf(part(label)), 1);
};

twoPeople('rejecting a part', {
  open: async () => {
    await open('ingrid', NcrControl);
    await press(/^WR-4/);
  },
  change: () => type('Notiz zur Prüfung', 'Kante'),
  save: () => pressAll('Zurückweisen', 'OK'),
  fail: how => server.fail('/api/ncr.php?a=parts_review', how),
  rival: () => void Object.assign(part('WR-4'), { stage: 3, rej: { note: 'Läufer innen', by: 'Markus' } }),
  other: addStage,
  remove: remove('WR-4'),
  hasMine: () => part('WR-4')?.rej?.note === 'Kante',
  hasRival: () => part('WR-4')?.rej?.note === 'Läufer innen',
  hasOther: () => stages().length === 6,
  canRepeat: false,
});

twoPeople('accepting a part', {
  open: async () => {
    await open('ingrid', NcrControl);
    await press(/^WR-5/);
  },
  change: async () => {},
  save: () => pressAll('In Ordnung', 'Ja', 'OK'),
  fail: how => server.fail('/api/ncr.php?a=parts_review', how),
  rival: () =>
    void Object.assign(part('WR-5'), { stage: 3, chk_at: undefined, rej: { note: 'Läufer innen', by: 'Markus' } }),
  other: addStage,
  remove: remove('WR-5'),
  hasMine: () => !!part('WR-5')?.chk_at,
  hasRival: () => part('WR-5')?.rej?.note === 'Läufer innen',
  hasOther: () => stages().length === 6,
  canRepeat: false,
});

/** What isn't shown of a part, and where it stands: that is told in other words. */
const hidden = ['id', 'stage', 'at', 'by'];

seenWhole('accepting a part', {
  async open() {
    Object.assign(part('WR-5'), { note: 'Läufer innen', rej: { note: 'Kante' } });
    await open('ingrid', NcrControl);
    await press(/^WR-5/);
  },
  decide: () => pressAll('In Ordnung', 'Ja'),
  stored: () => part('WR-5'),
  isDone: () => !!part('WR-5').chk_at,
  hidden,
});

seenWhole('taking a part out', {
  async open() {
    part('PF-1').note = 'Läufer innen';
    await open('ingrid', NcrParts);
    await press('PF-1', 'checkbox');
    await press('Ausgewählt: 1');
  },
  decide: () => pressAll('Entfernen', 'Entfernen'),
  stored: () => part('PF-1'),
  isDone: () => !part('PF-1'),
  hidden,
});

test('a part is not handed in while another repair stage has come behind its own', async () => {
  await open('jonas', NcrControl);
  await press(/^Deckbeschichten/, 'tab');
  await press(/^PF-1/);
  addStage();
  await pressAll('Zur Prüfung geben');
  expect([part('PF-1').stage, stages().length]).toEqual([3, 6]);
  screen.getByText('Inzwischen hat jemand anderes gespeichert');
  await press('Weiter: Schichtdicke messen');
});

test('whoever decides about a part that has left is told, and so is who writes of it', async () => {
  await open('ingrid', NcrControl);
  await press(/^WR-4/);
  await type('Notiz zur Prüfung', 'Kante');
  remove('WR-4')();
  await press('Zurückweisen');
  await read('Die gewählten Teile stehen nicht mehr in dieser NCR.');

  await press(/^Deckbeschichten/, 'tab');
  await press(/^PF-2/);
  expect(part('PF-2').note).toBeTruthy();
  await type('Notiz zum Fehler', ', innen');
  remove('PF-2')();
  await press('Speichern');
  await screen.findByText('Die gewählten Teile stehen nicht mehr in dieser NCR.');
});

test('several parts don’t go on while a photo of one of them still waits', async () => {
  await open('jonas', NcrParts);
  await press(/^PF-1/);
  await fail('part_upload', () => press('Foto hinzufügen · Nachher'));
  await press(/^PF-1/);
  await press('PF-1', 'checkbox');
  await press('PF-2', 'checkbox');
  await press('Ausgewählt: 2');
  await press('In Schritt setzen');
  await screen.findByText('Bitte zuerst Notizen und Fotos dieser Teile speichern: PF-1');
  expect(sent('parts_stage')).toEqual([]);
  await press('Schließen');
  await press(/^PF-1/);
  await press('Erneut versuchen');
  await press('Ausgewählt: 2');
  await press('In Schritt setzen');
  await waitFor(() => expect([part('PF-1').stage, part('PF-2').stage]).toEqual([1, 1]));
});

test('a part under repair goes to its check with its note', async () => {
  await open('jonas', NcrControl);
  await press(/^Deckbeschichten/, 'tab');
  await press(/^PF-1/);
  await userEvent.clear(screen.getByLabelText('Notiz zum Fehler'));
  await type('Notiz zum Fehler', 'Kanten vorgestrichen');
  server.fail('/api/ncr.php?a=part_note', 'lostRequest');
  await press('Zur Prüfung geben');
  await screen.findByRole('alert');
  expect(sent('parts_stage')).toEqual([]);
  await press('Zur Prüfung geben');
  await read('Zur Prüfung gegeben.');
  expect(part('PF-1')).toMatchObject({ stage: 4, note: 'Kanten vorgestrichen' });

  await press(/^Zu prüfen/, 'tab');
  await press(/^PF-1/);
  await screen.findByText('Die Prüfung macht die Qualitätsstelle.');
  expect(screen.queryByRole('button', { name: 'In Ordnung' })).toBeNull();
});

test('an acceptance is taken back, and a photo goes only after a question', async () => {
  await open('ingrid', NcrControl);
  await press(/^In Ordnung/, 'tab');
  await press(/^WR-1/);
  const { length } = part('WR-1').photos;
  await press('Foto entfernen');
  await press('Abbrechen');
  expect(part('WR-1').photos).toHaveLength(length);
  await fail('part_photo_remove', async () => {
    await press('Foto entfernen');
    await press('Löschen');
  });
  await press('Foto entfernen');
  await press('Löschen');
  await waitFor(() => expect(part('WR-1').photos).toHaveLength(length - 1));

  part('WR-1').chk_note = 'Nachgemessen';
  await press('Abnahme zurücknehmen');
  await screen.findByText(/^WR-1: Inzwischen hat jemand anderes gespeichert · Nachgemessen$/);
  expect(part('WR-1').chk_at).toBeDefined();
  server.fail('/api/ncr.php?a=parts_check', 'lostRequest');
  await press('Abnahme zurücknehmen');
  await screen.findByRole('alert');
  await press('Abnahme zurücknehmen');
  await read('Das Teil ist wieder zu prüfen.');
  expect(part('WR-1').chk_at).toBeUndefined();
});

test('the list shows how far each part is, and takes notes and decisions', async () => {
  const { openLink } = await open('ingrid', NcrParts);
  await screen.findByText('PF-1  IPE 200');
  await userEvent.press(screen.getAllByText('Zu prüfen')[0] as ReturnType<typeof screen.getByText>);
  expect(screen.queryByText('PF-1  IPE 200')).toBeNull();
  await press(/^WR-4/);
  await press('Notiz hinzufügen');
  await type('Notiz', 'Innen');
  // Another part opens with its own texts.
  await press(/^WR-5/);
  await press('Zurückweisen');
  await press('Zurückweisen');
  await read('Schreiben Sie, was noch fehlt.');
  await type('Was fehlt noch?', 'Läufer');
  await press('Zurückweisen');
  await read('Zurück zur Nacharbeit.');
  expect([part('WR-5').note, part('WR-5').rej?.note]).toEqual([undefined, 'Läufer']);

  await press(/^WR-4/);
  await fail('part_note', () => press('Speichern'));
  expect(screen.getByLabelText('Notiz')).toHaveDisplayValue('Innen');
  await press('Speichern');
  await press('Löschen');
  await press('Abbrechen');
  expect(part('WR-4').note).toBe('Innen');
  await press('Teil öffnen');
  expect(openLink).toHaveBeenCalledWith(expect.stringMatching(/^\/part\.php\?pid=7&kind=pos&id=/));
});

test('an accepted part is not moved, and that is said', async () => {
  await open('ingrid', NcrParts);
  await press('WR-1', 'checkbox');
  await press('Ausgewählt: 1');
  await press('In Schritt setzen');
  await screen.findByText(/^Schon in Ordnung und daher nicht verschoben: WR-1/);
  expect(sent('parts_stage')).toEqual([]);
});

test('parts leave a record only after a question, and for another one', async () => {
  jest.spyOn(AppState, 'addEventListener');
  await open('ingrid', NcrParts);
  await press('PF-1', 'checkbox');
  await press('Ausgewählt: 1');
  await press('Entfernen');
  await screen.findByText('Ausgewählte Teile (1) aus der NCR entfernen?');
  await screen.findByText(/^1 Teil ist noch nicht in Ordnung/);
  await press('Abbrechen');
  expect(part('PF-1')).toBeDefined();
  server.fail('/api/ncr.php?a=parts_remove', 'lostRequest');
  await press('Entfernen');
  await press('Entfernen');
  await screen.findByRole('alert');

  // The list loads behind the sheet, which shows nothing of it.
  Object.assign(part('PF-1') ?? {}, { note: 'Naht geprüft' });
  await wake();
  await press('Entfernen');
  await press('Entfernen');
  await screen.findByText(/^PF-1: .* · Naht geprüft$/);

  await press('In andere NCR');
  await press('Verschieben');
  await screen.findByText('Bitte zuerst eine NCR wählen.');
  const other = ncrs(server.state, 7).find(({ parts, status }) => status === 'in_fix' && parts.length === 300) as Ncr;
  await press(new RegExp(`^${other.code}`), 'checkbox');
  server.fail('/api/ncr.php?a=parts_move', 'lostRequest');
  await press('Verschieben');
  await screen.findByRole('alert');
  // There its repair would begin anew, whatever a colleague has just written of it.
  Object.assign(part('PF-1') ?? {}, { note: 'Naht geschliffen' });
  await press('Verschieben');
  await screen.findByText(/^PF-1: .* · Naht geschliffen$/);
  expect(part('PF-1')).toBeDefined();
  await press('Verschieben');
  await read(`Nach ${other.code} verschobene Teile: 1`);
  expect(screen.queryByRole('button', { name: /^PF-1/ })).toBeNull();
  await screen.findByRole('button', { name: /^PF-2/ });
  expect(other.parts.some(({ label }) => label === 'PF-1')).toBe(true);
});

test('parts are added from a pasted list; what another record holds only after a question', async () => {
  const free = painted().parts.pop()?.label ?? '';
  // Some marks are there twice in the project.
  const { groups, positions } = server.state.steel(7);
  const all = [...groups.map(({ code }) => code), ...positions.map(({ pos_no }) => pos_no)];
  const [{ label: held } = { label: '' }] = (
    ncrs(server.state, 7).find(({ parts }) => parts.length === 300)?.parts ?? []
  ).filter(({ label }) => all.filter(each => each === label).length === 1);
  await open('ingrid', NcrParts);
  await press('Teile hinzufügen');
  await type('Liste einfügen', `${free.toLowerCase()}, ${held}, X-99`);
  await press('Teile suchen');
  server.fail('/api/ncr.php?a=parts_add', 'lostRequest');
  await press('Teile hinzufügen · 2');
  await screen.findByRole('alert');
  await screen.findByText('Gefunden: 2 · nicht gefunden: 1: X-99');
  await press('Teile hinzufügen · 2');
  await screen.findByText(new RegExp(`stehen: 1 ${held} · `));
  await press('Abbrechen');
  expect(part(free)).toBeUndefined();
  await press('Teile hinzufügen · 2');
  await press('In beiden führen');
  await read('Hinzugefügte Teile: 2');
  expect([part(free), part(held)].every(Boolean)).toBe(true);
});

test('when a first try had worked although its answer was lost, the second says so', async () => {
  const free = painted().parts.pop()?.label ?? '';
  await open('ingrid', NcrParts);
  await press('Teile hinzufügen');
  await type('Liste einfügen', free);
  await press('Teile suchen');
  server.fail('/api/ncr.php?a=parts_add', 'lostReply');
  await press('Teile hinzufügen · 1');
  await screen.findByRole('alert');
  await press('Teile hinzufügen · 1');
  await read('Die gewählten Teile stehen schon in dieser NCR.');

  await press('PF-1', 'checkbox');
  await press('Ausgewählt: 1');
  await press('In andere NCR');
  const other = ncrs(server.state, 7).find(({ parts, status }) => status === 'in_fix' && parts.length === 300) as Ncr;
  await press(new RegExp(`^${other.code}`), 'checkbox');
  server.fail('/api/ncr.php?a=parts_move', 'lostReply');
  await press('Verschieben');
  await read('Die gewählten Teile stehen nicht mehr in dieser NCR.');
  expect(sent('parts_move')).toHaveLength(1);
});

test('of thousands of parts only those on screen are drawn', async () => {
  const key = manyParts(server.state, 7, 2000);
  await open('ingrid', NcrControl, key);
  await screen.findByText(/ von 2000 in Ordnung$/);
  expect(screen.getAllByRole('checkbox').length).toBeLessThan(60);
});
