import type { PackListState } from '../../records';
import { faultsIn, faultText, type Mark, NEW_NOTE, newReceipt, noteBody, receiptBody } from './form';

const units = ['a', 'b', 'c'].map(key => ({ key, label: `ST-${key}`, kg: 100 }));
const state = { id: '7', units, delivery_note_no: 'LS-1', photos: [] } as PackListState;
const mark = (status: Mark['status'], qty: string, note = ''): Mark => ({ status, qty, note });

test('only what is marked is sent, and its count as it was meant', () => {
  const marks = { a: mark('missing', '1,200', ' Platte '), b: mark('ok', '2', 'doch da'), c: mark('damaged', '') };
  const faults = faultsIn(units, marks);
  expect(faultText(faults)).toBe('1 missing · 1 damaged');
  expect(receiptBody('7', { ...newReceipt(state), when: '2030-05-03 14:07', marks }, faults)).toEqual({
    id: '7',
    received_at: '2030-05-03 14:07',
    delivery_note_no: 'LS-1',
    note: '',
    items: [
      { key: 'a', status: 'missing', qty: 1200, note: 'Platte' },
      { key: 'c', status: 'damaged', qty: null, note: '' },
    ],
  });
  const unclear = faultsIn(units, { a: mark('missing', '1.2.3') });
  expect(() => receiptBody('7', newReceipt(state), unclear)).toThrow(/^ST-a: /);
});

test('a delivery note needs its number or a photo', () => {
  expect(() => noteBody({ ...NEW_NOTE, note_no: ' ', plate: 'M 1' })).toThrow();
  expect(noteBody({ ...NEW_NOTE, photos: [{ uri: 'a.jpg', width: 1, height: 1 }] })).toMatchObject({ note_no: '' });
  expect(noteBody({ ...NEW_NOTE, note_no: ' LS 7 ' })).toMatchObject({ note_no: 'LS 7' });
});
