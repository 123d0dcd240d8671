import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { DeviceEventEmitter, Modal } from 'react-native';
import { CompactSelect } from './CompactSelect';
import type { Option } from './choices';
import { Sheet } from './Sheet';

const halls: Option<string | number>[] = [
  [3, 'Halle 3'],
  [4, 'Halle 4'],
];

const onChange = jest.fn();
const press = (role: 'button' | 'radio', name: string) => userEvent.press(screen.getByRole(role, { name }));
const openLists = () => screen.queryAllByRole('radio', { name: 'Halle 3' }).length;

const Form = () => (
  <>
    <CompactSelect label="Ort" value={3} options={halls} onChange={onChange} />
    <CompactSelect label="Ziel" value="3" options={halls} onChange={onChange} />
  </>
);

test('one list is open at a time, and the back key closes it', async () => {
  render(<Form />);
  await press('button', 'Ort: Halle 3');
  expect(screen.getByRole('radio', { checked: true })).toHaveTextContent('Halle 3');
  await press('button', 'Ziel: ');
  expect(openLists()).toBe(1);
  expect(screen.queryByRole('radio', { checked: true })).toBeNull();

  act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(openLists()).toBe(0);
});

test('in a sheet, which gets the back key itself, the list closes first', async () => {
  const close = jest.fn();
  render(
    <Sheet visible onClose={close}>
      <Form />
    </Sheet>,
  );
  const pressBack = () => fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  await press('button', 'Ort: Halle 3');
  pressBack();
  expect([openLists(), close.mock.calls.length]).toEqual([0, 0]);
  pressBack();
  expect(close).toHaveBeenCalledTimes(1);
});

test('a choice closes the list and is handed on', async () => {
  render(<Form />);
  await press('button', 'Ort: Halle 3');
  await press('radio', 'Halle 4');
  expect(onChange).toHaveBeenCalledWith(4);
  expect(openLists()).toBe(0);
});

test('under another sheet, a list leaves the back key to that one', async () => {
  const close = jest.fn();
  render(
    <>
      <Sheet visible onClose={jest.fn()}>
        <Form />
      </Sheet>
      <Sheet visible onClose={close} />
    </>,
  );
  await press('button', 'Ort: Halle 3');
  fireEvent(screen.UNSAFE_getAllByType(Modal)[1] as never, 'requestClose');
  expect([openLists(), close.mock.calls.length]).toEqual([1, 1]);
});
