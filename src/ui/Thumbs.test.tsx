import { render, screen, userEvent } from '@testing-library/react-native';
import { setLang } from '@/core/texts';
import { DialogHost } from './DialogHost';
import { Thumbs } from './Thumbs';

setLang('tr');

test('each photo is removed by itself, a stored one only once the server agrees', async () => {
  const drop = jest.fn();
  const remove = jest.fn().mockRejectedValue(new Error('Sunucu yanıt vermedi'));
  render(
    <>
      <Thumbs
        photos={[
          { uri: 'a', caption: 'Ali, 03.05.' },
          { uri: 'b', onRemove: remove },
          { uri: 'c', isWaiting: true, onRemove: drop },
        ]}
      />
      <DialogHost />
    </>,
  );
  expect(screen.getAllByLabelText('Bağlantı gelince gönderilecek')).toHaveLength(1);
  const [stored, waiting, ...others] = screen.getAllByRole('button', { name: 'Fotoğrafı kaldır' });
  expect(others).toEqual([]);
  await userEvent.press(waiting as never);
  expect([drop, remove].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  await userEvent.press(stored as never);
  expect(await screen.findByText('Sunucu yanıt vermedi')).toBeVisible();
});
