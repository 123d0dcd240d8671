import { toNumber } from '@/core/figures';
import { lang, t } from '@/core/texts';
import { money, numberText, shortNumber } from '@/core/written';
import type { CostBlock, PnlMeta } from './records';

type Priced = { meta?: PnlMeta };

export const currencyOf = ({ meta }: Priced) => meta?.priceUnit || 'EUR';

export const moneyText = (model: Priced, value: unknown, kind: 'whole' | 'exact' = 'whole') =>
  money(toNumber(value), kind, currencyOf(model));

/** As people say it: "2,5 Mio", "850 Tsd"; empty for what is short anyway. */
export function shortText(value: unknown): string {
  const amount = toNumber(value);
  const size = Math.abs(amount);
  if (size < 10_000) return '';
  return size < 1_000_000
    ? `${numberText(amount / 1000)} ${t('bin')}`
    : `${shortNumber(amount / 1_000_000, 1)} ${t('mn')}`;
}

/** For an empty field: how an amount may be written. */
export const moneyHelp = (text: string) =>
  text.trim() ? undefined : t('Yazılabilir: 2400000, 2.400.000, 2,4 mn, 850 bin');

const OLD_CODES: Record<string, string> = {
  personnel: 'labour',
  personal: 'labour',
  sub: 'subcontract',
  equip: 'equipment',
};

export const currentCode = (code: string) => OLD_CODES[code] ?? code;

const NAMES: Record<string, () => string> = {
  labour: () => t('Personel'),
  material: () => t('Malzeme'),
  subcontract: () => t('Taşeron'),
  equipment: () => t('Ekipman / Kira'),
  transport: () => t('Nakliye'),
  other: () => t('Diğer'),
};

export function categoryText({ costs }: { costs?: CostBlock | null }, sent?: string | null): string {
  if (sent === 'nachtrag') return 'Nachtrag';
  if (sent === 'extra') return t('Ekstra iş');
  const code = currentCode(sent || 'other');
  const named = costs?.defs?.find(each => each.code === code);
  return named?.[lang()] || named?.tr || NAMES[code]?.() || code;
}
