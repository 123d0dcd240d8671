import { n0 } from '@/core/figures';
import { formatNumber } from '@/core/numbers';
import { lang, t } from '@/core/texts';
import type { CostBlock, PnlMeta } from './records';

/** A whole number, which the finance papers group alike in every language. */
export const fmt0 = (value: unknown) =>
  formatNumber(n0(value), { maximumFractionDigits: 0 }, 'tr-TR').replace(/^-0$/, '0');

/** With a decimal where there is one. */
export const fmt = (value: unknown) =>
  formatNumber(Math.round(n0(value) * 10) / 10, { maximumFractionDigits: 1 }).replace(/^-0$/, '0');

type Priced = { meta?: PnlMeta };

export const pnlCur = ({ meta }: Priced) => meta?.priceUnit || 'EUR';

export const pnlMoney = (model: Priced, value: unknown) => `${fmt0(Math.round(n0(value)) || 0)} ${pnlCur(model)}`;

/** As people say it: "2,5 Mio", "850 Tsd"; empty for what is short anyway. */
export function pnlShort(value: unknown): string {
  const amount = n0(value);
  const size = Math.abs(amount);
  if (size < 10_000) return '';
  return size < 1_000_000 ? `${fmt(Math.round(amount / 1000))} ${t('bin')}` : `${fmt(amount / 1_000_000)} ${t('mn')}`;
}

/** For an empty field: how an amount may be written. */
export const moneyHelp = (text: string) =>
  text.trim() ? undefined : t('Yazılabilir: 2400000, 2.400.000, 2,4 mn, 850 bin');

const OLD_CODES: Record<string, string> = {
  ...{ personnel: 'labour', personal: 'labour', sub: 'subcontract', equip: 'equipment' },
};

export const pnlCatNorm = (code: string) => OLD_CODES[code] ?? code;

const NAMES: Record<string, () => string> = {
  labour: () => t('Personel'),
  material: () => t('Malzeme'),
  subcontract: () => t('Taşeron'),
  equipment: () => t('Ekipman / Kira'),
  transport: () => t('Nakliye'),
  other: () => t('Diğer'),
};

export function pnlCatLabel({ costs }: { costs?: CostBlock | null }, sent?: string | null): string {
  if (sent === 'nachtrag') return 'Nachtrag';
  if (sent === 'extra') return t('Ekstra iş');
  const code = pnlCatNorm(sent || 'other');
  const named = costs?.defs?.find(each => each.code === code);
  return named?.[lang()] || named?.tr || NAMES[code]?.() || code;
}
