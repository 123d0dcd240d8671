import type { Context } from 'hono';
import type { PurchaseDest, SimilarRequest } from '@/features/purchasing/records';
import type { PurchaseLine } from '@/features/purchasing/request/records';
import { today } from '../days';
import { type Env, refuse } from '../protocol';
import { textIn } from '../texts/serverTexts';
import { readFigure } from '../words';
import { addPurchase, isUnderWay } from './purchases';
import type { Purchase } from './records';
import { mayAsk, mayBuy, scopeOf } from './rights';
import { tellNew } from './told';

type Form = {
  lines: PurchaseLine[];
  rent: boolean;
  req_on: string;
  rent_from: string;
  rent_to: string;
  need: string;
  dest: PurchaseDest;
  dest_text: string;
  note: string;
  files: string[];
  for: number;
  dup_ok?: number;
};

const STATUS: Partial<Record<Purchase['st'], SimilarRequest['status']>> = {
  req: 'requested',
  quote: 'quoted',
  appr: 'approved',
  ord: 'ordered',
};

const plain = (text: string) => text.toLowerCase().replace(/\s+/g, ' ').trim();

/** What is under way already and looks the same; of rentals, what is there at the same time. */
const similarTo = ({ lines, rent, rent_from: from, rent_to: to }: Form, rows: Purchase[]) =>
  rows.flatMap((row): SimilarRequest[] => {
    const { id, no, title, by, st, returned_on, rent_from, rent_to } = row;
    const status = STATUS[st] ?? (rent && row.rent && st === 'recv' && !returned_on ? 'ordered' : undefined);
    if (!status || !!row.rent !== rent || !lines.some(({ what }) => plain(what) === plain(title))) return [];
    const found = { id, no, title, status, by };
    if (!rent) return isUnderWay(row) ? [found] : [];
    const isAtOnce = (rent_from ?? '') <= to && (rent_to ?? '') >= from;
    return isAtOnce ? [{ ...found, why: 'rent', from: rent_from, to: rent_to }] : [];
  });

/** `a=create`: each line becomes a request of its own. */
export async function create(c: Context<Env>) {
  const { state, user, pid, sid, rows } = scopeOf(c);
  if (!mayAsk(state, user, pid)) refuse('p5.err.perm', 403);
  if (!pid && !sid) refuse('p5.err.noproject');
  const form = await c.req.json<Form>();
  const { lines, rent, need, rent_from, rent_to, dest, dest_text, note, files } = form;
  if (!lines.length) refuse('p5.buy.err.what');
  if (lines.length > 50) refuse('p5.buy.err.toomany');
  if (!need && !(rent && rent_from)) refuse('p5.buy.err.need');
  const at = form.req_on || today();
  if (at > today()) refuse('p5.buy.err.future');
  const counts = lines.map(({ qty }) => {
    const count = qty.trim() ? readFigure(user.lang, qty) : null;
    if (count !== null && !(count > 0)) refuse(textIn(user.lang, 'p5.buy.err.qty').replace('{v}', qty));
    return count;
  });
  const similar = form.dup_ok ? [] : similarTo(form, rows);
  if (similar.length) return { ok: true, ask: 'dup', similar };

  const asker = (mayBuy(user, 'buyer') && state.users.find(({ id }) => id === form.for)) || user;
  const common = {
    ...(sid ? { sid } : { pid }),
    ...(rent && { rent, rent_from, rent_to, day_mode: 'cal' as const }),
    ...(asker !== user && { entered_by: user.name, entered_by_id: user.id }),
    ...(at < today() && { at_late: 'late.noted' }),
    by: asker.name,
    by_id: asker.id,
    at,
    need: need || rent_from,
    dest,
    dest_text,
    note,
    files,
  };
  const added: Purchase[] = [];
  for (const [i, { what, spec, unit }] of lines.entries()) {
    const facts = { title: what.trim(), desc: spec.trim(), qty: counts[i] ?? null, unit: unit.trim() };
    const group = added[0] && { group: added[0].id };
    added.push(addPurchase(state, { ...common, ...facts, ...group }, user.name));
  }
  for (const row of added) tellNew({ state, user, row });
  return { ok: true, ids: added.map(({ id }) => id), rows: added.map(({ id, no }) => ({ id, no })) };
}
