import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { View } from 'react-native';
import { setLang } from '@/core/texts';
import { Btn } from './Btn';
import { DialogHost } from './DialogHost';
import { Pill } from './Pill';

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

test('kinds and tones that nobody knows look plain', () => {
  const drawn = (element: ReactElement) => JSON.stringify(render(element).toJSON());
  const kind = (name: string) => drawn(<Btn title="Gönder" kind={name as never} />);
  const tone = (name: string) => drawn(<Pill text="Açık" tone={name as never} />);
  expect([kind('line'), kind('red'), tone('purple')]).toEqual([kind('secondary'), kind('primary'), tone('open')]);
  expect([kind('red'), tone('purple')]).not.toEqual([kind('danger'), tone('red')]);
});
