import { fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { standinInTest } from '../../../../standin/inTests';
import { HALL } from '../../../../standin/sample/projects';
import { packagesOf } from '../../../../standin/shipping/packages';
import { loadOf, shipments } from '../../../../standin/shipping/shipments';
import Shipping from '../board/Shipping';
import type { ShippingState } from '../records';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, query = '') => openApp(user, `/shipping?pid=${HALL}${query}`, { shipping: Shipping });
const sent = (action: string) => server.received.filter(({ path }) => path.includes(`a=${action}&`));

function packageIn(state: ShippingState) {
  const found = packagesOf(server.state, HALL).find(({ st }) => st === state);
  if (!found) throw new Error(`No package: ${state}`);
  return found;
}
const now = (id: unknown) => packagesOf(server.state, HALL).find(each => each.id === id);
const listOf = (id: unknown) => server.state.steel(HALL).packlists.find(each => each.id === id);

test('the site counts what came; a lost answer never books it twice', async () => {
  const pack = packageIn('way');
  const [unit] = pack.units;
  await open('emre', '&view=in');
  await press('Annehmen');
  await retype(`${unit?.label}: Angekommen`, 'zwei');
  await press('Annehmen');
  expect(await screen.findByRole('alert')).toHaveTextContent(`Menge prüfen: ${unit?.label}: zwei`);
  expect(sent('receive')).toHaveLength(0);

  await retype(`${unit?.label}: Angekommen`, '0');
  server.fail('/api/ship.php?a=receive', 'lostReply');
  await press('Annehmen');
  expect(await screen.findByText(/Keine Verbindung/)).toBeTruthy();
  await press('Annehmen');
  await screen.findByText('Angenommen. Was fehlt, ist gemeldet.');
  expect(sent('receive')).toHaveLength(1);
  expect(now(pack.id)).toMatchObject({ st: 'done', short: true });
});

test('a receipt whose answer was lost waits no longer than until its user sees it, also when the app has ended', async () => {
  const [unit] = packageIn('way').units;
  await open('emre', '&view=in');
  await press('Annehmen');
  await retype(`${unit?.label}: Angekommen`, '0');
  server.fail('/api/ship.php?a=receive', 'lostReply');
  await press('Annehmen');
  await screen.findByText(/Keine Verbindung/);
  await reopenApp(
    'emre',
    '/',
    () => ({ shipping: require('../board/Shipping').default }),
    async () => {
      await press('Ansehen');
      await press('Seite öffnen');
      await screen.findByText(/^Angenommen am .*Emre/);
      await press('Schließen');
      expect(screen.queryByText('Später senden')).toBeNull();
      expect(screen.queryByText('Ansehen')).toBeNull();
    },
  );
});

test('a colleague who was faster is named, and what was counted stays', async () => {
  const pack = packageIn('way');
  const [unit] = pack.units;
  await open('emre', '&view=in');
  await press('Annehmen');
  await retype(`${unit?.label}: Angekommen`, '0');
  Object.assign(listOf(pack.id) ?? {}, { status: 'teslim', received_by: 'Petra Vogl', received_at: '2030-05-02' });
  await press('Annehmen');
  await screen.findByText(/^Angenommen am .*Petra Vogl/);
  expect(screen.getByLabelText(`${unit?.label}: Angekommen`)).toHaveDisplayValue('0');
  expect(sent('receive')).toHaveLength(0);
});

test('a colleague who has counted the same is not taken for the user, whose note stays', async () => {
  const pack = packageIn('way');
  await open('emre', '&view=in');
  await press('Annehmen');
  await retype('Notiz', 'Kran kam spät');
  server.fail('/api/ship.php?a=receive', 'lostRequest');
  await press('Annehmen');
  await screen.findByText(/Keine Verbindung/);
  Object.assign(listOf(pack.id) ?? {}, { status: 'teslim', received_by: 'Petra Vogl', received_at: '2030-05-02' });
  await press('Annehmen');
  await screen.findByText(/^Angenommen am .*Petra Vogl/);
  expect(screen.queryByText(/^Angenommen, alles da/)).toBeNull();
  expect(screen.getByLabelText('Notiz')).toHaveDisplayValue('Kran kam spät');
});

test('what was counted stays when a colleague has cancelled the package', async () => {
  const pack = packageIn('way');
  const [unit] = pack.units;
  await open('emre', '&view=in');
  await press('Annehmen');
  await retype(`${unit?.label}: Angekommen`, '0');
  const steel = server.state.steel(HALL);
  steel.packlists = steel.packlists.filter(({ id }) => id !== pack.id);
  await press('Annehmen');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Inzwischen geändert/);
  expect(screen.getByLabelText(`${unit?.label}: Angekommen`)).toHaveDisplayValue('0');
});

test('a package that has arrived meanwhile is not cancelled unseen', async () => {
  const pack = packageIn('way');
  await open('markus', '&tab=sent');
  await userEvent.press((await screen.findAllByRole('button', { name: 'Stornieren' }))[0] as ReactTestInstance);
  Object.assign(listOf(pack.id) ?? {}, { status: 'teslim' });
  await press('OK');
  await screen.findByText(/^Inzwischen geändert/);
  expect(sent('cancel')).toHaveLength(0);
});

