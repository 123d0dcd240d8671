import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { ncrs, type Ncr as StoredNcr } from '../../../../standin/ncr/ncrs';
import Ncr from '../register/Ncr';

/** About twelve parts, each painted anew. */
const COATING = 'ncr:7-37';

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest();
  for (const account of server.state.users) Object.assign(account, { lang: 'de', must_change_pw: false });
  await openApp('ingrid', `/ncr?pid=7&open=${COATING}&step=open`, { ncr: Ncr });
  await screen.findByRole('tab', { name: 'Übersicht' });
});

const stored = () => ncrs(server.state, 7).find(({ key }) => key === COATING) as StoredNcr;

async function read(text: string | RegExp) {
  await screen.findByText(text);
  await press('OK');
}

test('somebody always follows it; whom a colleague has added stays', async () => {
  await press('Ändern');
  await userEvent.type(await screen.findByLabelText('Name oder Rolle suchen'), 'LOWEN');
  expect(screen.queryByRole('checkbox', { name: /^Jonas/ })).toBeNull();
  await press(/^Ingrid/, 'checkbox');
  await userEvent.clear(screen.getByLabelText('Name oder Rolle suchen'));
  await press(/^Jonas/, 'checkbox');
  await press('Speichern');
  await screen.findByText('Bitte mindestens eine Person wählen.');
  await press(/^Okan/, 'checkbox');
  stored().followers.push(server.state.users.find(({ name }) => name.startsWith('Petra'))?.id ?? 0);
  server.fail('/api/ncr.php?a=followers', 'lostRequest');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  await press('Speichern');
  await read('NCR-037 ist gespeichert.');
  screen.getByText(/^Verfolgt von: (Okan Şimşek, Petra|Petra \S+, Okan)/);
  expect(stored().followers).toHaveLength(2);
});

test('with a new stage, parts stay in theirs, also when it is sent again after a lost answer', async () => {
  const before = stored().parts.map(({ stage }) => stored().stages?.[stage]?.de);
  await press('Schritte ändern');
  await press('Schritt hinzufügen');
  await userEvent.type(screen.getAllByLabelText('Deutsch').at(-1) as never, 'Trocknen');
  await press('Nach oben');
  await userEvent.press(screen.getAllByRole('button', { name: 'Nach oben' }).at(-2) as never);
  server.fail('/api/ncr.php?a=stages_save', 'lostReply');
  await press('Speichern');
  await read(/^Keine Verbindung/);
  await press('Speichern');
  await read('Schritte gespeichert.');
  expect(stored().stages?.map(({ de }) => de)).toEqual([
    'Festgestellt',
    'Strahlen',
    'Grundieren',
    'Trocknen',
    'Deckbeschichten',
    'Kontrolle',
  ]);
  expect(stored().parts.map(({ stage }) => stored().stages?.[stage]?.de)).toEqual(before);
});

test('a colleague’s new names stay, and the parts in their stages', async () => {
  const before = stored().parts.map(({ stage }) => stage);
  await press('Schritte ändern');
  await userEvent.type(screen.getAllByLabelText('Deutsch').at(-1) as never, ' MT');
  Object.assign(stored().stages?.[1] ?? {}, { de: 'Sweepen', tr: 'Süpürme' });
  await press('Speichern');
  await read('Schritte gespeichert.');
  expect(stored().stages?.map(({ de }) => de)).toMatchObject({ 1: 'Sweepen', 4: 'Kontrolle MT' });
  expect(stored().parts.map(({ stage }) => stage)).toEqual(before);
});

test('a stage in which parts stand doesn’t go unasked', async () => {
  await press('Schritte ändern');
  await userEvent.press(screen.getAllByRole('button', { name: 'Löschen' })[0] as never);
  await press('Speichern');
  await screen.findByText('Diese Schritte fallen weg, obwohl Teile darin stehen: Strahlen');
  await press('Abbrechen');
  expect(stored().stages).toHaveLength(5);
  await press('Speichern');
  await press('Speichern');
  await read('Schritte gespeichert.');
  expect(stored().stages).toHaveLength(4);
});

twoPeople('the name of a repair stage', {
  open: () => press('Schritte ändern'),
  change: () => userEvent.type(screen.getAllByLabelText('Deutsch')[1] as never, ' 2'),
  save: () => pressAll('Speichern', 'OK'),
  fail: how => server.fail('/api/ncr.php?a=stages_save', how),
  rival: () => Object.assign(stored().stages?.[2] ?? {}, { de: 'Primer' }),
  other: () => Object.assign(stored().stages?.[1] ?? {}, { de: 'Sweepen' }),
  remove: () => stored().stages?.splice(2, 1),
  hasMine: () => stored().stages?.some(({ de }) => de === 'Grundieren 2') ?? false,
  hasRival: () => stored().stages?.some(({ de }) => de === 'Primer') ?? false,
  hasOther: () => stored().stages?.[1]?.de === 'Sweepen',
});

test('what it costs is reckoned anew; a figure that is none isn’t sent', async () => {
  await press('Kosten', 'tab');
  // Where nothing was it isn't taken for nothing either.
  await userEvent.type(screen.getByLabelText('Stundensatz (€/Std.)'), '12,5,');
  await press('Speichern');
  await read(/^Gültige Zahl/);
  await userEvent.clear(screen.getByLabelText('Stundensatz (€/Std.)'));
  const hours = screen.getByLabelText('Weitere Stunden');
  await userEvent.clear(hours);
  await userEvent.type(hours, '12,5,');
  await press('Speichern');
  await read(/^Gültige Zahl/);
  await userEvent.clear(hours);
  await userEvent.type(hours, '1.010,5');
  await press(/^Fotos/, 'tab');
  await press('Schließen');
  await screen.findByText(/nicht gespeichert/);
  await press('Abbrechen');
  await press('Kosten', 'tab');
  stored().cost = 80;
  server.fail('/api/ncr.php?a=extra_save', 'lostRequest');
  await press('Speichern');
  await read(/^Keine Verbindung/);
  await press('Speichern');
  await read('NCR-037 ist gespeichert.');
  await waitFor(() => expect(stored()).toMatchObject({ hours_manual: 1010.5, cost: 80 }));
  screen.getByText('Gesamt: 50.605,00 €');
});
