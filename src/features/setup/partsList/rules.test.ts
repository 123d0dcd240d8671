import type { BomLine, BomReply } from './records';
import { amountOf, isAnswer } from './rules';

const error = { i: 1, msg: 'Adet?' };

test.each<[string, object, boolean]>([
  ['one saved, one refused', { saved: [0], errors: [error] }, true],
  ['nothing about the saved ones', { errors: [] }, false],
  ['a line that was not sent', { saved: [2], errors: [] }, false],
  ['half a line', { saved: [0.5], errors: [] }, false],
  ['an error without words', { saved: [], errors: [{ i: 0 }] }, false],
  ['saved and refused at once', { saved: [1], errors: [error] }, false],
])('an answer about two lines: %s', (_, reply, expected) => {
  expect(isAnswer(reply as BomReply, 2)).toBe(expected);
});

test.each<[string, Partial<BomLine>, object]>([
  ['in its unit', { qty: '4', scope_qty: 10, unit: 'm2' }, { value: 2.5, digits: 2, unit: 'm2' }],
  [
    'its weight',
    { qty: 4, scope_qty: 0, unit: 'm2', weight_unit_kg: '12.34' },
    { value: 12.34, digits: 1, unit: 'kg' },
  ],
  ['without pieces', { qty: null, scope_qty: 10, unit: 'm' }, { value: 10, digits: 2, unit: 'm' }],
])('how much a piece is: %s', (_, line, expected) => {
  expect(amountOf(line as BomLine)).toEqual(expected);
});
