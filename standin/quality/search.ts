import type { Context } from 'hono';
import type { Env } from '../protocol';
import { fold } from '../words';
import { allowed } from './rights';

/** As many as fit under a search box. */
const MOST = 100;

/** `a=search`: assemblies, then the parts of the list; with `all` every one of them. */
export function searchParts(c: Context<Env>) {
  const { state, user } = c.var;
  const { q = '', all, project } = c.req.query();
  const pid = allowed(state, user, project);
  if (!pid) return { items: [] };
  const { groups, positions } = state.steel(pid);
  const parts = [
    ...groups.map(({ id, code, name }) => ({ kind: 'group', id, label: code ?? '', descr: name ?? '' })),
    ...positions.map(({ id, pos_no, profile, description }) => {
      const descr = [profile, description].filter(Boolean).join(' · ');
      return { kind: 'pos', id, label: pos_no ?? '', descr };
    }),
  ];
  const wanted = fold(q.trim());
  const items = parts.filter(({ label, descr }) => fold(`${label} ${descr}`).includes(wanted));
  return { items: all ? items : items.slice(0, MOST) };
}
