import type { Account, State } from '../state';
import { store } from '../store';
import type { RoleKey } from '../users/records';
import { roleOf } from '../users/roles';
import { workshopOf } from './places';
import type { Product, Series } from './records';
import { sampleSeries } from './sample';

// allSeries(state)              what the workshops make for stock, the closed ones too
// seriesWith(state, id)
// stockProducts(state)          the products of all of them, each with the number of its series; trucks pack from these
// standingOf(user, series)      "mgr" manages it, "shop" makes it, "pub" asks for its products
// seesSeries(user)              whether they are in his menus

export const allSeries = store(() => sampleSeries());

export const seriesWith = (state: State, id: unknown) => allSeries(state).find(each => each.id === Number(id));

/** The records themselves: whoever takes from the stock writes it there. */
export const stockProducts = (state: State): { product: Product; serial: string | null }[] =>
  allSeries(state).flatMap(({ products, number }) => products.map(product => ({ product, serial: number || null })));

const MANAGERS: RoleKey[] = ['admin', 'management'];
const READERS: RoleKey[] = [...MANAGERS, 'project_manager', 'fabrication_lead'];

export const seesSeries = (user: Account) => READERS.includes(roleOf(user));

export function standingOf(user: Account, { resp }: Series): 'mgr' | 'shop' | 'pub' {
  if (MANAGERS.includes(roleOf(user)) || resp.pm.includes(user.id)) return 'mgr';
  return roleOf(user) === 'fabrication_lead' ? 'shop' : 'pub';
}

/** Euros for an hour of work on it; null where nobody has said. */
export const rateOf = (series: Series) => series.rate ?? workshopOf(series).rate;
