import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { type Cells, cellKey } from '@/kit/TypedTable';
import type { Area } from '@/steel/records';
import type { ChecklistRecord, SheetStep } from './records';

export type Answer = { on: boolean; n: number };

/** By question. Once some are stored, a question without an answer is one that was added since. */
export function answersOf({ questions, answers }: ChecklistRecord): Record<string, Answer> {
  const isAnswered = Object.keys(answers).length > 0;
  return Object.fromEntries(
    questions.map(({ key, def, n }) => {
      const stored = answers[key];
      const on = stored ? toNumber(stored.on) !== 0 : !isAnswered && def;
      return [key, { on, n: toNumber(stored?.n) || toNumber(n) || 1 }];
    }),
  );
}

/** What a field for people makes of a typed number: its first digits. What is no number stays none. */
export function whole<Empty extends 1 | ''>(digits: number, empty: Empty) {
  return (typed: number | ''): number | Empty => {
    const n = Number(String(Math.trunc(Math.abs(Number(typed)))).slice(0, digits));
    return n === 0 ? empty : n;
  };
}

/** What the project asks for of one certificate in one area. */
export function askedFor({ requirements }: ChecklistRecord, code: string, area: Area) {
  const found = requirements.find(each => each.cert_code === code && each.area === area);
  return found && termsOf(found.scope === 'all', found.min_count, found.source);
}

export const termsOf = (isAll: boolean, n: unknown, source = 'manual') => ({
  isAll,
  n: isAll ? 1 : toNumber(n),
  source,
});

/** Where the project has work. */
export const areasOf = ({ project }: ChecklistRecord) =>
  (['shop', 'site'] as const).filter(area => project.work_scope !== (area === 'shop' ? 'site' : 'shop'));

export const planOf = (record: ChecklistRecord): Cells =>
  Object.fromEntries(
    areasOf(record).flatMap(area =>
      record.weeks.map(({ w }) => [cellKey(w, area), toNumber(record.plan[area][w]) || ('' as const)]),
    ),
  );

/** How many people there were in a week, and whether that is more than planned; null where that says nothing. */
export function workedIn({ plan, actual }: ChecklistRecord, area: Area, week: string, now: string) {
  const [planned, worked] = [toNumber(plan[area][week]), toNumber(actual[area][week])];
  return week > now || !(planned || worked) ? null : { worked, isOver: planned > 0 && worked > planned };
}

/** How far a step is, in a line; empty while there is nothing. */
export function summaryOf(step: SheetStep, record: ChecklistRecord): string {
  const { answers, requirements, gaps, client_links, plan } = record;
  switch (step) {
    case 'questions': {
      const all = Object.values(answers);
      return all.length ? `${all.filter(({ on }) => toNumber(on)).length} × ${wt('common.yes')}` : '';
    }
    case 'certs':
      if (!requirements.length) return '';
      return toNumber(gaps) ? wt('setup.sum.gaps', { n: toNumber(gaps) }) : wt('setup.sum.nogaps');
    case 'manpower':
      return (['shop', 'site'] as const)
        .map(area => ({ area, most: Math.max(0, ...Object.values(plan[area]).map(toNumber)) }))
        .flatMap(({ area, most }) => (most ? `${wt(`common.${area}`)} max ${most}` : []))
        .join(' · ');
    case 'client': {
      const n = client_links.filter(({ state }) => state === 'active').length;
      return n ? wt('setup.sum.client', { n }) : '';
    }
  }
}
