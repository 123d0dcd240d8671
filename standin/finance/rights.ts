import type { Account } from '../state';
import type { RoleKey } from '../users/records';
import { roleOf } from '../users/roles';

const SEE_MONEY: RoleKey[] = ['admin', 'management', 'project_manager', 'purchasing'];

/** Who may see what a project costs and brings in, wherever it stands. */
export const seesMoney = (user: Account) => SEE_MONEY.includes(roleOf(user));
