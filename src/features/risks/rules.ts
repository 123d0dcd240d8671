import { addDays, dayOfWeek } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import type { Option } from '@/kit/choices';
import type { Risk, RiskRegister } from './records';

export const RISK_CATEGORIES = ['material', 'plan', 'quality', 'hse', 'cost', 'client', 'sub', 'weather', 'other'];
export const RISK_STATUSES = ['open', 'watch', 'closed'] as const;

export const riskLevel = (score: number) => (score >= 15 ? 'red' : score >= 8 ? 'yellow' : 'green');

export const categoryText = (code: string) => wt(`risk.cat_${RISK_CATEGORIES.includes(code) ? code : 'other'}`);

export const isRed = ({ level, status }: Risk) => level === 'red' && status !== 'closed';

export const FILTERS: Record<'open' | 'red' | 'all', (risk: Risk) => boolean> = {
  open: ({ status }) => status !== 'closed',
  red: isRed,
  all: () => true,
};

export type RiskFilter = keyof typeof FILTERS;

/** Those of a category with these words in them. */
export function found(rows: readonly Risk[], category: string, typed: string) {
  const text = foldTr(typed.trim());
  return rows.filter(({ no, title, owner, measure, cat, link_label }) => {
    if (category !== '*' && cat !== category) return false;
    const all = [no, title, owner, measure, categoryText(cat), link_label].join(' ');
    return !text || foldTr(all).includes(text);
  });
}

export const defaultOwner = ({ me, pm_ids }: RiskRegister) => (pm_ids.includes(me) ? me : (pm_ids[0] ?? me));

/** Whoever answers for a risk stays among them when he can no longer be chosen for others. */
export function ownerOptions({ users, rows }: RiskRegister, chosen = 0): Option<number>[] {
  const isFormer = chosen > 0 && !users.some(({ id }) => id === chosen);
  const former = isFormer && rows.find(({ owner_id }) => toNumber(owner_id) === chosen)?.owner;
  return [
    [0, '—'],
    ...users.map(({ id, name }) => [id, name] as const),
    ...(former ? [[chosen, former] as const] : []),
  ];
}

export type RiskForm = {
  title: string;
  cat: string;
  prob: number;
  impact: number;
  owner_id: number;
  status: Risk['status'];
  review_on: string;
  measure: string;
};

export const riskForm = (risk: Risk): RiskForm => ({
  title: risk.title,
  cat: risk.cat,
  prob: risk.prob,
  impact: risk.impact,
  status: risk.status,
  owner_id: toNumber(risk.owner_id),
  review_on: risk.review_on ?? '',
  measure: risk.measure ?? '',
});

/** As it is sent. A stored risk keeps the link to its record. */
export const riskBody = ({ cat, ...form }: RiskForm, risk?: Risk) => ({
  ...form,
  id: risk?.id ?? 0,
  category: cat,
  title: form.title.trim(),
  measure: form.measure.trim(),
  ...(risk && { link_kind: risk.link_kind, link_id: risk.link_id, link_label: risk.link_label }),
});

/** The first line of a meeting's item is what the risk is, the others are what to do about it. */
export function newRisk(register: RiskRegister, text?: string | null): RiskForm {
  const [title = '', ...lines] = (text ?? '').split(/[\r\n]+/);
  return {
    title: title.slice(0, 200),
    cat: 'other',
    prob: 3,
    impact: 3,
    status: 'open',
    review_on: '',
    owner_id: defaultOwner(register),
    measure: lines.join('\n'),
  };
}

/** The next day after this one that is no weekend. */
export function nextWorkday(day: string): string {
  const next = addDays(day, 1);
  return [0, 6].includes(dayOfWeek(next)) ? nextWorkday(next) : next;
}

/** Who is asked to talk about a risk. */
export const invited = ({ users, pm_ids, me }: RiskRegister, { owner_id }: Risk) =>
  [...new Set([toNumber(owner_id), ...pm_ids, me])].filter(
    id => id && (id === me || users.some(user => user.id === id)),
  );
