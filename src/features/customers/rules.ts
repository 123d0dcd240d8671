import { fmtD } from '@/core/dates';
import { asNumber, toNumber } from '@/core/figures';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money, numberText, percentText } from '@/core/written';
import type { CustomerProject, CustomerRow } from './records';

export const euro = (value: unknown) => money(value, 'whole');

/** Those whose name or town holds the text, however either is written. */
export function found(customers: CustomerRow[], search: string) {
  const wanted = foldTr(search.trim());
  return wanted ? customers.filter(({ name, city }) => foldTr(`${name} ${city ?? ''}`).includes(wanted)) : customers;
}

/** What there is to say of a project in a line: its weight, its value, and how far it is or when it ended. */
export function projectLine({ t, bed, pct, end }: CustomerProject, withMoney: boolean) {
  const tonnes = asNumber(t) !== null && wt('cu.t', { t: numberText(t, 1) });
  const value = withMoney && (toNumber(bed) ? euro(bed) : wt('cu.no_bed'));
  return dotted(tonnes, value, asNumber(pct) !== null && percentText(pct, 1), fmtD(end));
}
