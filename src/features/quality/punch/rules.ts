import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { compareNatural, foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import type { Option } from '@/kit/choices';
import { PUNCH_DEFECT_KINDS, PUNCH_TRADES, type PunchItem } from './records';

export const ANY = '*';

export type PunchFilters = {
  status: 'open' | 'late' | 'all';
  /** A name, none at all, or `ANY`; likewise the trade. */
  responsible: string;
  trade: string;
  search: string;
};

export const NO_FILTERS: PunchFilters = { status: 'open', responsible: ANY, trade: ANY, search: '' };

export const tradeText = (trade: PunchItem['trade']) => (trade ? wt(`rpk.tr_${trade}`) : '');

/** What is wrong with a part: "missing, 6 pcs". */
export function defectText({ dt, qty }: PunchItem) {
  const kind = wt(`rpk.dt_${PUNCH_DEFECT_KINDS.includes(dt ?? '') ? dt : 'other'}`);
  return toNumber(qty) ? `${kind}, ${wt('rpk.pcs', { n: numberText(qty, toNumber(qty) % 1 ? 1 : 0) })}` : kind;
}

/** By whom it was finished, and when. */
export const doneText = ({ done_by, done_at }: PunchItem) => byText('rpk.done_by', done_by, done_at);

/** Who did it and when, as far as that is known. */
export const byText = (key: string, name: string | null | undefined, date: string | null | undefined) =>
  wt(key, { n: name || '—', d: fmtD(date) || '—' });

/** What is to be done, where, by whom and when. */
export const wordsOf = (item: PunchItem) => [
  item.descr,
  item.src === 'part' && defectText(item),
  item.location,
  item.unit_label,
  tradeText(item.trade),
  item.responsible,
  fmtD(item.deadline),
  item.cat && wt(`rpk.cat_${item.cat}`),
  `${wt('rpk.photos')}: ${item.photos.length || toNumber(item.n_photos)}`,
];

/** An item with what a search looks through, put together once for each reply of the server. */
export type Searchable = { item: PunchItem; text: string };

export const searchable = (items: readonly PunchItem[]): Searchable[] =>
  items.map(item => {
    const { no, descr, location, unit_label, responsible, created_by, trade, src, ncr } = item;
    const defect = src === 'part' ? [wt('rpk.src_part'), defectText(item), ncr] : [];
    const words = [no, descr, location, unit_label, responsible, created_by, tradeText(trade), ...defect];
    return { item, text: foldTr(words.filter(Boolean).join(' ')) };
  });

/** The rows to show, and how many there would be under each status. */
export function filterPunch(items: readonly Searchable[], { status, responsible, trade, search }: PunchFilters) {
  const wanted = foldTr(search.trim());
  const fitting = items
    .filter(({ item, text }) => {
      const isTheirs = responsible === ANY || responsible === (item.responsible ?? '');
      return isTheirs && (trade === ANY || trade === (item.trade ?? '')) && text.includes(wanted);
    })
    .map(({ item }) => item);
  const groups = {
    open: fitting.filter(({ done }) => !done),
    late: fitting.filter(({ late }) => late),
    all: fitting,
  };
  return { rows: groups[status], counts: { open: groups.open.length, late: groups.late.length, all: fitting.length } };
}

export function responsibleOptions(items: readonly PunchItem[]): Option<string>[] {
  const names = [...new Set(items.map(({ responsible }) => responsible ?? ''))].sort(compareNatural);
  return [[ANY, wt('rpk.f_resp_all')], ...names.map((name): Option<string> => [name, name || wt('rpk.f_none')])];
}

export function tradeOptions(items: readonly PunchItem[]): Option<string>[] {
  const used = new Set(items.map(({ trade }) => trade ?? ''));
  return [
    [ANY, wt('rpk.f_trade_all')],
    ...PUNCH_TRADES.filter(trade => used.has(trade)).map((trade): Option<string> => [trade, tradeText(trade)]),
    ...(used.has('') ? [['', wt('rpk.f_none')] as const] : []),
  ];
}
