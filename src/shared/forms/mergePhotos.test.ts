import { mergePhotos } from './mergePhotos';

test.each([
  ['one is added on each side', 'ab', 'ac', 'a', 'abc'],
  ['one is removed here, one there', 'ab', 'bc', 'abc', 'b'],
  ['the upload is on the list already', 'ab', 'ab', 'a', 'ab'],
])('%s', (_case, latest, shown, opened, merged) => {
  expect(mergePhotos([...latest], [...shown], [...opened]).join('')).toBe(merged);
});
