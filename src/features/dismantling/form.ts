import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { mergeAs } from '@/core/mergeAs';
import { amountParse, amountText, numCheck } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { lang } from '@/core/texts';
import { findProfile } from '@/features/library/profiles';
import type { PickedPhoto } from '@/ui/photos';
import type { DismantlingRow } from './records';

/** An entry as it is typed. */
export type EntryForm = {
  d: string;
  /** Empty while the server gives the number. */
  pos: string;
  profile: string;
  len: string;
  qty: string;
  /** Typed by hand; null while it follows from the piece. */
  kg: string | null;
  note: string;
  /** Of a new one. That of a stored one waits with the log. */
  photo: PickedPhoto | null;
};

/** A stored number to go on typing in; empty for none. */
export function typedText(value: unknown): string {
  const text = toNumber(value) ? amountText(toNumber(value)) : '';
  return lang() === 'en' ? text.replace(',', '.') : text;
}

export const entryForm = (row: DismantlingRow | undefined, today: string): EntryForm => ({
  d: row?.d ?? today,
  pos: row && !row.pos_auto ? row.pos : '',
  profile: row?.profile ?? '',
  len: typedText(row?.len),
  qty: row ? typedText(row.qty) : '1',
  kg: row?.manual ? typedText(row.kg) : null,
  note: row?.note ?? '',
  photo: null,
});

const asAmount = mergeAs(amountParse);

/** The server stores them in its own way. */
export const MERGE = { len: asAmount, qty: asAmount, kg: asAmount };

const countOf = (qty: string) => Math.max(1, Math.round(amountParse(qty) || 1));

/** What the library says to the piece; without a profile that it knows, or a length, there is no weight. */
export function weigh({ profile, len, qty }: EntryForm) {
  const size = findProfile(profile);
  const [length, count] = [amountParse(len) || 0, countOf(qty)];
  const kg = size && length > 0 ? Math.round((size.kg * length * count) / 10) / 100 : null;
  return { size, length, count, kg };
}

/** The weight that stands there unless another one is typed: the stored one as long as the piece is the same. */
export function usualWeight(form: EntryForm, row?: DismantlingRow): number | null {
  const stored = entryForm(row, '');
  const isSame = !row?.manual && (['profile', 'len', 'qty'] as const).every(name => form[name] === stored[name]);
  return (isSame && toNumber(row?.kg)) || weigh(form).kg;
}

/** Less is the rounding of whoever reads it off the scales. */
const LEAST_DIFFERENCE = 0.05;

/** A weight as the form keeps it: what is no other than the usual one goes on following the piece. */
export const typedWeight = (text: string, usual: number | null) =>
  !text.trim() || (usual !== null && Math.abs(Number(amountParse(text)) - usual) < LEAST_DIFFERENCE) ? null : text;

/** Fails with what is wrong. */
export function checkEntry({ profile, len, kg }: EntryForm) {
  if (!profile.trim()) throw new Error(wt('dm.e_profile'));
  const numbers = [
    [wt('dm.f_len'), len],
    [wt('dm.f_kg'), kg],
  ] as const;
  numCheck(numbers, amountParse);
}

const numberText = (value: number | null) => (value === null ? '' : String(value));

export function entryBody(form: EntryForm, row?: DismantlingRow) {
  const { d, pos, profile, len, qty, kg, note } = form;
  return {
    id: row?.id ?? 0,
    d,
    pos: pos.trim(),
    profile: profile.trim(),
    len: numberText(amountParse(len)) || 0,
    qty: countOf(qty),
    kg: numberText(kg === null ? usualWeight(form, row) : amountParse(kg)),
    kg_manual: kg === null ? 0 : 1,
    note,
  };
}

type Piece = Pick<DismantlingRow, 'd' | 'pos' | 'profile' | 'len' | 'qty' | 'manual' | 'kg' | 'note'>;

/** All that tells an entry from others, in any language the same: crews take down many equal pieces. */
export const pieceText = ({ d, pos, profile, len, qty, manual, kg, note }: Piece) =>
  [fmtD(d), pos, profile, `${toNumber(len)} mm × ${toNumber(qty)}`, manual && `${toNumber(kg)} kg`, note]
    .filter(Boolean)
    .join(' · ');
