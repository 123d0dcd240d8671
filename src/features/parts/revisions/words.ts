import { toNumber } from '@/core/figures';
import { rounded } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { money, numberText } from '@/core/written';
import type { PartRevItem } from './records';

/** "+12,5", "-3" */
export function kgChange(value: unknown): string {
  const kg = rounded(toNumber(value), 1) || 0;
  return `${kg > 0 ? '+' : ''}${kg % 1 ? numberText(kg, 1) : numberText(kg)}`;
}

export const kgText = (value: unknown) => wt('rv2.kg', { v: kgChange(value) });
export const extraHoursText = (value: unknown) => wt('rv2.h', { v: numberText(toNumber(value), 1) });
export const scrapText = (kg: unknown) => toNumber(kg) !== 0 && wt('rv2.scrap', { v: numberText(kg) });

/** What the customer owes for an item. */
export function claimText({ extra_hours }: PartRevItem, rate: unknown): string {
  const claim = toNumber(extra_hours) * toNumber(rate);
  return claim ? money(claim, 'whole') : '—';
}

/** What becomes of the part already made. */
export function doneText({ disposition, kind }: PartRevItem): string {
  if (disposition) return wt(`rv2.disp.${disposition}`);
  return kind === 'change' ? wt('rv2.d_keep') : '—';
}
