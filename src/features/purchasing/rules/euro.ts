import { asNumber, fmtN } from '@/core/figures';

/** An amount of money; only small ones keep their cents. */
export function detailEuro(value: unknown): string {
  const amount = asNumber(value);
  return amount === null ? '—' : `${fmtN(amount, Math.abs(amount) < 100 ? 2 : 0)} €`;
}
