import { toNumber } from '@/core/figures';
import { formatNumber } from '@/core/numbers';
import { lang, t } from '@/core/texts';
import type { CostBlock, PnlMeta } from './records';

/** A whole number, which the finance papers group alike in every language. */
export const wholeText = (value: unknown) =>
  formatNumber(toNumber(value), { maximumFractionDigits: 0 }, 'tr-TR').replace(/^-0$/, '0');

/** With a decimal where there is one. */
export const numberText = (value: unknown) =>
  formatNumber(Math.round(toNumber(value) * 10) / 10, { maximumFractionDigits: 1 }).replace(/^-0$/, '0');

type Priced = { meta?: PnlMeta };

export const currencyOf = ({ meta }: Priced) => meta?.priceUnit || 'EUR';

export const moneyText = (model: Priced, value: unknown) =>
  `${wholeText(Math.round(toNumber(value)) || 0)} ${currencyOf(model)}`;

/** As people say it: "2,5 Mio", "850 Tsd"; empty for what is short anyway. */
export function shortText(value: unknown): string {
  const amount = toNumber(value);
  const size = Math.abs(amount);
  if (size < 10_000) return '';
  return size < 1_000_000
    ? `${numberText(Math.round(amount / 1000))} ${t('bin')}`
    : `${numberText(amount / 1_000_000)} ${t('mn')}`;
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
