import { filesOf } from '../projects/office';
import type { State } from '../state';

/** Who gets what nobody was chosen for. */
export function chiefsOf(state: State, pid: number) {
  const { shop_chief_name, site_chief_name } = filesOf(state).find(({ entry }) => entry.id === pid) ?? {};
  return { shop: shop_chief_name, site: site_chief_name };
}
