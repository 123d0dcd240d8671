import { screen, userEvent } from '@testing-library/react-native';
import { today } from '@/core/dates';
import { waitingWork } from '@/core/session/keptWork';
import { disk } from '@/platform/__mocks__/files';
import { picker } from '@/platform/__mocks__/pickFiles';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { standinInTest } from '../../../../standin/inTests';
import { allPurchases } from '../../../../standin/purchasing/purchases';
import PurchaseRequest from './PurchaseRequest';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
  for (const account of server.state.users) Object.assign(account, { lang: 'de', must_change_pw: false });
});

const open = (user: string, query: string) =>
  openApp(user, `/purchaserequest${query}`, { purchaserequest: PurchaseRequest });

const send = () => press('Anforderung senden');
const sent = (action: string) => server.received.filter(({ path }) => path.includes(`a=${action}`)).length;
const stored = (title: string) => allPurchases(server.state).filter(row => row.title === title);
async function told(text: string | RegExp) {
  await screen.findByText(text);
  await press('OK');
}

test('a buyer asks for somebody, with steel of the project and a file; a lost answer buys nothing twice', async () => {
  picker.files = [{ uri: 'file:///plan.pdf', name: 'Plan.pdf' }];
  disk.set('file:///plan.pdf', Buffer.from('plan'));
  await open('okan', '?pid=7');
  await press(/^Für wen/);
  await press(/^Jonas/, 'radio');
  await type('Was wird gebraucht?', 'Kantenschutz');
  await type('Menge', 'viele');
  expect(screen.getByDisplayValue('Stk')).toBeVisible();
  await press('Aus der Stückliste');
  await press(/^HE/, 'checkbox');
  await press('Übernehmen');
  await press('Datei wählen');
  await screen.findByText('Plan.pdf');
  await send();
  await told('Menge prüfen: Kantenschutz: viele');
  await userEvent.clear(screen.getAllByLabelText('Menge')[0] as ReturnType<typeof screen.getByLabelText>);
  await send();
  await told('Bitte angeben, bis wann es gebraucht wird.');
  await press(/^Gebraucht bis/);
  await press('Heute');

  server.fail('/api/buy.php?a=create', 'lostReply');
  await send();
  await told(/^Keine Verbindung/);
  expect(screen.getByDisplayValue('Kantenschutz')).toBeVisible();
  await send();
  await screen.findByText('Gesendete Anforderungen: 2');
  expect(screen.getAllByRole('link', { name: /^Einkauf · / })).toHaveLength(2);
  expect([sent('create'), sent('upload')]).toEqual([1, 1]);
  expect(stored('Kantenschutz')).toMatchObject([
    { by: expect.stringMatching(/^Jonas/), unit: 'adet', files: [expect.any(String)] },
  ]);
});

test('a request whose answer was lost is stored once, also when the app was closed meanwhile', async () => {
  picker.files = [{ uri: 'file:///plan.pdf', name: 'Plan.pdf' }];
  disk.set('file:///plan.pdf', Buffer.from('plan'));
  await open('okan', `?pid=7&need=${today()}`);
  await type('Was wird gebraucht?', 'Kantenschutz');
  await press('Datei wählen');
  await screen.findByText('Plan.pdf');
  server.fail('/api/buy.php?a=create', 'lostReply');
  await send();
  await told(/^Keine Verbindung/);
  const screens = () => ({ purchaserequest: require('./PurchaseRequest').default });
  await reopenApp('okan', `/purchaserequest?pid=7&need=${today()}`, screens, async () => {
    await screen.findByDisplayValue('Kantenschutz');
    await send();
    await screen.findByText('Gesendete Anforderungen: 1');
  });
  // A file that goes up again is another one: he would be asked whether he wants a second request.
  expect([stored('Kantenschutz').length, sent('upload')]).toEqual([1, 1]);
});

test('what looks the same is rented again only after a yes, and then once', async () => {
  const title = 'Teleskopstapler 17 m, 4 t';
  await open('jonas', `?pid=7&title=${encodeURIComponent(title)}`);
  await press('Wird gemietet', 'checkbox');
  await screen.findByRole('button', { name: 'Wohin?: Baustelle' });
  for (const field of [/^Miete von/, /^Miete bis/]) {
    await press(field);
    await press('Heute');
  }
  await send();
  await screen.findByText(/^gemietet /);
  await press('Abbrechen');
  expect(stored(title)).toHaveLength(1);
  await send();
  await screen.findByText(/^gemietet /);
  server.fail('/api/buy.php?a=create', 'lostReply');
  await press('Trotzdem senden');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Keine Verbindung/);
  // The shell leads back to it from other pages.
  expect(Object.keys(waitingWork.read())).toContainEqual(expect.stringContaining(title));
  await press('Trotzdem senden');
  await screen.findByText('Gesendete Anforderungen: 1');
  expect(stored(title)).toHaveLength(2);
});

test('lines are typed in any order, one goes again, and the server says in words what it has against the rest', async () => {
  await open('okan', `?pid=7&title=Kantenschutz&need=${today()}`);
  await press('Zeile hinzufügen');
  await press('Zeile hinzufügen');
  const quantities = await screen.findAllByLabelText('Menge');
  for (const [place, text] of ['5', '6', '7'].entries()) {
    await userEvent.type(quantities[place] as (typeof quantities)[0], text);
  }
  await userEvent.press(screen.getAllByRole('button', { name: 'Löschen' })[1] as (typeof quantities)[0]);
  await send();
  await told(/^Zeile 2:/);
  await type('Was wird gebraucht?', 'Gurte');

  Object.assign(server.state.users.find(({ username }) => username === 'okan') ?? {}, { role: 'viewer' });
  await send();
  await told('Dazu fehlt Ihnen die Berechtigung.');
  expect(screen.getAllByLabelText('Menge').map(({ props }) => props.value)).toEqual(['5', '7']);
});

test('without a project one is chosen first, and what came with the link stays', async () => {
  await open('okan', '?title=Kantenschutz');
  await screen.findByText('Bitte zuerst ein Projekt wählen.');
  expect(screen.queryByText('Anforderung senden')).toBeNull();
  await press(/^2417 · /, 'link');
  expect(await screen.findByDisplayValue('Kantenschutz')).toBeVisible();
});

test('who may not ask for anything gets no form', async () => {
  await open('friederike', '?pid=7');
  await screen.findByText('Dazu fehlt Ihnen die Berechtigung.');
  expect(screen.queryByText('Anforderung senden')).toBeNull();
});
