import { screen } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { HALL } from '../../../../standin/sample/projects';
import Checklist from './Checklist';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

async function open() {
  await openApp('markus', `/setuplegacy?pid=${HALL}&step=client`, { setuplegacy: Checklist });
  await press('Öffnen');
  await screen.findByText('Links');
}

const steel = () => server.state.steel(HALL);
const removeProject = () => {
  server.state.projects = server.state.projects.filter(({ id }) => id !== HALL);
};

test('a link that finds no line waits in its sheet, and the shell opens that', async () => {
  await open();
  await type('Für wen *', 'Bauherr Süd');
  server.isOffline = true;
  await pressAll('Link erstellen', 'Schließen', 'Später senden');
  expect(screen.queryByLabelText('Für wen *')).toBeNull();
  server.isOffline = false;
  await pressAll('Ansehen', 'Seite öffnen', 'Link erstellen');
  expect(steel().links.filter(({ label }) => label === 'Bauherr Süd')).toHaveLength(1);
  expect(screen.queryByText(/wartet auf Versand/)).toBeNull();
});

twoPeople('the settings of the portal', {
  open,
  change: () => retype('Hinweis an den Kunden', 'Neu'),
  save: () => pressAll('Einstellungen speichern'),
  fail: how => server.fail('/api/setup.php?a=cl_settings', how),
  rival: () => Object.assign(steel().portal, { note: 'Anders' }),
  other: () => Object.assign(steel().portal, { contact_name: 'Petra' }),
  remove: removeProject,
  hasMine: () => steel().portal.note === 'Neu',
  hasRival: () => steel().portal.note === 'Anders',
  hasOther: () => steel().portal.contact_name === 'Petra',
});

twoPeople('revoking a link', {
  open() {
    steel().links.splice(1);
    return open();
  },
  change: () => press('Widerrufen'),
  async save() {
    if (!screen.queryByRole('button', { name: 'Ja' })) await pressAll('Widerrufen');
    await pressAll('Ja', 'OK');
  },
  fail: how => server.fail('/api/setup.php?a=cl_revoke', how),
  rival: () => Object.assign(steel().links[0] ?? {}, { state: 'active', url: '/client.php?k=neu' }),
  other: () => Object.assign(steel().portal, { note: 'Anders' }),
  remove: removeProject,
  hasMine: () => steel().links[0]?.state === 'revoked',
  hasRival: () => steel().links[0]?.url === '/client.php?k=neu',
  hasOther: () => steel().portal.note === 'Anders',
});
