import { utils, write } from '@e965/xlsx';
import type { Context } from 'hono';
import type { SpendSummary, SupplierHistory } from '@/features/purchasing/suppliers/records';
import { categoryOf, costsOf } from '../finance/costs';
import type { Actions, Env } from '../protocol';
import { sum } from '../sum';
import { textIn } from '../texts/serverTexts';
import { grouped } from './purchases';
import type { Purchase } from './records';
import { purchaseTypes, suppliers } from './register';
import { mayBuy, needRight, scopeOf, visibleTo } from './rights';
import { placeOf, typeIn } from './shown';

const typeOf = ({ ptype }: Purchase) => ptype || 'diger';

const spent = (rows: Purchase[]) => sum(rows, ({ total }) => total);

/** The dearest first. */
const by = (rows: Purchase[], keyOf: (row: Purchase) => string) =>
  [...grouped(rows, keyOf)].sort(([, a], [, b]) => spent(b) - spent(a));

/** What was ordered in a year, or for the project. */
function orderedIn(c: Context<Env>) {
  const scope = scopeOf(c);
  needRight(scope.user, 'sup');
  const isProject = !!scope.pid && c.req.query('proj') === '1';
  const year = c.req.query('year') ?? '';
  const rows = isProject || scope.sid ? scope.rows : visibleTo(scope);
  const all = rows.filter(({ st }) => ['ord', 'recv'].includes(st));
  const orders = all.filter(({ ord }) => isProject || ord?.date?.startsWith(year));
  return { ...scope, isProject, all, orders };
}

function summary(c: Context<Env>): SpendSummary {
  const { state, user, pid, isProject, all, orders } = orderedIn(c);
  const everOf = grouped(all, ({ ord }) => ord?.supplier ?? '');
  const bySupplier = new Map(by(orders, ({ ord }) => ord?.supplier ?? ''));
  const known = suppliers(state);
  const names = new Set(known.map(({ name }) => name));
  const unknown = [...bySupplier.keys()].filter(name => name && !names.has(name)).map(name => ({ name }));
  const costs = isProject && mayBuy(user, 'cost') ? costsOf(state, pid) : null;
  return {
    total: spent(orders),
    types: by(orders, typeOf).map(([code, rows]) => ({
      code,
      sum: spent(rows),
      cnt: rows.length,
      top: by(rows, ({ ord }) => ord?.supplier ?? '')[0]?.[0],
    })),
    suppliers: [...known, ...unknown]
      .map(supplier => {
        const rows = bySupplier.get(supplier.name) ?? [];
        const t = Object.fromEntries(by(rows, typeOf).map(([code, ofType]) => [code, spent(ofType)]));
        const dates = everOf.get(supplier.name)?.map(({ ord }) => ord?.date ?? '');
        const last = dates?.sort().at(-1);
        return { ...supplier, t, sum: spent(rows), cnt: rows.length, last };
      })
      .sort((a, b) => b.sum - a.sum),
    budget: Object.fromEntries(
      Object.entries(costs?.cats ?? {}).map(([code, figures]) => [code, figures?.budget ?? null]),
    ),
    by_cat: Object.fromEntries(by(orders, row => categoryOf(state, row)).map(([code, rows]) => [code, spent(rows)])),
    pid: isProject ? pid : null,
  };
}

const HEADS = ['order', 'what', 'sup', 'proj', 'odate', 'amount'];

function sheet(c: Context<Env>) {
  const { state, user, orders } = orderedIn(c);
  const types = new Map(purchaseTypes(state).map(type => [type.code, typeIn(user.lang, type)]));
  const head = [...HEADS.map(key => textIn(user.lang, `p5.buy.c.${key}`)), textIn(user.lang, 'p5.buy.ptype')];
  const rows = orders.map(row => {
    const { ord, title, total, ptype } = row;
    return [ord?.no, title, ord?.supplier, placeOf(state, row)?.number, ord?.date, total, types.get(ptype ?? '')];
  });
  const book = utils.book_new();
  const page = utils.aoa_to_sheet([head, ...rows]);
  page['!cols'] = [12, 48, 40, 12, 12, 14, 22].map(wch => ({ wch }));
  utils.book_append_sheet(book, page, textIn(user.lang, 'p5.buy.spend'));
  return c.body(new Uint8Array(write(book, { type: 'array', bookType: 'xlsx' })), 200, {
    'Content-Type': 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
    'Content-Disposition': `attachment; filename="${c.req.query('year')}.xlsx"`,
  });
}

function history(c: Context<Env>): SupplierHistory {
  const { state, user } = c.var;
  needRight(user, 'sup');
  const name = c.req.query('name');
  const orders = visibleTo(c.var).filter(({ ord }) => ord?.supplier === name);
  return {
    orders: orders
      .sort((a, b) => ((a.ord?.date ?? '') < (b.ord?.date ?? '') ? 1 : -1))
      .map(row => {
        const { ord, title, ptype, total } = row;
        return { no: ord?.no, what: title, ptype, total, date: ord?.date, project: placeOf(state, row)?.number };
      }),
  };
}

/** `/api/buy.php`: where the money went. */
export const spend: Actions = { summary, export: sheet, history };
