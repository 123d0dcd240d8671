import type { MeRecord } from '@/core/session/records';
import { navMenu } from './menus';
import { type Actions, projectId } from './protocol';
import { SERVER_TEXTS, textIn } from './texts/serverTexts';
import { roleIn } from './users/rights';
import { ROLES, roleOf } from './users/roles';

/** Feature rights, and the section whose level each goes by. */
const RIGHTS = { audit: 'inspections', hse: 'hse', daily: 'hours' };

/** `/api/app.php`: what the app asks before any screen does. */
export const app: Actions = {
  me({ var: { state, user } }): MeRecord {
    const { id, name, lang = '', layout = '', avatar = '' } = user;
    const rights = Object.entries(RIGHTS).filter(
      ([right, section]) =>
        ROLES[roleIn(user, section)].can.includes(right) &&
        // Safety reports and hours belong to a project.
        (right === 'audit' || user.projects.length > 0),
    );
    return {
      user: { id, name, role: roleOf(user), lang, layout, avatar },
      projects: state.projects.filter(project => user.projects.includes(project.id)),
      can: Object.fromEntries(rights.map(([right]) => [right, true])),
    };
  },
  menu: c => navMenu(c.var.state, c.var.user, projectId(c)),
  i18n(c) {
    const prefixes = (c.req.query('p') ?? '').split(',');
    const keys = Object.keys(SERVER_TEXTS).filter(key => prefixes.some(prefix => prefix && key.startsWith(prefix)));
    return { dict: Object.fromEntries(keys.map(key => [key, textIn(c.var.user.lang, key)])) };
  },
  err: () => ({ ok: true }),
  delete_request: () => ({ ok: true }),
};
