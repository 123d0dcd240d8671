import { screen } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pressAll } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import SiteAreas from './SiteAreas';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string) => openApp(user, '/setupkonum?pid=7', { setupkonum: SiteAreas });
const partsIn = (zone: string) => server.state.steel(7).groups.filter(part => part.zone === zone).length;
const saves = () => server.received.filter(({ path }) => path.includes('a=konum_save'));

test('parts follow the new name of their area, and no two areas become one', async () => {
  await open('markus');
  const parts = partsIn('Achse 13–16');
  const [both] = server.state.steel(7).positions.filter(part => !part.group_id);
  Object.assign(both ?? {}, { zone: 'Achse 5–8, Achse 13–16' });
  const rename = async (to: string) => {
    await retype('Name des Bereichs', to);
    await press('Speichern');
  };
  await screen.findByText('Achse 13–16');
  // Of the last one.
  await pressAll('Umbenennen');
  await rename('achse 5–8');
  await screen.findByText('Es gibt schon einen Bereich „Achse 5–8“.');
  await rename('Achse 1, 2');
  await screen.findByText('Der Name darf kein Komma enthalten.');
  expect(saves()).toEqual([]);

  server.fail('/api/kurulum.php?a=konum_save', 'lostReply');
  await rename('Nordhalle');
  await pressAll('Speichern');
  await screen.findByText('Nordhalle');
  expect(partsIn('Nordhalle')).toBe(parts);
  expect(both?.zone).toBe('Achse 5–8, Nordhalle');
  expect(saves()).toHaveLength(1);
});

test('suggestions that are there already are not added again', async () => {
  await open('markus');
  await type('Name des Bereichs', 'Dach');
  await press('Bereich hinzufügen');
  await screen.findByText('Bereiche gespeichert.');
  await press('Vorschläge übernehmen');
  await screen.findByText('Südseite');
  expect(saves().at(-1)?.body).toMatchObject({ op: 'add', names: expect.not.arrayContaining(['Dach']) });
  expect(screen.queryByRole('button', { name: 'Vorschläge übernehmen' })).toBeNull();
});

test('an area with parts is deleted after a question that counts them', async () => {
  await open('markus');
  await press('Löschen: Achse 5–8');
  await screen.findByText(/^Bereich „Achse 5–8“ löschen\? So viele Teile/);
  await pressAll('Löschen');
  await screen.findByText('Bereiche gespeichert.');
  expect(partsIn('Achse 5–8')).toBe(0);
});
