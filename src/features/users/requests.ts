import { api } from '@/core/server/client';
import { readUserAdmin, type UserAdminData } from './records';

/** With a body it is a change; either way everything comes back. */
export const askUsers = (action: string, body?: object): Promise<UserAdminData> =>
  api(`/api/users.php?a=${action}`, body).then(readUserAdmin);

/** What the lists and sheets of the page share. */
export type UserAdmin = {
  data: UserAdminData;
  look: () => Promise<UserAdminData>;
  /** Sends a change and shows what comes back. */
  post: (action: string, body: object) => Promise<UserAdminData | undefined>;
  /** Says on the page what was done. */
  tell: (text: string) => void;
};

export const resetPassword = (id: number, password: string) => api('/api/users.php?a=reset_password', { id, password });
