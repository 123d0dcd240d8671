import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { answer, bindDialogs } from '@/core/dialogs';
import { setLang } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { type Cells, cellKey, TypedTable } from './TypedTable';
import { UnsavedBar } from './UnsavedBar';

const WEEKS = [
  { key: 'w1', title: 'KW 1' },
  { key: 'w2', title: 'KW 2' },
];
const STORED: Cells = { [cellKey('w1', 'shop')]: 8, [cellKey('w1', 'site')]: 3 };

const press = (name: string) => userEvent.press(screen.getByRole('button', { name }));

const save = jest.fn(async () => ({}));

function Plan() {
  const draft = useDraft('plan', STORED);
  return (
    <>
      <TypedTable
        rows={WEEKS}
        columns={[
          { key: 'shop', title: 'Werkstatt' },
          { key: 'site', title: 'Baustelle', isReadOnly: true },
        ]}
        stored={STORED}
        draft={draft}
        fill="Alle"
      />
      <UnsavedBar count={draft.changed.length} save={() => draft.save(save)} drop={() => draft.drop()} />
    </>
  );
}

test('figures are typed one by one or for a whole column, and only what differs is unsaved', async () => {
  setLang('de');
  render(<Plan />);
  const field = (name: string) => screen.getByLabelText(name);
  expect(screen.queryByText(/Änderung/)).toBeNull();
  expect(field('KW 1 · Baustelle')).toBeDisabled();
  expect(screen.queryByLabelText('Alle · Baustelle')).toBeNull();

  fireEvent.changeText(field('Alle · Werkstatt'), '8');
  screen.getByText('1 Änderung');
  fireEvent.changeText(field('KW 1 · Werkstatt'), '9,5');
  await press('Speichern');
  expect(save).toHaveBeenLastCalledWith({ 'w1 shop': 9.5, 'w2 shop': 8 });

  fireEvent.changeText(field('KW 2 · Werkstatt'), '4');
  bindDialogs(() => {});
  await press('Änderungen verwerfen');
  await act(async () => answer(false));
  expect(field('KW 2 · Werkstatt')).toHaveDisplayValue('4');
  await press('Änderungen verwerfen');
  await act(async () => answer(true));
  expect(field('KW 2 · Werkstatt')).toHaveDisplayValue('');
});
