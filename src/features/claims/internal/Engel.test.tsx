import { screen } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, type } from '@/shell/frame/testing/press';
import { pressAll } from '@/shell/frame/testing/twoPeople';
import { notices } from '../../../../standin/claims/notices';
import { standinInTest } from '../../../../standin/inTests';
import Engel from './Engel';

test('a hindrance is filed once in the project that was chosen, also when the answer got lost, and then stands there', async () => {
  const server = standinInTest('de');
  const app = await openApp('emre', '/engel?new=1&area=site', { engel: Engel });
  await choose(/^Projekt/, /Halle/);
  await type('Was ist passiert *', 'Kran steht');
  server.fail('/api/claims.php?a=hind_int_save', 'lostReply');
  await pressAll('Melden', 'Melden');
  expect(notices(server.state, 7).filter(({ description }) => description === 'Kran steht')).toMatchObject([
    { area: 'site', responsible: 'intern' },
  ]);
  await screen.findByText('Kran steht');
  expect(app.getSearchParams().pid).toBe('7');
});
