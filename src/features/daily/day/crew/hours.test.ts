import { formOf } from '../dayForm';
import { quarters, setPresent, splitsOf, toggleOn } from './hours';

const job = (label: string) => ({ kind: 'other' as const, id: '', label, type_key: '', steps: [], stage: '' });

/** Two jobs that Ada has split by hand and Ben equally. */
const day = () =>
  formOf({
    items: [job('Kran'), job('Besen')],
    alloc: [
      { worker_id: 'ada', item: 0, hours: 6 },
      { worker_id: 'ada', item: 1, hours: 2 },
      { worker_id: 'ben', item: 0, hours: 4 },
      { worker_id: 'ben', item: 1, hours: 4 },
    ],
    work: { ada: 8, ben: 8 },
    note: '',
  });

test.each([
  [7.3, 7.25],
  [20, 16],
  [-1, 0],
  ['' as const, 0],
  [Number.NaN, Number.NaN],
])('%p hours typed count as %p', (typed, hours) => {
  expect(quarters(typed)).toBe(hours);
});

test('who joins one item, leaves one or comes for all leaves the shares of the others alone', () => {
  const form = day();
  toggleOn(form, 'ben', 'other::Besen', 8);
  toggleOn(form, 'cem', 'other::Besen', 7.5);
  setPresent(form, 'dua', 1.25);
  expect(form.alloc).toEqual({
    ada: { 'other::Kran': 6, 'other::Besen': 2 },
    ben: { 'other::Kran': 8 },
    cem: { 'other::Besen': 7.5 },
    dua: { 'other::Kran': 0.5, 'other::Besen': 0.75 },
  });
});

test('shares that are not the hours stand out', () => {
  const form = day();
  form.alloc.ada = { 'other::Kran': 6, 'other::Besen': 3 };
  const crew = ['ben', 'ada', 'eve'].map(worker_id => ({ worker_id, name: worker_id }));
  expect(splitsOf(form, crew).map(({ worker, sum, isWrong }) => [worker, sum, isWrong])).toEqual([
    ['ben', 8, false],
    ['ada', 9, true],
  ]);
});
