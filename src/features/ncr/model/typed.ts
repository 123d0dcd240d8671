import { decimalParse, decimalText } from '@/core/numbers';
import { lang, t } from '@/core/texts';

/** A record's figure as a field shows it for typing. */
export const typedFigure = (value: string | number | null | undefined) =>
  lang() === 'en' ? String(value ?? '') : decimalText(value);

/** Fails for the first field that holds no figure: the server would take it as empty. */
export function checkFigures(fields: [label: string, typed: string | undefined][]) {
  const wrong = fields.find(([, typed]) => !((decimalParse(typed) ?? 0) >= 0));
  if (wrong) throw new Error(t('Geçerli bir sayı yazın: {f}', { f: wrong[0] }));
}
