import { budgetView, shareText } from './rules';

test.each([
  ['12', '12'],
  [' 12.5 ', '12.5'],
  ['12,75%', '12,75'],
  ['100,00', '100,00'],
  ['0', undefined],
  ['100,01', undefined],
  ['12.345', undefined],
  ['12 %', undefined],
  ['', undefined],
])('"%s" is sent as %s', (typed, sent) => {
  expect(shareText(typed)).toBe(sent);
});

const record = (durum: string, budget: object, setup: 'w' | '' = 'w') =>
  budgetView({ project: { durum }, perm: { setup }, budget } as Parameters<typeof budgetView>[0]);

test('without a share of its own a project has the usual one; a completed one is locked', () => {
  expect(record('imalat', { suggest: '75', bed: 2000, w: true })).toMatchObject({
    value: 75,
    isSet: false,
    amount: 1500,
    mayWrite: true,
    mayAsk: false,
  });
  expect(record('imalat', { set: 0, suggest: 75, bed: 0 })).toMatchObject({
    value: 0,
    isSet: true,
    amount: null,
    mayAsk: true,
  });
  expect(record('tamamlandi', { w: true })).toMatchObject({ mayWrite: false, isLocked: true });
});
