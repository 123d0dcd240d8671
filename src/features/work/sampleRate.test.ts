import { sampleRate } from './sampleRate';

test('a sampling rate is a number that somebody typed', () => {
  expect(['0', ' 12,5 '].map(text => sampleRate(text, 'Anteil'))).toEqual([0, 12.5]);
  for (const text of ['', 'x', '-5', '120']) expect(() => sampleRate(text, 'Anteil')).toThrow('Anteil');
});
