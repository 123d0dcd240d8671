import type { Account } from '../state';
import type { RoleKey } from '../users/records';
import { roleOf } from '../users/roles';

const FOCUS: Partial<Record<RoleKey, string>> = {
  site_manager: 'site',
  field_worker: 'site',
  fabrication_lead: 'shop',
  quality_manager: 'quality',
  quality_inspector: 'quality',
  purchasing: 'buy',
  hse_officer: 'hse',
};

const SWITCHES: RoleKey[] = ['admin', 'management', 'project_manager'];

/** What a user's dashboard shows, and whether he may look at the rest. */
export const focusOf = (user: Account) => ({
  focus: FOCUS[roleOf(user)] ?? 'pm',
  can_switch: SWITCHES.includes(roleOf(user)),
});

/** An outside viewer reads of a project no more than his menu opens to him, by the key of the row. */
export const readsPage = (user: Account, pages: ReadonlySet<string>, row: string) =>
  roleOf(user) !== 'viewer' || pages.has(row);
