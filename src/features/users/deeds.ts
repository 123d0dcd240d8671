import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import type { UserAdminData, UserRecord } from './records';
import type { UserAdmin } from './requests';
import { nameOf } from './rules';

function accountIn({ users }: UserAdminData, { id }: UserRecord): UserRecord | undefined {
  const user = users.find(each => each.id === id);
  return user && { ...user, status: user.status ?? 'active' };
}

/** For a deed on an account as the user sees it. That its owner has been there is nobody's change. */
const seen = ({ data, look }: UserAdmin, user: UserRecord) => ({
  shown: accountIn(data, user),
  look: async () => accountIn(await look(), user),
  find: (now?: UserRecord) => now,
  besides: ['last_seen', 'last_login'] as const,
});

/** Takes an account out of use, or back into it with the rights that the user has seen. */
export const setStatus = (admin: UserAdmin, user: UserRecord, status: 'active' | 'disabled') =>
  decide({
    ...seen(admin, user),
    wanted: { status },
    send: () => admin.send('set_status', { id: user.id, status }),
  });

/** Deletes an account, or rejects one that waits for approval. */
export async function removeUser(admin: UserAdmin, user: UserRecord, action: 'delete' | 'reject') {
  await decide({
    ...seen(admin, user),
    wanted: null,
    send: () => admin.send(action, { id: user.id }),
  });
  forgetSheets<{ user?: UserRecord }>('users', sheet => sheet.user?.id === user.id);
}

/** False when the user has said no. */
export async function rejectSignUp(admin: UserAdmin, user: UserRecord) {
  const question = wt('usr.reject_q', { n: nameOf(user) });
  if (!(await confirm(wt('usr.reject'), question, wt('usr.reject'), true))) return false;
  await removeUser(admin, user, 'reject');
  admin.tell(t('Kayıt reddedildi.'));
  return true;
}
