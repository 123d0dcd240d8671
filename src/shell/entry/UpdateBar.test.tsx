import { act, render, screen, userEvent } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { setLang } from '@/core/texts';
import { standinInTest } from '../../../standin/inTests';
import { UpdateBar } from './UpdateBar';

jest.mock('@/platform/updates', () => ({ isEnabled: true, download: jest.fn(), reload: jest.fn(async () => {}) }));

const { download, reload } = jest.requireMock<Record<string, jest.Mock>>('@/platform/updates');

const frame = { x: 0, y: 0, width: 412, height: 915 };
const insets = { top: 24, right: 0, bottom: 0, left: 0 };
const server = standinInTest();

test('a new version is looked for every ten minutes at most, and offered once it is there', async () => {
  jest.useFakeTimers();
  setLang('tr');
  let comeBack = () => {};
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    comeBack = () => listener('active');
    return { remove() {} };
  });
  download?.mockRejectedValueOnce(new Error('no connection')).mockResolvedValueOnce(false).mockResolvedValue(true);
  render(
    <SafeAreaProvider initialMetrics={{ frame, insets }}>
      <UpdateBar />
    </SafeAreaProvider>,
  );
  const checks: [number, boolean][] = [];
  for (const wait of [0, 599_999, 1, 600_000]) {
    jest.advanceTimersByTime(wait);
    await act(async () => comeBack());
    checks.push([download?.mock.calls.length ?? 0, screen.queryByText('Yeni sürüm hazır') !== null]);
  }
  expect(checks).toEqual([
    [1, false],
    [1, false],
    [2, false],
    [3, true],
  ]);
  for (const [isOffline, times] of [
    [true, 0],
    [false, 1],
  ] as const) {
    server.isOffline = isOffline;
    await userEvent.press(screen.getByRole('button', { name: 'Yenile' }));
    await act(() => jest.advanceTimersByTimeAsync(1000));
    expect(reload).toHaveBeenCalledTimes(times);
  }
});
