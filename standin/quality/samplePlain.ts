import { addDays, today } from '../days';
import type { Inspection } from './records';

type Row = Pick<Inspection, 'target_kind' | 'target_id' | 'target_label' | 'status'> & Partial<Inspection>;

const ROWS: Row[] = [
  {
    target_kind: 'group',
    target_id: 'g1',
    target_label: 'R1',
    status: 'passed',
    done_at: `${addDays(today(), -9)} 10:00:00`,
    checklist: [
      { text: 'Maße', ok: true, meas: true, value: '12.5', min: '10', max: null, unit: null, photos: [] },
      { text: 'Naht', ok: null, note: null, photos: [] },
    ],
  },
  { target_kind: 'group', target_id: 'g3', target_label: '', status: 'open', due_on: '' },
  { target_kind: 'pos', target_id: 'p5', target_label: '7', status: 'open', due_on: addDays(today(), -3) },
];

/** A small job, inspected without a plan: names, dates and answers are missing. */
export const plainChecks = (): Inspection[] =>
  ROWS.map((row, i) => ({
    id: i + 1,
    seq: i + 1,
    type: 'quality',
    area: 'shop',
    stage_key: '',
    created_at: addDays(today(), -10),
    due_on: '',
    assigned_by: '',
    assigned_to: 0,
    assigned_to_name: '',
    checklist: [],
    photos: [],
    ...row,
  }));
