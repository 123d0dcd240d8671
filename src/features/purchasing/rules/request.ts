import { isDay } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { amountParse } from '@/core/numbers';
import { type Fault, wt } from '@/core/server/webDict';
import { shortNumber } from '@/core/written';
import type { PurchaseBoot, PurchaseDest } from '../records';
import type { BomLine, PurchaseLine } from '../request/records';
import { isWithinYears } from './days';
import { idFrom } from './places';
import type { RequestFile } from './requestFiles';

/** A new request as it is typed. */
export type RequestDraft = {
  lines: PurchaseLine[];
  rent: boolean;
  /** An earlier day for a request that is written down late. */
  req_on: string;
  rent_from: string;
  rent_to: string;
  need: string;
  dest: PurchaseDest;
  /** Somebody has chosen the destination: a rental then leaves it alone. */
  isDestChosen: boolean;
  dest_text: string;
  note: string;
  /** The id of the person for whom a buyer asks; empty for himself. */
  for: string;
  files: RequestFile[];
};

/** What a link to the form may bring along. */
type Given = Partial<Record<'title' | 'kg' | 'rev' | 'note' | 'need' | 'dest' | 'dest_text', string>>;

export const DESTS: readonly PurchaseDest[] = ['shop', 'site', 'other'];
const MOST_LINES = 50;

export const emptyLine = (unit = 'adet'): PurchaseLine => ({ what: '', spec: '', qty: '', unit });

export function firstDraft(given: Given, { units, today, me }: PurchaseBoot): RequestDraft {
  const dest = DESTS.find(each => each === given.dest);
  return {
    lines: [{ ...emptyLine(units[0]), what: given.title ?? '', spec: given.kg ? `${given.kg} kg` : '' }],
    rent: false,
    req_on: today,
    rent_from: '',
    rent_to: '',
    need: given.need && isDay(given.need) ? given.need : '',
    dest: dest ?? (me.role === 'ss' || me.role === 'is' ? 'site' : 'shop'),
    isDestChosen: !!dest,
    dest_text: given.dest_text ?? '',
    note: given.note || (given.rev ? wt('p5.buy.from_rev') : ''),
    for: '',
    files: [],
  };
}

/** What is rented mostly goes to the site. */
export const withRent = (draft: RequestDraft, rent: boolean): RequestDraft => ({
  ...draft,
  rent,
  dest: rent && !draft.isDestChosen ? 'site' : draft.dest,
});

/** The lines with the chosen steel of the project in place of the empty ones. */
export const withBom = (lines: PurchaseLine[], chosen: BomLine[]): PurchaseLine[] => [
  ...lines.filter(({ what, qty }) => what.trim() || qty.trim()),
  ...chosen.map(({ profile, grade, pcs, m, kg }) => ({
    what: profile,
    spec: wt('p5.buy.bom_spec', { g: grade || '—', n: shortNumber(pcs), m: shortNumber(m, 1) }),
    // The server takes no 0; a blank is for what nobody has weighed.
    qty: toNumber(kg) > 0 ? String(Math.ceil(toNumber(kg))) : '',
    unit: 'kg',
  })),
];

export const isTooLong = (lines: PurchaseLine[]) => lines.length > MOST_LINES;

const filled = (lines: PurchaseLine[]) => lines.filter(({ what }) => what.trim());

/** Why the draft can't be sent. */
export function requestFault(draft: RequestDraft, today: string): Fault | null {
  const { rent, rent_from, rent_to, need, req_on, dest, dest_text } = draft;
  const lines = filled(draft.lines);
  if (!lines.length) return ['p5.buy.err.what'];
  if (isTooLong(lines)) return ['p5.buy.err.toomany'];
  const wrong = lines.find(({ qty }) => Number.isNaN(amountParse(qty)));
  if (wrong) return ['p5.buy.err.qty', { v: `${wrong.what}: ${wrong.qty}` }];
  if (rent && !(rent_from && rent_to)) return ['p5.buy.err.rentdates'];
  if (rent && rent_to < rent_from) return ['p5.buy.err.rentorder'];
  if (!need && !rent) return ['p5.buy.err.need'];
  const days = rent ? [need, rent_from, rent_to] : [need];
  if (days.some(day => day && !isWithinYears(day, today))) return ['p5.err.daterange'];
  if (req_on > today) return ['late.future'];
  if (dest === 'other' && !dest_text.trim()) return ['p5.buy.err.dest'];
  return null;
}

/** The body of `create`; `files` are the server's ids of the uploaded ones. */
export const requestBody = ({ isDestChosen, ...draft }: RequestDraft, today: string, files: string[]) => ({
  ...draft,
  lines: filled(draft.lines),
  req_on: draft.req_on === today ? '' : draft.req_on,
  for: idFrom(draft.for),
  files,
});

export type RequestBody = ReturnType<typeof requestBody>;
