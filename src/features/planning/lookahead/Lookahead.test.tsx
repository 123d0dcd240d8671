import { fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { notes } from '../../../../standin/planning/lookahead/notes';
import Lookahead from './Lookahead';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user = 'markus', pid = 7) => openApp(user, `/lookahead?pid=${pid}`, { lookahead: Lookahead });

const stored = () => notes(server.state, 7);
const sent = (path: string) => server.received.filter(each => each.method === 'POST' && each.path.includes(path));

const STRATEGY = 'Wie holen wir den Verzug auf?';
/** Without leaving the field. */
const write = (text: string) => fireEvent.changeText(screen.getByLabelText(STRATEGY), text);

async function save() {
  await userEvent.press(screen.getAllByRole('button', { name: 'Speichern' })[0] as never);
  await pause();
  await pressAll('OK');
}

const NOTE = '/api/lookahead.php?a=note';

test('a planner sees the weeks, the delays and where they lead', async () => {
  const app = await open();
  await screen.findByText(/^Im Verzug \(\d+\)$/);
  expect(screen.getAllByText('Diese Woche')).toHaveLength(1);
  await press(/^Ab Woche/);
  expect(screen.getAllByRole('radio', { name: /Diese Woche$/ })).toHaveLength(1);
  await press(/Diese Woche$/, 'radio');
  expect(screen.getAllByText('◆ Abnahme Haupttragwerk')).toHaveLength(2);

  await press('Terminplan');
  await waitFor(() => expect(screen.queryByText(/Teileplan/)).toBeNull());
  screen.getByText(/^Im Verzug \([1-9]\)$/);
  // It is late, and nobody has said since when.
  screen.getByText('Freigabe Brandschutz');

  await press(/^◆ Abnahme Haupttragwerk/, 'link');
  await waitFor(() => expect(app.getPathnameWithParams()).toBe('/schedule?pid=7'));
});

test('who may not write reads the notes; a failed load can be tried again', async () => {
  server.fail('/api/lookahead.php?a=get', 'broken');
  await open('emre');
  await press('Erneut versuchen');
  await screen.findByText(stored().strategy ?? '');
  expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull();
});

test('a completed project isn’t planned any more', async () => {
  await open('selin', 3);
  await screen.findByText('Nicht begonnen');
  expect(screen.queryByRole('button', { name: 'Sammelplanung' })).toBeNull();
});

test('a note is sent when its field goes, and kept where that fails', async () => {
  const app = await open();
  await screen.findByLabelText(STRATEGY);
  server.fail(NOTE, 'lostRequest');
  write('Zweiter Kran');
  app.unmount();
  await pause();
  expect(sent(NOTE)).toHaveLength(1);

  await open();
  expect(await screen.findByLabelText(STRATEGY)).toHaveDisplayValue('Zweiter Kran');
  screen.getByText('Noch nicht gespeichert');
  write('  ');
  fireEvent(screen.getByLabelText(STRATEGY), 'blur');
  await waitFor(() => expect(stored().strategy).toBe(''));
  await screen.findByText('Gespeichert.');
});

test('a note that waits is in view also when its week is no longer chosen', async () => {
  await open();
  await press('8 Wochen');
  const [last] = screen.getAllByLabelText('Notiz zur Woche').slice(-1);
  server.fail(NOTE, 'lostRequest');
  fireEvent.changeText(last as never, 'Kran frei');
  await press('2 Wochen');
  await pause();
  expect(screen.getAllByLabelText('Notiz zur Woche')).toHaveLength(3);
  fireEvent(screen.getByDisplayValue('Kran frei'), 'blur');
  await waitFor(() => expect(Object.values(stored())).toContain('Kran frei'));
  await waitFor(() => expect(screen.getAllByLabelText('Notiz zur Woche')).toHaveLength(2));
});

test('only a press replaces what a colleague has written meanwhile', async () => {
  const app = await open();
  await screen.findByLabelText(STRATEGY);
  write('Zweiter Kran');
  Object.assign(stored(), { strategy: 'Nachtschicht' });
  const leave = () => fireEvent(screen.getByLabelText(STRATEGY), 'blur');
  leave();
  await save();
  leave();
  await pause();
  app.unmount();
  await pause();
  expect(stored().strategy).toBe('Nachtschicht');

  await open();
  expect(await screen.findByLabelText(STRATEGY)).toHaveDisplayValue('Zweiter Kran');
  screen.getByText(/Nachtschicht$/);
});

test.each(['', ' '])('a note that is taken back after a lost answer is stored so, with "%s" behind it', async end => {
  await open();
  const before = stored().strategy ?? '';
  await screen.findByLabelText(STRATEGY);
  const notes: unknown[] = [];
  server.fail(NOTE, 'lostReply');
  for (const text of ['Neu', before + end]) {
    write(text);
    await save();
    notes.push(stored().strategy);
  }
  expect(notes).toEqual(['Neu', before]);
});

twoPeople('the note on a delay', {
  async open() {
    await open();
    await screen.findByLabelText(STRATEGY);
    // What the last case couldn't save still stands there.
    write(stored().strategy ?? '');
  },
  change: async () => write('Neu'),
  save,
  fail: how => server.fail(NOTE, how),
  rival: () => Object.assign(stored(), { strategy: 'Nachtschicht' }),
  other: () => Object.assign(stored(), { '2030-01': 'Kran' }),
  remove: () => Object.assign(stored(), { strategy: '' }),
  hasMine: () => stored().strategy === 'Neu',
  hasRival: () => stored().strategy === 'Nachtschicht',
  hasOther: () => stored()['2030-01'] === 'Kran',
});
