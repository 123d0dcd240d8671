import type { AreaData } from '@/features/setup/siteAreas/records';
import { type Pages, projectId, refuse } from '../../protocol';
import type { State } from '../../state';
import type { Steel } from '../../steel/records';
import { store } from '../../store';
import { addRoom } from '../record';
import { maySetUp, setupToEdit } from '../rights';

const partsOf = ({ groups, positions }: Steel) => [...groups, ...positions.filter(({ group_id }) => !group_id)];

/** Those that were named here; parts may lie in others. */
const named = store((_, __: number): string[] => []);

/** A part may lie in several: "Achse 4, Achse 5". */
const zonesOf = ({ zone }: { zone?: string | null }) =>
  (zone ?? '')
    .split(',')
    .map(name => name.trim())
    .filter(Boolean);

function areasOf(state: State, pid: number) {
  const counts = new Map(named(state, pid).map(name => [name, 0]));
  for (const name of partsOf(state.steel(pid)).flatMap(zonesOf)) counts.set(name, (counts.get(name) ?? 0) + 1);
  return [...counts].map(([name, n]) => ({ name, n }));
}

addRoom({
  parts: {
    konum(c): AreaData {
      const pid = projectId(c);
      return { areas: areasOf(c.var.state, pid), can: maySetUp(c.var.state, c.var.user, pid) };
    },
  },
  done: { konum: (state, pid) => areasOf(state, pid).length > 0 },
});

type Body = { op: 'add' | 'rename' | 'delete'; name: string; names?: string[]; to?: string };

export const pages: Pages = {
  '/api/kurulum.php': {
    async konum_save(c): Promise<AreaData> {
      const steel = setupToEdit(c);
      const { state } = c.var;
      const pid = projectId(c);
      const own = named(state, pid);
      const { op, name, names = [name], to = '' } = await c.req.json<Body>();
      if ([to, ...names].some(each => each.includes(','))) refuse('Alan adında virgül olamaz.');
      const known = areasOf(state, pid).map(area => area.name);
      if (op === 'add') own.push(...names.filter(each => !known.includes(each)));
      else {
        if (!known.includes(name) || known.includes(to)) refuse('Bulunamadı.', 404);
        const left = own.filter(each => each !== name);
        own.splice(0, own.length, ...left, ...(to ? [to] : []));
        for (const part of [...steel.groups, ...steel.positions]) {
          const zones = zonesOf(part);
          if (!zones.includes(name)) continue;
          part.zone = zones.flatMap(each => (each === name ? to || [] : each)).join(', ');
        }
      }
      return { areas: areasOf(state, pid) };
    },
  },
};
