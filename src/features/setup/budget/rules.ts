import { isSet, toNumber } from '@/core/figures';
import { decimalParse } from '@/core/numbers';
import type { BudgetRecord } from './records';

/** Of a record: the share that counts, what it makes, and what this user may do about it. */
export function budgetView({ budget, project, perm }: BudgetRecord) {
  const { set, suggest, bed, w } = budget ?? {};
  const isLocked = project.durum === 'tamamlandi';
  const value = toNumber(isSet(set) ? set : suggest);
  return {
    value,
    isSet: isSet(set),
    amount: toNumber(bed) ? (toNumber(bed) * value) / 100 : null,
    isLocked,
    mayWrite: !!w && !isLocked,
    mayAsk: !w && perm.setup === 'w' && !isLocked,
  };
}

/** As it is sent: "12,5 %" is 12,5. Undefined for what is no share. */
export function shareText(typed: string): string | undefined {
  const text = typed.trim().replace('%', '');
  const value = /^\d{1,3}([.,]\d{1,2})?$/.test(text) ? (decimalParse(text) ?? 0) : 0;
  return value > 0 && value <= 100 ? text : undefined;
}
