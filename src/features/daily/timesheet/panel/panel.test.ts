import { setLang } from '@/core/texts';
import { readTimesheet } from '../records';
import { assigned, choicesFor } from './assignment';
import { outputOf } from './output';
import { reminderAt } from './reminder';

const DAY = '2030-05-02';

test.each([
  [6, DAY, '18:00'],
  [16, DAY, '18:00'],
  [17, DAY, '18:00'],
  [21, DAY, '22:00'],
  [22, '2030-05-03', '08:00'],
])('at %i o’clock a reminder is set for %s %s', (hour, date, time) => {
  expect(reminderAt(DAY, hour)).toEqual({ date, time });
});

const month = readTimesheet({
  team: ['ali', 'can', 'ece', 'off'].map(worker_id => ({ worker_id, name: worker_id })),
  hours: { ali: { [DAY]: 8 }, can: { [DAY]: 7.25 }, ece: { [DAY]: 8 } },
  alloc: { ali: { [DAY]: { a: 2 } }, ece: { [DAY]: { a: 8 } } },
  work: { [DAY]: { a: { q: 2000 }, b: { q: 5 }, _rework: { q: 1 } } },
  types: [{ key: 'b', name: 'Geländer', unit: 'm' }],
});

test('an assignment begins with the hours that are free, and changes only whom the user has changed', () => {
  setLang('de');
  expect(choicesFor(month, DAY, 'b')).toEqual({
    ali: { isOn: false, hours: '6' },
    can: { isOn: false, hours: '7,25' },
    ece: { isOn: false, hours: '' },
  });
  const changed = { ali: { isOn: true, hours: '3' }, ece: { isOn: false, hours: '4' } };
  expect(assigned(month, DAY, 'b', changed)).toEqual({ ali: { a: 5, b: 3 } });
  expect(() => assigned(month, DAY, 'b', { ali: { isOn: true, hours: '3,555' } })).toThrow();
});

test('output counts what was made, also without anybody on it, but no rework', () => {
  expect(outputOf(month, DAY, [DAY])).toMatchObject([
    { type: 'a', name: 'a', unit: 'kg', day: { hours: 10, quantity: 2000 } },
    { type: 'b', name: 'Geländer', unit: 'm', month: { hours: 0, quantity: 5 } },
  ]);
});
