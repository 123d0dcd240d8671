import type { Context } from 'hono';
import type { SerialProduct, SeriesBoot, SeriesList, ViewKey } from '@/features/serial/base/records';
import { today } from '../days';
import { people } from '../people/people';
import { tradeIn } from '../people/records';
import { type Env, refuse } from '../protocol';
import { sum } from '../sum';
import { textIn } from '../texts/serverTexts';
import { ROLE_CODES, roleOf } from '../users/roles';
import { say } from '../words';
import { daysWithoutHours, demandFor, historyOf, madeOf, monthsOf } from './figures';
import { WORKSHOPS, workshopOf } from './places';
import type { Product } from './records';
import { isOpen, shown, sitesOf } from './requests';
import { allSeries, rateOf, seesSeries, standingOf } from './series';
import { placesIn, setupOf } from './setup';
import { UNITS, workTypes } from './types';
import { mayRequest, type Visitor, visit } from './visit';

/** `a=list` */
export function listOf(c: Context<Env>): SeriesList {
  const { state, user } = c.var;
  if (roleOf(user) === 'quality_inspector') refuse('Bu işlem için yetkiniz yok.', 403);
  const known = allSeries(state).filter(({ status }) => status === 'active' || seesSeries(user));
  return {
    rows: known.map(series => {
      const { id, number, name, description, status } = series;
      const location_name = say(user.lang, workshopOf(series).name);
      return { id, no: number, name, description, location_name, status, view: standingOf(user, series) };
    }),
    can_open: mayOpen(user),
    locations: placesIn(user.lang),
    sug: Object.fromEntries(
      Object.entries(WORKSHOPS).map(([code, { sign }]) => {
        const numbers = allSeries(state).flatMap(({ number }) =>
          number.startsWith(sign) ? Number(number.slice(sign.length)) || 0 : 0,
        );
        return [code, `${sign}${String(Math.max(0, ...numbers) + 1).padStart(2, '0')}`];
      }),
    ),
  };
}

export const mayOpen = (user: Parameters<typeof roleOf>[0]) =>
  ['admin', 'management', 'project_manager'].includes(roleOf(user));

/** `a=boot`: members of a view go only to those who have it in their menu. */
export function boot(c: Context<Env>): SeriesBoot {
  const visitor = visit(c);
  const { state, user, series, standing, views, text } = visitor;
  const asked = (c.req.query('v') ?? 'pub') as ViewKey;
  const view = views.includes(asked) ? asked : 'pub';
  const is = (...keys: ViewKey[]) => keys.includes(view);
  const date = c.req.query('d') || today();
  const { id, code, number, name, description, location, status, made, hours, requests } = series;
  const actor = { state, user, series };
  const open = requests.filter(isOpen).map(each => shown(actor, each));
  const seesPrices = is('work', 'setup', 'cost');
  const ofDay = hours.filter(row => row.date === date);
  return {
    sp: {
      id,
      code,
      number,
      name,
      description,
      location,
      status,
      std: `${workshopOf(series).sign}00`,
      location_name: say(user.lang, workshopOf(series).name),
    },
    view: standing,
    home: views[0],
    me: { role: ROLE_CODES[roleOf(user)] },
    menu: [
      ...views.map(k => ({ k, label: text(`p5.ser.m.${k}`) })),
      ...(standing === 'pub' ? [] : [{ k: 'buy', label: text('p5.ser.m.buy'), href: `/purchasing.php?serial=${id}` }]),
    ],
    can_request: mayRequest(user) && status === 'active',
    products: series.products.map(product => shownProduct(visitor, product, seesPrices)),
    requests: is('req', 'pub')
      ? requests.filter(each => is('req') || each.by_id === user.id).map(each => shown(actor, each))
      : [],
    open_req: is('work', 'cost') ? open : [],
    types: workTypes(state).map(type => ({ code: type.code, name: say(user.lang, type.name) })),
    units: UNITS.map(unit => ({ code: unit, name: text(`p5.ser.u.${unit}`) })),
    unit_def: Object.fromEntries(workTypes(state).map(type => [type.code, type.unit])),
    places: is('req', 'pub') ? sitesOf(state, user.projects).map(({ id, name }) => ({ id, name })) : [],
    workers: is('puantaj') ? workersFor(visitor) : [],
    days_later: is('work') ? daysWithoutHours(series, date) : [],
    hours: is('puantaj') ? ofDay.map(({ date: _, ...row }) => row) : [],
    ...(is('work', 'puantaj') && {
      date,
      day: {
        qty: made[date] ?? {},
        hours: Object.fromEntries(
          series.products.flatMap(product => {
            const own = ofDay.filter(({ product_id }) => product_id === product.id);
            return own.length ? [[product.id, sum(own, row => row.hours)]] : [];
          }),
        ),
      },
    }),
    ...(is('work', 'hours', 'cost') && { hist: historyOf(series) }),
    ...(is('cost') && { months: monthsOf(series) }),
    ...(seesPrices && { rate: rateOf(series), rate_own: standing === 'mgr' ? series.rate : null }),
    ...(is('setup') && { setup: setupOf(visitor) }),
  };
}

function shownProduct({ state, user, series }: Visitor, product: Product, seesPrices: boolean): SerialProduct {
  const { mat_cost, coat_cost, ...facts } = product;
  const type = workTypes(state).find(({ code }) => code === product.worktype);
  return {
    ...facts,
    worktype_name: type && say(user.lang, type.name),
    unit_l: textIn(user.lang, `p5.ser.u.${product.unit}`),
    demand: demandFor(series, product),
    made: madeOf(series, product),
    ...(seesPrices && { mat_cost, coat_cost }),
  };
}

/** Whoever works for the company that runs the workshop; first those who have worked on the series. */
function workersFor({ state, user, series }: Visitor) {
  const usual = new Set(series.hours.map(({ person_id }) => person_id));
  return people(state)
    .filter(
      ({ employer, left_at, office }) => !left_at && !office && [workshopOf(series).company, 'sub'].includes(employer),
    )
    .sort((a, b) => Number(usual.has(b.person_id)) - Number(usual.has(a.person_id)))
    .map(({ person_id, name, trade, employer }) => {
      return { id: person_id, name, trade: tradeIn(user.lang, trade), sub: employer === 'sub' };
    });
}