test('with a received package its receipt goes only after a question that names it', async () => {
  const { id, no, received_by } = packageIn('done');
  await open('markus', '&tab=sent');
  await press(`${no} · Öffnen`);
  await userEvent.press((await screen.findAllByRole('button', { name: 'Stornieren' })).at(-1) as ReactTestInstance);
  await screen.findByText(new RegExp(`Angenommen am .*${received_by} Notiz und Fotos der Annahme gehen`));
  await press('Abbrechen');
  expect(now(id)).toMatchObject({ st: 'done', received_by });
});

test('the site receives a truck that nobody has marked as sent, and products that come later', async () => {
  const { id, no, std } = packageIn('prep');
  await open('emre', '&view=in');
  await press(`${no} · Öffnen`);
  await screen.findByText(/^Der Versand ist nicht eingetragen/);
  await userEvent.press((await screen.findAllByRole('button', { name: 'Annehmen' })).at(-1) as ReactTestInstance);
  await retype(`${std[0]?.code}: Angekommen`, '4');
  await press('Annehmen');
  await screen.findByText('Angenommen. Was fehlt, ist gemeldet.');
  await press(/^Fehlt/, 'tab');
  await userEvent.press((await screen.findAllByRole('button', { name: 'Ist jetzt da' }))[0] as ReactTestInstance);
  await waitFor(() => expect(now(id)).toMatchObject({ st: 'done', short: false }));
});

test('a package is sent at once, and deleted after a question', async () => {
  const pack = packageIn('prep');
  await open('markus');
  await press('Löschen');
  await press('Abbrechen');
  expect(now(pack.id)).toBeTruthy();
  await press('Versenden');
  await screen.findByText('Das Packstück ist unterwegs.');
  expect(now(pack.id)).toMatchObject({ st: 'way' });
});

test('pieces that are missing after all are reported once, though the app has ended after a lost answer', async () => {
  const pack = packageIn('done');
  await open('markus', '&tab=sent');
  await press(`${pack.no} · Öffnen`);
  await userEvent.press((await screen.findAllByRole('button', { name: 'Fehlt' }))[0] as ReactTestInstance);
  await retype('Fehlende Stücke', '0');
  await press('Fehlt');
  expect(await screen.findByRole('alert')).toBeTruthy();
  expect(sent('missing')).toHaveLength(0);
  await retype('Fehlende Stücke', '1');
  server.fail('/api/ship.php?a=missing', 'lostReply');
  await press('Fehlt');
  await screen.findByText(/Keine Verbindung/);
  await reopenApp(
    'markus',
    `/shipping?pid=${HALL}&tab=sent`,
    () => ({ shipping: require('../board/Shipping').default }),
    async () => {
      await press(`${pack.no} · Öffnen`);
      await userEvent.press((await screen.findAllByRole('button', { name: 'Fehlt' }))[0] as ReactTestInstance);
      await press('Fehlt');
      await screen.findByText('Fehlmenge gemeldet.');
    },
  );
  expect(sent('missing')).toHaveLength(1);
});

test('a shortage that waits is reported once, whatever its user has done meanwhile', async () => {
  const pack = packageIn('done');
  await open('markus', '&tab=sent');
  await press(`${pack.no} · Öffnen`);
  const openFirst = async (name: string) =>
    userEvent.press((await screen.findAllByRole('button', { name }))[0] as ReactTestInstance);
  await openFirst('Fehlt');
  await retype('Fehlende Stücke', '1');
  server.fail('/api/ship.php?a=missing', 'lostReply');
  await press('Fehlt');
  await screen.findByText(/Keine Verbindung/);
  await press('Schließen');
  await press('Später senden');

  await press(/^Plan/, 'tab');
  await openFirst('Nutzlast: Ändern');
  await retype('Nutzlast (t)', '23');
  await press('Speichern');
  await screen.findByText('Nutzlast gespeichert.');
  await press(/^Versandt/, 'tab');
  await openFirst('Fehlt');
  await press('Fehlt');
  await screen.findByText('Fehlmenge gemeldet.');
  expect(sent('missing')).toHaveLength(1);
});

test('what was missing is sent again after a question, or has arrived', async () => {
  await open('markus', '&tab=miss');
  await press('Nachsenden');
  await press('Abbrechen');
  expect(sent('resend')).toHaveLength(0);
  await press('Ist jetzt da');
  await screen.findByText('Es fehlt nichts.');
});

test('parts that have turned up are ticked one after the other without a wait', async () => {
  const pack = packageIn('done');
  loadOf(server.state, HALL, String(pack.id)).missing.set(pack.units[0]?.key ?? '', 1);
  await open('markus', '&tab=miss');
  const buttons = await screen.findAllByRole('button', { name: 'Ist jetzt da' });
  expect(buttons).toHaveLength(2);
  for (const button of buttons) fireEvent.press(button);
  await screen.findByText('Es fehlt nichts.');
});

test('the history is searched, in the language of the user', async () => {
  const { no } = packageIn('done');
  const { log } = shipments(server.state, HALL);
  const old = { kind: 'plan', text: 'Eski not', by_name: null, at: '2020-01-02 10:00' } as const;
  log.unshift(...Array.from({ length: 40 }, () => ({ ...old })));
  await open('markus', '&tab=log');
  await press('Ältere anzeigen');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Ältere anzeigen' })).toBeNull());
  expect(sent('log_list').at(-1)?.path).toContain('off=40');
  expect((await screen.findAllByText(/versendet \(unterwegs\)/)).length).toBeGreaterThan(1);
  await userEvent.type(screen.getByLabelText('Teil, Packstück oder Person suchen'), `${no} sevk`);
  await waitFor(() => expect(screen.getAllByText(/versendet \(unterwegs\)/).length).toBe(1));
});
