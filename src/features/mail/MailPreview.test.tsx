import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../standin/inTests';
import MailPreview from './MailPreview';

const { webView } = jest.requireMock<typeof import('@/platform/__mocks__/webView')>('@/platform/webView');

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
});

const open = (parameters = '') => openApp('selin', `/mailpreview${parameters}`, { mailpreview: MailPreview });
const loads = () =>
  server.received.flatMap(({ method, path }) => {
    const [, query] = path.split('/mail_preview.php?json=1');
    return method === 'GET' && query ? [query] : [];
  });

test('the chosen mail shows, and a test goes to the address that was typed', async () => {
  await open('?k=other&lang=fr');
  await screen.findByText('Empfänger (4)');
  await press('Nachweise');
  await screen.findByText('Empfänger (2)');
  await press('EN');
  await screen.findByText(/Certificates are running out/);
  expect(loads()).toEqual(['&k=weekly', '&k=cert', '&k=cert&lang=en']);
  expect(webView.props?.url).toBe('https://tavik.example/mail_preview.php?raw=1&k=cert&lang=en');

  const address = screen.getByLabelText('E-Mail-Adresse');
  expect(address).toHaveDisplayValue('selin@tavik.example');
  await userEvent.clear(address);
  await userEvent.type(address, '  ');
  expect(screen.getByRole('button', { name: 'Test senden' })).toBeDisabled();
  await userEvent.type(address, 'chef');
  await press('Test senden');
  await screen.findByText('Keine gültige Adresse: chef');
  await press('OK');
  expect(address).toHaveDisplayValue('  chef');

  await userEvent.type(address, '@tavik.example ');
  await press('Test senden');
  await screen.findByText('Test gesendet an chef@tavik.example');
  await press('OK');
  await waitFor(() => screen.getByText('chef@tavik.example'));
  const form = server.received.findLast(({ method }) => method === 'POST')?.body as FormData;
  expect(Object.fromEntries(form)).toEqual({ act: 'test', k: 'cert', lang: 'en', to: 'chef@tavik.example' });
});
