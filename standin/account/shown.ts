import type { Context } from 'hono';
import type { Lang } from '@/core/texts';
import type { AccountRecord } from '@/features/account/records';
import type { Env } from '../protocol';
import { isAway } from '../users/absences';
import { GROUPS, levelsOf, rightsOf, SECTIONS } from '../users/rights';
import { roleName } from '../users/roles';
import { absenceOf } from '../users/shown';
import { say } from '../words';
import { noticesOf, QUIET } from './notices';

/** A user's account as he sees it himself. */
export function ownAccount(c: Context<Env>): AccountRecord {
  const { state, user } = c.var;
  const { id, username, name, email, phone, birth_date, avatar, quiet, tz, theme } = user;
  const lang = user.lang as Lang;
  const absence = absenceOf(state, user, user);
  const levels = levelsOf(user);
  const role_name = say(lang, roleName(state, user));
  return {
    me: { username, full_name: name, email, phone, birth_date, lang, avatar, quiet, tz, theme, role_name },
    away: { ...absence, now: isAway(user) ? absence?.label : '' },
    deps: state.users.filter(each => each.id !== id && !each.status).map(({ id, name }) => [id, name]),
    notify: noticesOf(user),
    quiet_opts: QUIET,
    sessions: sessionsOf(c),
    root: rightsOf(user).root,
    perms: Object.entries(GROUPS).map(([key, group]) => ({
      group: say(lang, group),
      rows: SECTIONS.filter(section => section.group === key).map(({ key: sec, name }) => ({
        sec,
        name: say(lang, name),
        level: levels[sec] ?? '',
      })),
    })),
  };
}

export const sessionsOf = ({ var: { state, user, session } }: Context<Env>) =>
  state.sessions
    .filter(each => each.user === user)
    .map(({ id, device, since, seen, ip }) => ({
      kind: device.startsWith('TAVIK') ? 'app' : 'web',
      id,
      device,
      me: id === session.id,
      since,
      seen,
      ip,
    }));
