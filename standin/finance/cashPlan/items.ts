import type { BudgetItem } from '@/features/finance/cashPlan/records';
import { addDays, mondayOf, today } from '../../days';
import { HALL } from '../../sample/projects';
import { store } from '../../store';

type Row = [title: string, amount: number | string, days: number | null, rest?: Partial<BudgetItem>];

/** Days count from Monday of this week. */
const ROWS: Row[] = [
  [
    'Autokran 60 t, zwei Tage',
    3250,
    3,
    { category: 'equipment', status: 'ordered', supplier: 'Kranverleih Donau GmbH' },
  ],
  ['Löhne Montagekolonne', 18400, 4, { category: 'personal', priority: 'high' }],
  ['Brandschutzbeschichtung Achse 1–8, Anzahlung', 12800.5, 9, { status: 'quote', category: 'subcontractor' }],
  [
    'HV-Schrauben M20 und M24',
    '2150.00',
    10,
    { priority: 'critical', supplier: 'Schrauben Huber KG', note: 'Ohne sie steht die Montage ab Achse 9.' },
  ],
  ['Transport Regensburg, drei Züge', 2700, 17, { category: 'transport' }],
  ['Trapezblech Dach', 41600, 24, { status: 'quote', supplier: 'ArcSteel Handel' }],
  ['Schlussrechnung Gerüst', 5400, 45, { category: 'equipment' }],
  ['Zufahrt instand setzen', 0, null, { category: 'other', priority: 'low' }],
];

/** What a project will have to pay. */
export const cashItems = store((_, pid: number): BudgetItem[] =>
  (pid === HALL ? ROWS : []).map(([title, amount, days, rest], i) => ({
    id: i + 1,
    pos_no: i + 1,
    title,
    amount,
    category: 'material',
    priority: 'normal',
    status: 'open',
    due_date: days === null ? '' : addDays(mondayOf(today()), days),
    ...rest,
  })),
);
