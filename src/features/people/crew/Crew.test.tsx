import { screen } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, type } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../../standin/inTests';
import ProjCerts from './ProjCerts';
import Workers from './Workers';

beforeEach(() => void standinInTest('de'));

const screens = { projcerts: ProjCerts, workers: Workers };

test('the certificates of the crew, and those that somebody lacks', async () => {
  await openApp('markus', '/projcerts?pid=7', screens);
  await screen.findByText('Anforderung (vorhanden / nötig)');
  await type('Name, Beruf oder Zertifikat suchen…', 'niemand');
  await screen.findByText('Keine Person passt zum Filter.');
});

test('who works on the project, by trade', async () => {
  await openApp('markus', '/workers?pid=7', screens);
  await screen.findByText(/^Monteur · \d+$/);
  await press(/^Bereich: /);
  await press(/^Werkstatt · /, 'radio');
  expect(screen.queryByText(/^Monteur · \d+$/)).toBeNull();
});
