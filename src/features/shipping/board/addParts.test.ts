import { readShippingBoot, type ShippingBoot } from '../records';
import { addRequests, pickedParts } from './addParts';

const unit = (key: string, n = 4) => ({ key, label: key, n });
const boot = readShippingBoot({
  ready: [unit('a'), unit('b')],
  oos: [unit('c')],
  waiting: [unit('w'), unit('x')],
} as Partial<ShippingBoot>);

test.each<[string, Record<string, string>, object[]]>([
  ['whole parts go together', { a: '4', c: '4', b: '3,9996' }, [{ keys: ['a', 'b', 'c'], plan: 7, early: 0 }]],
  ['more than there is means all', { a: '9' }, [{ keys: ['a'], plan: 7, early: 0 }]],
  ['some pieces go by themselves', { a: '3,5' }, [{ keys: ['a'], n: 3.5, plan: 7, early: 0 }]],
  [
    'what is still in the workshop is early',
    { x: '1', a: '4', w: '4' },
    [
      { keys: ['a'], plan: 7, early: 0 },
      { keys: ['w'], plan: 7, early: 1 },
      { keys: ['x'], n: 1, plan: 7, early: 1 },
    ],
  ],
  ['none, or no longer offered', { a: '0', gone: '4' }, []],
])('%s', (_, typed, requests) => {
  const sent = addRequests(pickedParts(boot, typed), 7);
  expect(sent.map(each => ({ ...each, keys: each.keys.toSorted() }))).toEqual(requests);
});
