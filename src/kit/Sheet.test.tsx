import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { useState } from 'react';
import { bindDialogs } from '@/core/dialogs';
import { setLang } from '@/core/texts';
import type { Option } from './choices';
import { openSheets } from './openSheets';
import { Select } from './Select';
import { Sheet } from './Sheet';
import { TextField } from './TextField';

setLang('tr');

/** A form as the screens write it: the text lives outside the sheet, and a saved one closes it. */
function NoteForm({ save }: { save: () => unknown }) {
  const [isOpen, setOpen] = useState(true);
  const [note, setNote] = useState('');
  async function saveAndClose() {
    await save();
    setOpen(false);
  }
  return (
    <Sheet
      visible={isOpen}
      title="Not"
      onClose={() => setOpen(false)}
      actions={[
        { label: 'Kaydet', onPress: saveAndClose },
        { label: 'Denetle', onPress: save },
      ]}
    >
      <TextField label="Açıklama" value={note} onChangeText={setNote} />
    </Sheet>
  );
}

const button = (name: string) => screen.getByRole('button', { name });

test('a failed action leaves the sheet open with its message and all that was typed', async () => {
  const save = jest
    .fn()
    .mockRejectedValueOnce(new Error('Sunucu yanıt vermedi'))
    .mockImplementationOnce(() => {
      throw new Error('Tarih eksik');
    });
  render(<NoteForm save={save} />);
  fireEvent.changeText(screen.getByLabelText('Açıklama'), 'Kaynak düzeltildi');

  fireEvent.press(button('Kaydet'));
  expect(await screen.findByRole('alert')).toHaveTextContent('Sunucu yanıt vermedi');
  fireEvent.press(button('Denetle'));
  expect(screen.getByRole('alert')).toHaveTextContent('Tarih eksik');
  expect(screen.getByLabelText('Açıklama').props.value).toBe('Kaynak düzeltildi');
  await userEvent.type(screen.getByLabelText('Açıklama'), '.');
  expect(screen.queryByRole('alert')).toBeNull();

  await act(async () => fireEvent.press(button('Kaydet')));
  expect(screen.queryByText('Not')).toBeNull();
});

test('an action that fails after the sheet was closed tells so in a dialog', async () => {
  const dialogs = jest.fn();
  const unbind = bindDialogs(dialogs);
  let fail = (_error: Error) => {};
  render(<NoteForm save={() => new Promise((_resolve, reject) => (fail = reject))} />);
  fireEvent.press(button('Kaydet'));
  fireEvent.press(button('Kapat'));
  await act(async () => fail(new Error('Sunucu yanıt vermedi')));
  expect(dialogs).toHaveBeenLastCalledWith(expect.objectContaining({ msg: 'Sunucu yanıt vermedi' }));
  unbind();
});

test('a select inside a sheet opens a second one for the choice', () => {
  const options: Option<number>[] = [
    [1, 'Atölye'],
    [2, 'Şantiye'],
  ];
  const choose = jest.fn();
  const { unmount } = render(
    <Sheet visible title="Süzgeç" onClose={() => {}}>
      {/* As the server sends it: a text is not the number. */}
      <Select label="Alan" value={'1' as never} options={options} onChange={choose} placeholder="Tümü" />
    </Sheet>,
  );
  expect(openSheets.open).toBe(1);
  fireEvent.press(button('Alan: Tümü'));
  expect(openSheets.open).toBe(2);
  expect(screen.queryByRole('radio', { checked: true })).toBeNull();
  fireEvent.press(screen.getByRole('radio', { name: 'Şantiye' }));
  expect(choose).toHaveBeenCalledWith(2);
  expect(openSheets.open).toBe(1);
  unmount();
  expect(openSheets.open).toBe(0);
});
