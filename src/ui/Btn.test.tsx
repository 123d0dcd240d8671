import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { View } from 'react-native';
import { setLang } from '@/core/texts';
import { Btn } from './Btn';
import { DialogHost } from './DialogHost';

setLang('tr');

test('a button runs its action once at a time and tells when it failed', async () => {
  let fail = (_error: Error) => {};
  const send = jest.fn(() => new Promise((_resolve, reject) => (fail = reject)));
  render(
    <View>
      <Btn title="Gönder" onPress={send} />
      <DialogHost />
    </View>,
  );
  const button = screen.getByRole('button', { name: 'Gönder' });

  fireEvent.press(button);
  fireEvent.press(button);
  expect(send).toHaveBeenCalledTimes(1);
  expect(button).toBeBusy();

  fail(new Error('Sunucu yanıt vermedi'));
  expect(await screen.findByText('İşlem tamamlanamadı')).toBeVisible();
  expect(screen.getByText('Sunucu yanıt vermedi')).toBeVisible();
  expect(button).not.toBeBusy();

  await userEvent.press(screen.getByRole('button', { name: 'Tamam' }));
  expect(screen.queryByRole('alert')).toBeNull();
  fireEvent.press(button);
  expect(send).toHaveBeenCalledTimes(2);
});
