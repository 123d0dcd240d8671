import { asSeen } from '@/core/asSeen';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import type { UserAdminData, UserRecord } from './records';
import type { UserAdmin } from './requests';
import { nameOf } from './rules';

const statusIn = ({ users }: UserAdminData, { id }: UserRecord) => {
  const user = users.find(each => each.id === id);
  return { status: user ? (user.status ?? 'active') : 'gone' };
};

/** Takes an account out of use, or back into it, unless somebody has decided otherwise meanwhile. */
export const setStatus = (admin: UserAdmin, user: UserRecord, status: 'active' | 'disabled') =>
  asSeen({
    shown: admin.data,
    look: admin.look,
    read: data => statusIn(data, user),
    wanted: { status },
    send: () => admin.post('set_status', { id: user.id, status }),
  });

/** Deletes an account, or rejects one that waits for approval. */
export const removeUser = (admin: UserAdmin, user: UserRecord, action: 'delete' | 'reject') =>
  decide({
    shown: admin.data,
    look: admin.look,
    find: ({ users }) => users.find(each => each.id === user.id),
    wanted: null,
    besides: ['last_seen', 'last_login'],
    send: () => admin.post(action, { id: user.id }),
  });

/** False when the user has said no. */
export async function rejectSignUp(admin: UserAdmin, user: UserRecord) {
  const question = wt('usr.reject_q', { n: nameOf(user) });
  if (!(await confirm(wt('usr.reject'), question, wt('usr.reject'), true))) return false;
  await removeUser(admin, user, 'reject');
  admin.tell(wt('usr.rejected'));
  return true;
}
