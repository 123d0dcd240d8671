import type { Context } from 'hono';
import { type Env, refuse } from '../protocol';
import { note } from './purchases';
import { addQuote, amount, quoteIn, supplierFor, totalOf } from './quotes';
import { visitToChange } from './rights';

type QuoteForm = {
  id: number;
  supplier: string;
  price: string;
  rent_unit: 'day' | 'week' | 'month' | '';
  day_mode: 'work' | 'cal' | '';
  price_mode: 'total' | 'unit';
  extra: string;
  extra_note: string;
  date: string;
  note: string;
  revise: number;
  new_ok?: number;
};

export async function quote_add(c: Context<Env>) {
  const form = await c.req.json<QuoteForm>();
  const { state, user, row } = visitToChange(c, { id: form.id }, 'quote');
  const { rent_unit, price_mode, extra_note, date, note: remark } = form;
  const typed = amount(user.lang, form.price) ?? refuse('p5.buy.err.price');
  const extra = amount(user.lang, form.extra) ?? 0;
  const revised = form.revise ? quoteIn(row, form.revise) : undefined;
  const supplier = revised ? { name: revised.sup } : supplierFor(state, form);
  if ('ask' in supplier) return { ok: true, ...supplier };
  const quote = {
    price: typed + extra,
    unit_price: price_mode === 'unit' && !rent_unit ? typed : null,
    rent_price: rent_unit ? typed : null,
    rent_unit,
    day_mode: rent_unit === 'day' ? form.day_mode || null : null,
    extra,
    extra_note,
    date,
    note: remark,
  };
  if (revised) revised.old = true;
  addQuote(row, { ...quote, sup: supplier.name, price: totalOf(row, quote) });
  const { name } = supplier;
  if (revised)
    note(row, user.name, `Teklif yenilendi: ${name}`, `Angebot überarbeitet: ${name}`, `Quote revised: ${name}`);
  else note(row, user.name, `Teklif girildi: ${name}`, `Angebot eingetragen: ${name}`, `Quote entered: ${name}`);
  return { ok: true };
}

type ManyQuotes = { prices: Record<string, string>; supplier: string; date: string; note: string; new_ok?: number };

/** One supplier's prices for what was asked for together. */
export async function quote_multi(c: Context<Env>) {
  const form = await c.req.json<ManyQuotes>();
  const quoted = Object.entries(form.prices).map(([id, typed]) => {
    const visit = visitToChange(c, { id }, 'quote');
    return { ...visit, price: amount(visit.user.lang, typed) ?? refuse('p5.buy.err.price') };
  });
  if (!quoted.length) refuse('p5.buy.err.price');
  const supplier = supplierFor(c.var.state, form);
  if ('ask' in supplier) return { ok: true, ...supplier };
  const { name } = supplier;
  for (const { user, row, price } of quoted) {
    const rental = row.rent ? ({ rent_price: price, rent_unit: 'day', day_mode: 'cal' } as const) : {};
    const quote = { ...rental, price, date: form.date, note: form.note };
    addQuote(row, { ...quote, sup: name, price: totalOf(row, quote) });
    note(row, user.name, `Teklif girildi: ${name}`, `Angebot eingetragen: ${name}`, `Quote entered: ${name}`);
  }
  return { ok: true };
}
