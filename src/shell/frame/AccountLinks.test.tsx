import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { setLang } from '@/core/texts';
import { opened } from '@/platform/__mocks__/links';
import { DialogHost } from '@/ui/DialogHost';
import { standinInTest } from '../../../standin/inTests';
import { AccountLinks } from './AccountLinks';

const server = standinInTest();
const press = async (role: 'link' | 'button' | 'radio', name: string) =>
  userEvent.press(await screen.findByRole(role, { name }));

beforeEach(async () => {
  setLang('tr');
  await server.signIn('mehmet');
  render(
    <>
      <AccountLinks />
      <DialogHost />
    </>,
  );
});

test('an account is deleted only by request, and only when the user is sure', async () => {
  const requests = () => server.received.filter(({ path }) => path === '/api/app.php?a=delete_request');
  await press('link', 'Hesabımı sil');
  await press('button', 'Vazgeç');
  expect(requests()).toEqual([]);
  await press('link', 'Hesabımı sil');
  await press('button', 'Silme talebi gönder');
  await screen.findByText('Talep alındı');
  expect(requests()).toMatchObject([{ body: { reason: 'app' } }]);
});

test('the language changes once, however often it is tapped; privacy opens in the browser', async () => {
  await press('link', 'Gizlilik');
  expect(opened).toEqual(['https://tavik.example/gizlilik.php']);

  const [german, english] = ['Deutsch', 'English'].map(name => screen.getByRole('radio', { name }));
  await act(async () => {
    for (const language of [english, german, english]) fireEvent.press(language as never);
  });
  await screen.findByRole('radio', { name: 'English', checked: true });
  const asked = server.received.filter(({ path }) => path === '/user_settings.php');
  expect(asked).toMatchObject([{ body: { lang: 'en' } }]);
});
