import type { Account } from '../state';
import type { RoleKey } from '../users/records';
import { roleIn } from '../users/rights';

const SEE_MONEY: RoleKey[] = ['admin', 'management', 'project_manager', 'purchasing'];

/** Who may see what a project costs and brings in, wherever it stands. */
export const seesMoney = (user: Account) => SEE_MONEY.includes(roleIn(user, 'finance'));
