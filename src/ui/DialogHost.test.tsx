import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { ask, confirm, say } from '@/core/dialogs';
import { setLang } from '@/core/texts';
import { DialogHost } from './DialogHost';

setLang('tr');

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const dismiss = () => fireEvent.press(screen.getByLabelText('Kapat'));

test('questions come up in the order of asking, each with its own answer', async () => {
  render(<DialogHost />);
  const answers: unknown[] = [];
  const keep = (value: unknown) => answers.push(value);
  act(() => {
    say('Kaydedildi').then(keep);
    confirm('Silinsin mi?', 'Geri alınamaz.', 'Sil', true).then(keep);
    confirm('Gönderilsin mi?').then(keep);
    ask({ title: 'Nasıl?', msg: '', buttons: [{ text: 'Yazdır', value: 'print' }] }).then(keep);
    say('Bitti').then(keep);
  });

  screen.getByText('Kaydedildi');
  expect(screen.queryByText('Silinsin mi?')).toBeNull();
  press('Tamam');
  screen.getByText('Geri alınamaz.');
  press('Sil');
  screen.getByText('Gönderilsin mi?');
  dismiss();
  press('Yazdır');
  screen.getByText('Bitti');
  dismiss();

  expect(screen.queryByRole('alert')).toBeNull();
  await waitFor(() => expect(answers).toEqual([true, true, false, 'print', true]));
});

test('a question that waits while no host stands is shown by the next one', async () => {
  const { unmount } = render(<DialogHost />);
  act(() => void say('Bağlantı yok'));
  unmount();
  render(<DialogHost />);
  expect(screen.getByText('Bağlantı yok')).toBeVisible();
  press('Tamam');
});
