import { setLang } from '@/core/texts';
import { type Dates, type Phase, phasesOf, planned, planParts, plansIn, warningsOf } from './bulk';

const [part, begun] = planParts({
  parts: [
    { kind: 'pos', id: '1', label: 'ST-1', pct: { cut: 0.8, coat: 50 }, off: ['coat'], stage: '1' },
    { kind: 'pos', id: '2', label: 'ST-2', pct: { cut: 1.5 }, off: [], stage: '1' },
  ],
  steps: ['cut', 'weld', 'coat'].map(key => ({ key, name: key })),
  type_names: {},
});

const plan = (phase: Phase, plan_start: string, plan_end: string) =>
  ({ src: 'part', kind: 'pos', id: 1, phase, date_src: 'part', plan_start, plan_end }) as const;

const plans = plansIn({
  items: [
    plan('fab', '2030-05-06', '2030-05-17 00:00'),
    plan('mont', '2030-05-20', ''),
    { ...plan('mont', '2030-01-01', '2030-01-02'), id: 2, date_src: 'stage' },
  ],
  notes: {},
  type_names: {},
  today: '2030-05-01',
});

beforeEach(() => setLang('en'));

test('who may plan what', () => {
  expect(['admin', 'site_chief', 'workshop', 'viewer', undefined].map(phasesOf)).toEqual([
    ['mont', 'fab'],
    ['mont'],
    ['fab'],
    [],
    [],
  ]);
});

test('a date left empty stays as it is, and only own dates count as planned', () => {
  if (!part || !begun) throw new Error();
  expect(planned(plans, part, 'mont', { start: '', end: '2030-06-01' })).toEqual({
    start: '2030-05-20',
    end: '2030-06-01',
  });
  expect(planned(plans, begun, 'mont', { start: '2030-06-01', end: '' })).toEqual({ start: '2030-06-01', end: '' });
});

test.each<[Phase, Partial<Dates>, string]>([
  ['mont', { start: '2030-05-16' }, 'fabrication plan ends 17/05/2030 · shop 0%'],
  ['mont', { start: '2030-05-17' }, 'shop 0%'],
  ['fab', { end: '2030-05-21' }, 'erection plan starts 20/05/2030'],
  ['fab', { end: '2030-05-20' }, ''],
])('%s %p warns of "%s"', (phase, typed, warning) => {
  if (!part || !begun) throw new Error();
  expect(warningsOf(plans, part, phase, { start: '', end: '', ...typed })).toBe(warning);
  expect(warningsOf(plans, begun, phase, { start: '', end: '', ...typed })).toBe('');
});
