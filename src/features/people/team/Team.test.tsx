import { screen } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { pressAll } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { certRequests } from '../../../../standin/people/certRequests';
import { memberIn, people } from '../../../../standin/people/people';
import { requirements } from '../../../../standin/people/requirements';
import Team from './Team';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user = 'markus', query = '') => openApp(user, `/team?pid=7${query}`, { team: Team });
const size = () => people(server.state).filter(person => memberIn(person, 7)).length;

test('somebody whose certificate has run out is asked about before he joins the team', async () => {
  const person = people(server.state).find(each => !memberIn(each, 7) && !each.left_at);
  if (!person) throw new Error('Everybody is in the team.');
  person.certs = [{ cert_code: 'height', valid_until: '2020-01-01' }];
  const before = size();
  await open('markus', '&assign=1');
  await press(new RegExp(`^${person.name}`), 'checkbox');
  await pressAll('Zuweisen');
  expect(size()).toBe(before);
  await pressAll('Trotzdem zuweisen');
  expect(size()).toBe(before + 1);
});

test('a request whose answer got lost is no second purchase', async () => {
  const before = certRequests(server.state).length;
  await open('markus', '&hash=req');
  await press('Nachweis anfordern');
  server.fail('/api/certs.php?a=request', 'lostReply');
  await pressAll('Anfordern', 'Anfordern');
  expect(certRequests(server.state)).toHaveLength(before + 1);
});

test('a site manager chooses only his own people', async () => {
  await open('emre');
  await screen.findByText(/^Sie können nur den Bereich baustelle ändern|^.*nur den Bereich/i);
  expect(screen.getAllByRole('button', { name: 'Zuweisen' })).toHaveLength(1);
});

test('a requirement for certain trades names them', async () => {
  const before = requirements(server.state, 7).length;
  await open('markus', '&hash=req');
  await press('Anforderung hinzufügen');
  await press(/^Wer ihn braucht: /);
  await press('Bestimmte Gewerke', 'radio');
  await pressAll('Hinzufügen');
  await screen.findByText('Bitte mindestens ein Gewerk wählen.');
  expect(requirements(server.state, 7)).toHaveLength(before);
});
