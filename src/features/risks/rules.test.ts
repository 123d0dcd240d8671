import type { Risk, RiskRegister } from './records';
import { defaultOwner, found, invited, newRisk, nextWorkday, riskLevel } from './rules';

const register = (me: number, pm_ids: number[], users: number[] = [1, 2, 3]) =>
  ({ me, pm_ids, users: users.map(id => ({ id, name: '' })) }) as RiskRegister;

test('a score of 15 is red, one of 8 yellow', () => {
  expect([15, 14, 8, 7].map(riskLevel)).toEqual(['red', 'yellow', 'yellow', 'green']);
});

test('a risk from a meeting takes its first line for the title', () => {
  expect(newRisk(register(1, []), 'Kran fehlt\r\n\r\nAnrufen\nNachhaken')).toMatchObject({
    title: 'Kran fehlt',
    measure: 'Anrufen\nNachhaken',
  });
  expect(newRisk(register(1, [2]))).toMatchObject({ title: '', owner_id: 2 });
});

test('a manager owns what he enters, and everybody concerned is invited once', () => {
  expect([defaultOwner(register(2, [3, 2])), defaultOwner(register(1, [3])), defaultOwner(register(1, []))]).toEqual([
    2, 3, 1,
  ]);
  expect(invited(register(9, [2, 7]), { owner_id: 2 } as Risk)).toEqual([2, 9]);
});

test('from Thursday on the next meeting is on Friday, then on Monday', () => {
  expect(['2030-05-02', '2030-05-03', '2030-05-04', '2030-05-05'].map(nextWorkday)).toEqual([
    '2030-05-03',
    '2030-05-06',
    '2030-05-06',
    '2030-05-06',
  ]);
});

test('capital letters of either language are found', () => {
  const rows = [{ title: 'İSKELE EKSİK' }, { title: 'Ingrid fehlt' }] as Risk[];
  const ids = (text: string) => found(rows, '*', text).map(({ title }) => title);
  expect([ids('iskele'), ids('ingrid')]).toEqual([['İSKELE EKSİK'], ['Ingrid fehlt']]);
});
