import { disk, times } from './__mocks__/files';

jest.mock('expo-image-picker', () => ({ getPendingResultAsync: async () => null }));
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg' },
  ImageManipulator: {
    manipulate: (uri: string) => ({
      renderAsync: async () => ({
        saveAsync: async () => ({ uri: `${uri}.jpg`, width: 4000, height: 3000 }),
        release() {},
      }),
      release() {},
    }),
  },
}));

const { photosLeft } = jest.requireActual<typeof import('./images')>('./images');

function put(name: string, time: number, size: number) {
  disk.set(`file:///cache/ImagePicker/${name}`, new Uint8Array(size));
  times.set(`file:///cache/ImagePicker/${name}`, time);
}

test('a photo outlives the end of the whole app behind the camera', async () => {
  put('earlier', 100, 9);
  put('none', 300, 0);
  expect(await photosLeft(200)).toEqual([]);
  put('taken', 300, 9);
  expect(await photosLeft(200)).toEqual([
    expect.objectContaining({ uri: 'file:///cache/ImagePicker/taken.jpg', width: 4000 }),
  ]);
});
