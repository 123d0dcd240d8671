import { today } from '@/core/dates';
import type { Fault } from '@/core/server/webDict';

export const RESPONSIBLE = ['tavik', 'ag', 'predecessor', 'supplier', 'force'];

export const CATEGORIES = [
  'material',
  'equipment',
  'weather',
  'plans',
  'predecessor',
  'pred_defect',
  'client_change',
  'access',
  'stop',
  'other',
];

export type HindranceForm = {
  /** Undefined until one is chosen; 0 for none. */
  pid?: number;
  area: '' | 'shop' | 'site';
  responsible: string;
  category: string;
  category_other: string;
  date_from: string;
  date_to: string;
  description: string;
  measures: string;
  delay_days: string;
};

export const newHindrance = (pid?: number, area: HindranceForm['area'] = ''): HindranceForm => ({
  pid,
  area,
  responsible: 'tavik',
  category: 'material',
  category_other: '',
  date_from: today(),
  date_to: '',
  description: '',
  measures: '',
  delay_days: '',
});

export function hindranceFault(form: HindranceForm): Fault | undefined {
  const { area, category, category_other, description, date_from, date_to } = form;
  if (!area) return ['hi.err_area'];
  if (category === 'other' && !category_other.trim()) return ['hi.err_other'];
  if (!description.trim()) return ['hi.err_what'];
  if (!date_from) return ['hi.err_from'];
  return date_to && date_to < date_from ? ['hi.err_to'] : undefined;
}

export function hindranceBody({ pid, ...form }: HindranceForm) {
  const { area, responsible, category, date_from, date_to, category_other, description, measures, delay_days } = form;
  return {
    pid: pid ?? 0,
    area,
    responsible,
    category,
    date_from,
    date_to,
    category_other: category_other.trim(),
    description: description.trim(),
    measures: measures.trim(),
    delay_days: delay_days.trim(),
  };
}
