import { isSet, sum, toNumber } from '@/core/figures';
import { decimalParse, decimalText } from '@/core/numbers';
import { percentText } from '@/core/written';
import type { PayWeightRow } from './records';

export const keyOf = ({ kind, id }: Pick<PayWeightRow, 'kind' | 'id'>) => `${kind}|${id}`;

/** Of thousands of parts each has a tiny share: two of its figures stay. */
const decimalsOf = (share: number) => (share > 0 && share < 1 ? 1 - Math.floor(Math.log10(share)) : 1);

export const sharePercent = (share = 0) => percentText(share, decimalsOf(share));

/** A share as it stands in its field. */
export const shareText = (share: unknown) =>
  isSet(share) ? decimalText(Number(toNumber(share).toFixed(decimalsOf(toNumber(share))))) : '';

/** What a field says; one that nobody has touched stands for the stored share with all its decimals. */
export function shareIn({ w }: PayWeightRow, text: string): number | null {
  return isSet(w) && text === shareText(w) ? toNumber(w) : decimalParse(text);
}

/** What each part counts: by the share in its field, else it has its part of the rest, by its weight. */
export function scopeWeights(rows: readonly PayWeightRow[], textOf: (row: PayWeightRow) => string) {
  const typed = rows.map(row => shareIn(row, textOf(row)));
  const all = sum(rows, row => toNumber(row.kg)) || 1;
  const total = sum(typed, share => share || 0);
  const rest = Math.max(0, 100 - total);
  const restKg = sum(
    rows.filter((_, i) => typed[i] === null),
    row => toNumber(row.kg),
  );
  const warning = total > 100.05 ? 'kur.st.w_over' : rest > 0.05 && !restKg ? 'kur.st.w_rest' : '';
  return {
    total,
    rest,
    warning,
    rows: rows.map((row, i) => {
      const share = typed[i] ?? null;
      const byWeight = restKg ? (rest * toNumber(row.kg)) / restKg : 0;
      return {
        kgShare: (100 * toNumber(row.kg)) / all,
        isByWeight: share === null,
        counts: share === null ? byWeight : ((share || 0) * 100) / Math.max(100, total),
      };
    }),
  };
}
