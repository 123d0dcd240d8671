import type { Context } from 'hono';
import type { ShippingLog } from '@/features/shipping/records';
import type { Env } from '../protocol';
import { fold } from '../words';
import { visit } from './visit';

const PAGE = 40;

/** `a=log_list`: the latest first. */
export function listLog(c: Context<Env>): ShippingLog {
  const { off = '0', q = '', t = '' } = c.req.query();
  const words = fold(q.trim());
  const found = visit(c)
    .shipping.log.filter(({ kind, text, by_name }) => (!t || kind === t) && fold(`${text} ${by_name}`).includes(words))
    .reverse();
  const from = Number(off) || 0;
  return {
    rows: found.slice(from, from + PAGE).map(({ text, by_name, at }) => ({ text, by_name, at })),
    more: found.length > from + PAGE,
  };
}
