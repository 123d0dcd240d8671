import type { PageHost } from '@/core/data/host';
import { api } from '@/core/server/client';
import { readUserAdmin, type UserAdminData } from './records';

/** With a body it is a change; either way everything comes back. */
export const askUsers = (action: string, body?: object): Promise<UserAdminData> =>
  api(`/api/users.php?a=${action}`, body).then(readUserAdmin);

/** What the lists and sheets of the page share. */
export type UserAdmin = PageHost<UserAdminData, UserAdminData>;

export const resetPassword = (id: number, password: string) => api('/api/users.php?a=reset_password', { id, password });
