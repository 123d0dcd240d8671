import { isSet, sum, toNumber } from '@/core/figures';
import { amountParse, rounded } from '@/core/numbers';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted, lang, t } from '@/core/texts';
import type { CostHourLine, CostMaterialLine, Subcontract, TradeRate } from '../model/records';

/** A line while it is typed. One that nobody has touched goes back as it was stored. */
export type HourForm = {
  n: string;
  p: string;
  h: string;
  r: string;
  y?: string;
  /** The code of the trade while its name stays: two may be called the same. */
  t?: string;
  stored?: CostHourLine;
};
export type MaterialForm = { k: string; q: string; a: string; y?: string; stored?: CostMaterialLine };

/** A number as it is typed, also with its unit: "12 h", "€ 45". Empty is 0, and NaN what is no number, such as "7:30". */
export function costParse(text: string, code = lang()) {
  const number = /^[\s€]*([+-]?[\d.,\s'’]*)\D*$/.exec(text)?.[1] ?? '';
  return text.trim() ? (amountParse(number, code) ?? Number.NaN) : 0;
}

const numberOf = (text: string) => costParse(text) || 0;

/** In the language's own writing, with all its decimals, and at least so many. */
function typedText(value: unknown, least: number): string {
  const [whole, decimals = ''] = String(toNumber(value)).split('.');
  // Three might be read as thousands.
  const padded = decimals.padEnd(decimals.length === 3 ? 4 : least, '0');
  return padded ? `${whole}${lang() === 'en' ? '.' : ','}${padded}` : String(whole);
}

/** A number of a line: nothing for 0, and no decimals for a whole one. */
export const costText = (value: unknown, least = 2) =>
  toNumber(value) ? typedText(value, toNumber(value) % 1 ? least : 0) : '';

/** An amount that stands by itself, where 0 is an answer too. */
export const euroText = (value: unknown) => (isSet(value) ? typedText(value, 2) : '');

/** The same for days. */
export const daysTyped = (value: unknown) => (isSet(value) ? typedText(value, toNumber(value) % 1 ? 1 : 0) : '');

export const tradeName = (trade: TradeRate) => trade[lang()] || trade.tr || trade.code;

export function tradeByName(trades: readonly TradeRate[], typed: string) {
  const wanted = foldTr(typed.trim());
  return wanted
    ? trades.find(({ tr, de, en }) => [tr, de, en].some(name => name && foldTr(name) === wanted))
    : undefined;
}

const tradeByCode = (trades: readonly TradeRate[], wanted?: string | null) =>
  wanted ? trades.find(({ code }) => code === wanted) : undefined;

const MOST = 4;

export function suggestTrades(trades: readonly TradeRate[], typed: string) {
  const wanted = foldTr(typed.trim());
  if (!wanted || tradeByName(trades, typed)) return [];
  return trades.filter(trade => foldTr(tradeName(trade)).includes(wanted)).slice(0, MOST);
}

export function hourForm(line: CostHourLine, trades: readonly TradeRate[]): HourForm {
  const trade = tradeByCode(trades, line.t);
  const name = trade ? tradeName(trade) : (line.n ?? '');
  return {
    n: name,
    p: costText(line.p, 1),
    h: costText(line.h),
    r: costText(line.r),
    ...(line.y && { y: line.y }),
    t: line.t,
    stored: line,
  };
}

export const materialForm = (line: CostMaterialLine): MaterialForm => ({
  k: line.k ?? '',
  q: line.q ?? '',
  a: costText(line.a),
  ...(line.y && { y: line.y }),
  stored: line,
});

export const newHour = (y?: string): HourForm => ({ n: '', p: '1', h: '', r: '', ...(y && { y }) });
export const newMaterial = (y?: string): MaterialForm => ({ k: '', q: '', a: '', ...(y && { y }) });

export function readHour(line: HourForm, trades: readonly TradeRate[]): CostHourLine {
  const { stored, y } = line;
  if (stored) return stored;
  const [p, h, r] = [numberOf(line.p), numberOf(line.h), numberOf(line.r)];
  return {
    ...(y && { y }),
    t: line.t || tradeByName(trades, line.n)?.code || '',
    n: line.n.trim(),
    p,
    h,
    r,
    a: rounded((p > 0 ? p : 1) * h * r, 2),
  };
}

function readMaterial({ k, q, a, y, stored }: MaterialForm): CostMaterialLine {
  return stored ?? { ...(y && { y }), k: k.trim(), q: q.trim(), a: rounded(numberOf(a), 2) };
}

/** What was added and left empty isn't saved. */
export const keptHours = (lines: readonly HourForm[], trades: readonly TradeRate[]) =>
  lines.map(line => readHour(line, trades)).filter(({ n, h, a }) => n || toNumber(h) || toNumber(a));

export const keptMaterials = (lines: readonly MaterialForm[]) =>
  lines.map(readMaterial).filter(({ k, a }) => k || toNumber(a));

export const costTotal = (
  hours: readonly HourForm[],
  materials: readonly MaterialForm[],
  trades: readonly TradeRate[],
): number =>
  rounded(
    sum(hours, line => toNumber(readHour(line, trades).a)) + sum(materials, line => toNumber(readMaterial(line).a)),
    2,
  );

/** Fails with the first field that holds no number: it would count as nothing. */
export function checkFigures(fields: readonly (readonly [label: string, text: string])[]) {
  const wrong = fields.find(([, text]) => Number.isNaN(costParse(text)));
  if (wrong) throw new Error(t('Geçerli bir sayı yazın: {f}', { f: wrong[0] }));
}

export const checkCosts = (hours: readonly HourForm[], materials: readonly MaterialForm[]) =>
  checkFigures([
    ...hours.flatMap(({ p, h, r }) => {
      return [[wt('ek.f.ppl'), p] as const, [wt('ek.f.h_pp'), h] as const, [wt('ek.f.rate'), r] as const];
    }),
    ...materials.map(({ a }) => [wt('ek.f.amt_eur'), a] as const),
  ]);

/** The same in short, to compare it with what a colleague has made of it. */
export const costsInShort = (lines: readonly (HourForm | MaterialForm)[]) =>
  lines
    .map(line =>
      'k' in line ? [line.k, line.q, `${line.a || 0} €`] : [line.n, `${line.p} × ${line.h} h × ${line.r} €`],
    )
    .map(texts => dotted(...texts))
    .join('\n');

/** The hours that crews have booked on extra work, as lines. */
export const linesOf = ({ trades: booked }: Subcontract, trades: readonly TradeRate[]): HourForm[] =>
  booked.map(({ t: code, n, p, h }) => {
    const trade = tradeByCode(trades, code) ?? tradeByName(trades, n ?? '');
    const persons = toNumber(p) > 0 ? toNumber(p) : 1;
    return {
      n: trade ? tradeName(trade) : (n ?? ''),
      p: costText(persons, 1),
      h: costText(rounded(toNumber(h) / persons, 2)),
      r: costText(trade?.rate),
      ...(trade && { t: trade.code }),
    };
  });

/** As it is sent: the stored amount, unless somebody has typed another. */
export function typedAmount(text: string, before: string, stored: unknown) {
  if (!text.trim()) return '';
  return text === before ? stored : numberOf(text);
}
