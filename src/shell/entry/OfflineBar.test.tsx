import { act, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { setNoticeReader } from '@/core/offline/notices';
import { write } from '@/core/offline/queue';
import { setLang } from '@/core/texts';
import { DialogHost } from '@/ui/DialogHost';
import { standinInTest } from '../../../standin/inTests';
import { press } from '../frame/testing/press';
import { OfflineBar } from './OfflineBar';

const READ = '/api/notify.php?a=read';

const op = { path: READ, body: { ids: [] } };

const SCREEN = {
  frame: { x: 0, y: 0, width: 412, height: 915 },
  insets: { top: 24, right: 0, bottom: 16, left: 0 },
};

let server: ReturnType<typeof standinInTest>;
let comeBack = () => {};

const app = (userId: number) => (
  <SafeAreaProvider initialMetrics={SCREEN}>
    <OfflineBar userId={userId} />
    <DialogHost />
  </SafeAreaProvider>
);

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  const listeners = new Set<(state: 'active') => void>();
  comeBack = () => {
    for (const listener of listeners) listener('active');
  };
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.add(listener);
    return { remove: () => void listeners.delete(listener) };
  });
  server = standinInTest();
  await server.signIn('markus');
  setLang('tr');
  render(app(2));
  await act(async () => {});
  server.isOffline = true;
});

test('what waits is shown, can be deleted, and goes out when the connection is back', async () => {
  await act(() => write({ ops: [op], kind: 'daily', label: 'Günlük 03.05.' }));
  await act(() => write({ ops: [op], label: 'Fotoğraf' }));
  screen.getByText(/^2 kayıt gönderilmeyi bekliyor — bağlantı gelince otomatik gönderilecek$/);

  await press('Gönderilmeyen kayıtları göster');
  screen.getByText('Sırada · 2');
  const pressRemove = (at: number) => userEvent.press(screen.getAllByRole('button', { name: 'Sil' }).at(at) as never);
  await pressRemove(0);
  screen.getByText('Bu kayıt henüz gönderilmedi; silinirse geri gelmez.');
  await press('Vazgeç');
  screen.getByText('Günlük 03.05.');
  await pressRemove(0);
  await pressRemove(-1);
  await waitFor(() => expect(screen.queryByText('Günlük 03.05.')).toBeNull());

  server.isOffline = false;
  await act(async () => comeBack());
  // The band goes; the list stays until it is closed.
  await screen.findByText('Bekleyen kayıt yok — hepsi gönderildi.');
  expect(screen.queryByRole('button', { name: 'Gönderilmeyen kayıtları göster' })).toBeNull();
  await press('Kapat');
  expect(screen.queryByText('Gönderilmeyen kayıtlar')).toBeNull();
});

test('what the server refuses stays until the user decides', async () => {
  await act(() => write({ ops: [op, op], label: 'Ölçüm' }));
  server.isOffline = false;
  server.fail(READ, 'conflict');
  await press('Şimdi dene');
  screen.getByText(/^1 kayıt gönderilemedi — ayrıntı için dokunun$/);

  await press('Gör');
  screen.getByText('Gönderilemeyenler · 1');
  screen.getByText(/^Sunucu: Sunucudan beklenmeyen yanıt geldi \(HTTP 409\)/);

  // Another user of the phone has nothing to do with it.
  screen.rerender(app(4));
  screen.getByText('Bekleyen kayıt yok — hepsi gönderildi.');
  screen.rerender(app(2));

  server.fail(READ, 'lostRequest');
  await press('Tekrar dene');
  await screen.findByText('Sırada · 1');
  server.received.length = 0;
  await act(() => jest.advanceTimersByTimeAsync(29_000));
  expect(server.received).toHaveLength(0);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  await waitFor(() => expect(server.received).toHaveLength(2));
});

test('what is stored in part is not to be entered again', async () => {
  await act(() => write({ ops: [op, { ...op, path: `${READ}&request` }], label: 'Eksik' }));
  server.isOffline = false;
  server.fail(`${READ}&request`, 'conflict');
  await press('Şimdi dene');
  await press('Gör');
  screen.getByText(/^Bir bölümü kaydedildi: yeniden girmeyin/);
  expect(screen.queryByText(/silip ekrandan yeniden girin/)).toBeNull();
  await press('Sil');
  screen.getByText(/^Bir bölümü sunucuda kayıtlı/);
  await press('Sil');
  await screen.findByText('Bekleyen kayıt yok — hepsi gönderildi.');
});

test('what the server says to a write that waited stays until it was read', async () => {
  setNoticeReader(`${READ}&day`, ({ unread }) => [`Kalite adımı kaydedilmedi (${unread})`]);
  await act(() => write({ ops: [op, { ...op, path: `${READ}&day` }], label: 'Günlük 04.05.' }));
  server.isOffline = false;
  await press('Şimdi dene');
  screen.getByText('Sunucudan 1 not var — ayrıntı için dokunun');
  await press('Gör');
  screen.getByText('Günlük 04.05.');
  screen.getByText('Kalite adımı kaydedilmedi (3)');
  await press('Tamam');
  await screen.findByText('Bekleyen kayıt yok — hepsi gönderildi.');
});
