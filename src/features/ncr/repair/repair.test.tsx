import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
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
  await read('Bitte mindestens eine Person wählen.');
  await press(/^Okan/, 'checkbox');
  stored().followers.push(server.state.users.find(({ name }) => name.startsWith('Petra'))?.id ?? 0);
  server.fail('/api/ncr.php?a=followers', 'lostRequest');
  await press('Speichern');
  await read(/^Keine Verbindung/);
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

test('stages that a colleague has changed meanwhile are compared first', async () => {
  await press('Schritte ändern');
  await userEvent.type(screen.getAllByLabelText('Deutsch').at(-1) as never, ' MT');
  const [, first] = stored().stages ?? [];
  Object.assign(first ?? {}, { de: 'Sweepen' });
  await press('Speichern');
  await read(/steht inzwischen etwas anderes/);
  screen.getByText(/^Inzwischen hat jemand anderes gespeichert: .* Sweepen · /);
  expect(stored().stages?.at(-1)?.de).toBe('Kontrolle');
  await press('Speichern');
  await read('Schritte gespeichert.');
  expect(stored().stages?.map(({ de }) => de)).toMatchObject({ 1: 'Strahlen', 4: 'Kontrolle MT' });
});

test('what it costs is reckoned anew; a figure that is none isn’t sent', async () => {
  await press('Kosten', 'tab');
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
  screen.getByText('Gesamt: 58.689 €');
});
