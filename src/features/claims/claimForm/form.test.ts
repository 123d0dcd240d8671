/*
 * Checks the calculations behind the claim form: rate rows made of saved rates and team roles,
 * what is saved of them, rounded amounts, waiting times, and a stored claim's way through the form
 * and back. The tests share one context, team and list of saved rates, and German is set before
 * each test.
 */
import { setLang } from '@/core/texts';
import {
  CUSTOM,
  claimData,
  claimForm,
  claimTotal,
  NO_WORKER,
  poolLine,
  rateBody,
  rateForm,
  waitingText,
  withName,
  withPosition,
  workerAmount,
} from './form';
import type { ClaimContext } from './records';
import { formText } from './texts';

beforeEach(() => setLang('de'));

const context: ClaimContext = {
  trades: { welder: { de: 'Schweißer', tr: 'Kaynakçı' } },
  rates: { default: 40, workers: { 'Ali Can': 55 } },
};

/**
 * Three cases: a role saved in another spelling, a role without a saved rate, and nobody's role.
 */
const POOL = [{ name: 'Ali Can', role_name: 'welder' }, { name: 'Eva Roth', role_name: 'Fitter' }, { name: 'Jo Weiß' }];

const SAVED = [{ label: 'Welder', rate: 45 }];

test('roles of the team join the saved rates once, and what has none shows the usual rate', () => {
  expect(rateForm(SAVED, POOL, context).map(({ label, rate }) => [label, rate])).toEqual([
    ['Welder', '45'],
    ['Fitter', '40'],
  ]);
  // With nothing to show, one blank row remains to type in.
  expect(rateForm([], [], { trades: {} })).toEqual([{ key: '+0', label: '', rate: '' }]);
});

test('an untouched rate goes on following the project', () => {
  const before = rateForm(SAVED, POOL, context);
  const rows = before.map(row => (row.key === 'welder' ? { ...row, rate: '47,5' } : row));
  // Fitter showed the project's 40 but goes back as 0, so a later change of the project's rate
  // still reaches it.
  expect(rateBody(rows, SAVED, before)).toEqual([
    { label: 'Welder', rate: 47.5, currency: 'EUR' },
    { label: 'Fitter', rate: 0, currency: 'EUR' },
  ]);
});

test('two saved rates of one name both stay', () => {
  const twice = [...SAVED, { label: 'welder', rate: 50 }];
  const rows = rateForm(twice, POOL, context);
  // The second row gets the key 'welder 2', which keeps its 50 from being saved as 45.
  expect(rateBody(rows, twice, rows).map(({ rate }) => rate)).toEqual([45, 50, 0]);
});

// The exact products end in half a cent, such as 106.875, and must go up.
test.each([
  [2.25, 47.5, 106.88],
  [14.5, 154.67, 2242.72],
  [33.5, 16.79, 562.47],
])('%f h at %f € are %f €', (hrs, rate, amount) => {
  expect(workerAmount({ name: '', pos: '', hrs, rate })).toBe(amount);
});

test('a worker brings his position and rate, which a manual position leaves alone', () => {
  const of = { rates: rateForm([{ label: 'welder', rate: 45 }], POOL, { trades: {} }), pool: POOL, context };
  expect(withName(NO_WORKER, 'Ali Can', of)).toMatchObject({ pos: 'welder', rate: '45' });
  expect(withName(NO_WORKER, 'Eva Roth', of)).toMatchObject({ pos: 'Fitter', rate: '' });
  expect(withName(NO_WORKER, 'ali can', of)).toEqual({ ...NO_WORKER, name: 'ali can' });
  expect(withPosition({ ...NO_WORKER, rate: '60' }, CUSTOM, of).rate).toBe('60');
  expect([poolLine(POOL[0] as (typeof POOL)[0], of).rate, poolLine({ name: 'Jo Weiß' }, of).rate]).toEqual([
    '45',
    '40',
  ]);
});

// 22:00 to 06:00 gives 360 − 1320 = −960 minutes; a day more makes 480.
test.each([
  ['22:00', '06:00', '8 Std. 0 Min.'],
  ['8:00', '08:45', '45 Min.'],
  ['08:00', '08:00', '0 Min.'],
  ['08:00', '', '—'],
])('from %s to %s it is %s', (timeFrom, timeTo, text) => {
  expect(waitingText({ timeFrom, timeTo }, formText('de'))).toBe(text);
});

test('the total is that of the printed lines, and a loaded claim goes back as it was', () => {
  const workers = [1, 2].map(() => ({ name: 'A', pos: '', hrs: 2.25, rate: 47.5 }));
  const claim = {
    workers,
    materials: [{ name: 'Kran', qty: 0.125, price: 1000 }],
    photos: [],
    claimDate: '2030-05-06',
  };
  // 106.88 twice and 125 make 338.76; rounding only the sum would give 338.75.
  expect(claimTotal(claim)).toBe(338.76);
  expect(claimData(claimForm(claim, 'en'), [])).toMatchObject(claim);
});
