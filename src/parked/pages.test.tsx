import { screen, waitFor } from '@testing-library/react-native';
import { ProjectView } from '@/features/dashboard/Dashboard';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { standinInTest } from '../../standin/inTests';
import { HALL } from '../../standin/sample/projects';
import PortfolioPage from './PortfolioPage';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

test('the portfolio stands on a page of its own, for the group or one company', async () => {
  await openApp('selin', '/management', { management: PortfolioPage });
  await screen.findByText('Fotos');
  await press('TAVIK DE');
  await waitFor(() => expect(server.received.at(-1)?.path).toBe('/api/home.php?a=mgmt&co=tavik_de'));
});

test('the overview of a project may end with the links of the account', async () => {
  await openApp('selin', '/project', { project: () => <ProjectView root pid={HALL} /> });
  await screen.findByRole('link', { name: 'Mein Konto löschen' });
});
