import { fireEvent, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { setLang } from '@/core/texts';
import { DialogHost } from './DialogHost';
import { PhotoButtons } from './PhotoButtons';
import { jpegName, shrunkSize } from './photos';

const { values } = jest.requireMock<typeof import('@/platform/__mocks__/keyValue')>('@/platform/keyValue');
const { phone } = jest.requireMock<typeof import('@/platform/__mocks__/images')>('@/platform/images');

setLang('tr');

test.each([
  [4000, 3000, { width: 2000 }],
  [1500, 3000, { height: 2000 }],
  [3000, 3000, { width: 2000 }],
  [2000, 1000, undefined],
  [0, 0, undefined],
])('a picture of %i × %i is scaled to %o', (width, height, size) => {
  expect(shrunkSize({ width, height }, 2000)).toEqual(size);
});

test.each([
  ['IMG_1.HEIC', 'IMG_1.jpg'],
  ['B-204.naht.png', 'B-204.naht.jpg'],
  ['scan', 'scan.jpg'],
  [null, 'foto-1900000000000.jpg'],
])('%s becomes %s', (fileName, expected) => {
  expect(jpegName(fileName, 1_900_000_000_000)).toBe(expected);
});

test('chosen photos arrive shrunk, and one that cannot be written as it was picked', async () => {
  const broken = { uri: 'broken', width: 9000, height: 10, fileName: 'b.heic', mimeType: 'image/heic' };
  phone.picks = [{ uri: 'a', width: 4000, height: 3000, fileName: 'a.heic' }, broken];
  const onPicked = jest.fn();
  render(<PhotoButtons onPicked={onPicked} />);
  await userEvent.press(screen.getByRole('button', { name: 'Galeriden' }));
  const shrunk = { uri: 'a.jpg', width: 2000, height: 1500, fileName: 'a.jpg', mimeType: 'image/jpeg' };
  await waitFor(() => expect(onPicked).toHaveBeenCalledWith([shrunk, broken]));
});

test('photos go to the form as it is once they are prepared', async () => {
  phone.picks = [{ uri: 'a', width: 4000, height: 3000 }];
  const [before, after] = [jest.fn(), jest.fn()];
  const { rerender } = render(<PhotoButtons onPicked={before} />);
  fireEvent.press(screen.getByRole('button', { name: 'Galeriden' }));
  rerender(<PhotoButtons onPicked={after} />);
  await waitFor(() => expect(after).toHaveBeenCalled());
  expect(before).not.toHaveBeenCalled();
});

test('a photo taken while the phone closed the app is offered once, and only to whoever took it', async () => {
  values.set('tavik_picking', '0');
  phone.left = [{ uri: 'before', width: 100, height: 100 }];
  phone.picks = [...phone.left, { uri: 'new', width: 100, height: 100 }].toReversed();
  const onPicked = jest.fn();
  render(
    <>
      <PhotoButtons onPicked={onPicked} />
      <DialogHost />
    </>,
  );
  await userEvent.press(screen.getByRole('button', { name: 'Fotoğraf çek' }));
  await userEvent.press(await screen.findByRole('button', { name: 'Ekle' }));
  await waitFor(() => expect(onPicked).toHaveBeenLastCalledWith([expect.objectContaining({ uri: 'before.jpg' })]));
  await userEvent.press(screen.getByRole('button', { name: 'Fotoğraf çek' }));
  const nextComesAlone = () =>
    waitFor(() => expect(onPicked).toHaveBeenLastCalledWith([expect.objectContaining({ uri: 'new.jpg' })]));
  await nextComesAlone();

  onPicked.mockClear();
  phone.left = [{ uri: 'before', width: 100, height: 100 }];
  values.set('tavik_picking', '5');
  await userEvent.press(screen.getByRole('button', { name: 'Fotoğraf çek' }));
  await nextComesAlone();
});

test('without the permission there is no photo but the way to the settings', async () => {
  phone.isCameraAllowed = false;
  const onPicked = jest.fn();
  render(
    <>
      <PhotoButtons onPicked={onPicked} />
      <DialogHost />
    </>,
  );
  await userEvent.press(screen.getByRole('button', { name: 'Fotoğraf çek' }));
  expect(await screen.findByText('İzin gerekli')).toBeVisible();
  expect(onPicked).not.toHaveBeenCalled();
});
