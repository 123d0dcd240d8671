import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { setLang } from '@/core/texts';
import { openApp } from '@/shell/frame/testing/openApp';
import { standinInTest } from '../../../../standin/inTests';
import PartRev from './PartRev';
import { claimText, doneText, kgChange } from './words';

test('the list leads to a revision and back, also after a failed load', async () => {
  const server = standinInTest();
  server.fail('/api/partrev.php', 'broken');
  const app = await openApp('markus', '/partrev?pid=7&open=99', { partrev: PartRev });
  await userEvent.press(await screen.findByRole('button', { name: 'Erneut versuchen' }));

  await screen.findByText('1 Teil · +47,1 kg');
  expect(screen.getAllByText('NT-03')).toHaveLength(1);
  await userEvent.press(screen.getByText(/Kopfplatten und Torrahmen/));
  await screen.findByText(/^Mehrstunden: 6,0 · Gewichtsänderung: −1,6 kg · Nachtrag: 300 €$/);
  screen.getByText(/\+87,3 kg · 29,5 Std\. · 18 kg Schrott$/);
  screen.getByText(/^Auf dem Handy nur zur Ansicht/);
  expect(screen.queryByText('Diese Revision betrifft keine Teile.')).toBeNull();

  act(() => router.back());
  await waitFor(() => expect(screen.queryByText(/^Mehrstunden/)).toBeNull());
  await userEvent.press(screen.getByText('Index A'));
  await screen.findByText('Diese Revision betrifft keine Teile.');
  await userEvent.press(screen.getByRole('button', { name: 'Alle Revisionen' }));
  await waitFor(() => expect(app.getSearchParams()).toEqual({ pid: '7', open: '99' }));
});

test('a link opens a revision, and the list takes its place', async () => {
  standinInTest('de');
  const app = await openApp('emre', '/partrev?pid=7&open=2', { partrev: PartRev });
  const back = await screen.findByRole('button', { name: 'Alle Revisionen' });
  expect(screen.queryByText(/^Auf dem Handy nur zur Ansicht/)).toBeNull();
  // What it is worth is for those who see money.
  expect(screen.queryByText(/€/)).toBeNull();
  await userEvent.press(back);
  await screen.findByText('1 Teil · +47,1 kg');
  act(() => router.back());
  await waitFor(() => expect(app.getPathname()).toBe('/'));
});

test.each([
  [12.5, '+12,5'],
  ['-3', '−3'],
  [-0.04, '0'],
  [null, '0'],
  [0.1 + 0.2 + 2.7, '+3'],
])('a weight change of %p kg is written %s', (kg, text) => {
  setLang('de');
  expect(kgChange(kg)).toBe(text);
});

test('what is unknown is a dash', () => {
  const item = { id: 1, kind: 'remove', reset: [], extra_hours: 6 };
  expect([claimText(item, '55'), claimText(item, null), doneText(item)]).toEqual(['330 €', '—', '—']);
});
