import { daysBetween, today } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { type Lang, lang } from '@/core/texts';
import { numberText } from '@/core/written';
import type { NcrListItem, NcrRecord } from '../records';

/** What something is written in: the app's own words on screen, the customer's in his documents. */
export type Words = { text: typeof wt; lang: Lang };

export const APP_WORDS: Words = {
  text: wt,
  get lang() {
    return lang();
  },
};

type AnyNcr = NcrListItem | NcrRecord;

export const isOpen = ({ status }: Pick<AnyNcr, 'status'>) => status === 'open' || status === 'in_fix';

/** Of a kind of defect. */
export function defectName(type: string | null | undefined, { text } = APP_WORDS): string {
  if (!type) return '—';
  return type.startsWith('punch_') ? text(`ncr.dt.${type}`) : text(`in.ft.${type}`) || type;
}

/** Of a root cause. */
export const causeName = (cause: string | null | undefined, { text } = APP_WORDS) =>
  cause ? text(`ncr.rc.${cause}`) : '';

/** Where it was raised: "Inspection D-12". */
export const originName = ({ origin, insp }: Pick<AnyNcr, 'origin' | 'insp'>, { text } = APP_WORDS) =>
  text(`ncr.src.${origin}`) + (insp ? ` D-${insp.seq}` : '');

export const projectName = (record: Pick<AnyNcr, 'pnum' | 'pname'>) => record.pnum || record.pname || '';

/** Whole figures stand without decimals, others with two. */
export const figure = (value: unknown) => numberText(value, toNumber(value) % 1 ? 2 : 0);

/** Since the day it was due; 0 before. */
export const daysLate = (due: string | null | undefined, now = today()) =>
  Math.max(0, daysBetween(due ?? '', now) || 0);
