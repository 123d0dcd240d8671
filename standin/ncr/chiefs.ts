import { filesOf } from '../projects/office';
import { isThere } from '../quality/inspectors';
import type { State } from '../state';
import { userNamed } from '../users/names';
import type { RoleKey } from '../users/records';
import { roleOf } from '../users/roles';

/** Who gets what nobody was chosen for: whoever is named for the area, and once he has left, somebody of the trade. */
export function chiefsOf(state: State, pid: number) {
  const { shop_chief_name, site_chief_name } = filesOf(state).find(({ entry }) => entry.id === pid) ?? {};
  function chief(named: string | null | undefined, role: RoleKey) {
    const user = userNamed(state, named);
    if (!user || isThere(user, pid)) return named;
    return state.users.find(each => isThere(each, pid) && roleOf(each) === role)?.name;
  }
  return { shop: chief(shop_chief_name, 'fabrication_lead'), site: chief(site_chief_name, 'site_manager') };
}
