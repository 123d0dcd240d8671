import { useDeferredValue, useMemo } from 'react';
import { asSeen } from '@/core/asSeen';
import { useData } from '@/core/data/useData';
import { decide } from '@/core/decide';
import { isSame } from '@/core/isSame';
import { mayBeDone } from '@/core/offline/rules';
import { api } from '@/core/server/client';
import { forgetSheets } from '@/core/session/ownWork';
import { dotted, shortened, t } from '@/core/texts';
import { dropBase, loadBase, patchBase } from '@/steel/base';
import { changedBase, type SteelBase } from '@/steel/model';
import { askCan } from '@/steel/packRights';
import { posPayload } from '@/steel/position';
import type { Position, Stueckliste } from '@/steel/records';
import { calculator } from './calc';
import { readRevisions } from './records';

/** The bill of materials of a project, and what can be done to it. */
export function useMaterial(pid: number) {
  const steel = useData(() => loadBase(pid), [pid], { focus: true, offline: `steel|${pid}` });
  const rights = useData(() => askCan(pid), [pid], { focus: true, offline: `material can|${pid}` });
  const action = (name: string) => `/api.php?action=${name}&pid=${pid}`;
  const history = useData(() => api(action('steel_rev_list'), {}).then(readRevisions), [pid], {
    offline: `revisions|${pid}`,
  });
  // A change of one among thousands of positions doesn't hold up the user's next tap.
  const base = useDeferredValue(steel.data);
  const calc = useMemo(() => base && calculator(base), [base]);

  const load = () => Promise.all([steel.refresh(), rights.reload(), history.reload()]);

  function refresh() {
    dropBase(pid);
    return load();
  }

  /** Everything as it is by now, also in view. */
  function look() {
    dropBase(pid);
    return steel.look();
  }

  async function send(name: string, body: object) {
    try {
      await api(action(name), body);
    } catch (error) {
      // Perhaps only the answer was lost: the next load tells.
      if (mayBeDone(error)) dropBase(pid);
      throw error;
    }
  }

  /** The base follows a change by itself: with thousands of positions, a new one takes long to load. */
  async function write(name: string, body: object, patch: (base: SteelBase) => SteelBase) {
    const request = async () => {
      await send(name, body);
      return patchBase(pid, patch);
    };
    await steel.change(request, (shown, held) => held ?? patch(shown));
  }

  const save = (positions: readonly Position[]) =>
    write('steel_save_positions', { positions: positions.map(posPayload) }, base => withPositions(base, positions));

  return {
    pid,
    steel,
    history,
    calc,
    canEdit: !!rights.data?.any,
    look,
    refresh,
    save,

    /**
     * Saves new positions, and says how many. `isAgain`: an earlier try may have stored them. Those that it has are left as
     * they are by now.
     */
    async add(positions: readonly Position[], isAgain: boolean) {
      const there = isAgain ? positionsOf(await look()) : null;
      const left = positions.filter(({ id }) => !there?.has(id));
      if (left.length) await save(left);
      return left.length;
    },

    /**
     * Puts the same into several positions, unless somebody else has put something there: `onNews` gets them as they are by
     * now. All else in them stays so.
     */
    async assign(
      rows: readonly Position[],
      name: 'type_key' | 'assembly',
      value: string,
      onNews: (rows: Position[]) => void,
    ) {
      let now: ReadonlyMap<string, Position> = new Map();
      await asSeen({
        shown: new Map(rows.map(row => [row.id, row])),
        look: async () => {
          now = positionsOf(await look());
          return now;
        },
        read: positions =>
          Object.fromEntries(
            rows.map(({ id }) => [id, positions.has(id) ? positions.get(id)?.[name] || '' : undefined]),
          ),
        wanted: Object.fromEntries(rows.map(({ id }) => [id, value])),
        send: ids => save(ids.flatMap(id => ({ ...(now.get(id) as Position), [name]: value }))),
        tell(id) {
          onNews(rows.flatMap(row => now.get(row.id) ?? []));
          const { pos_no } = rows.find(row => row.id === id) ?? {};
          const row = now.get(id);
          if (!row) return `${pos_no}: ${t('Bu kayıt artık yok.')}`;
          const theirs = new Map(calc?.types).get(row[name] ?? '') ?? row[name];
          return dotted(`${pos_no}: ${t('Bu arada başkası kaydetti')}`, theirs);
        },
      });
    },

    /** Deletes them as the user has seen them, work included. `onNews` gets them as they are by now. */
    async remove(rows: readonly Position[], onNews: (rows: Position[]) => void) {
      let now: Position[] = [];
      await decide({
        shown: partsOf(rows, steel.data?.raw),
        async look() {
          const base = await look();
          const positions = positionsOf(base);
          now = rows.flatMap(({ id }) => positions.get(id) ?? []);
          return partsOf(now, base.raw);
        },
        ids: rows.map(({ id }) => id),
        find: (parts, id) => parts.get(id),
        wanted: null,
        send: ids =>
          write('steel_delete_positions', { ids }, base => {
            const gone = new Set(ids);
            const { positions = [], groups } = base.raw;
            const left = positions.filter(({ id }) => !gone.has(id));
            const groupsOf = (parts: Position[]) => new Set(parts.map(({ group_id }) => String(group_id ?? '')));
            const [before, now] = [groupsOf(positions), groupsOf(left)];
            // An assembly goes with the last of its parts.
            const isThere = (id: string) => now.has(id) || !before.has(id);
            return changedBase(base, { positions: left, groups: groups?.filter(({ id }) => isThere(String(id))) });
          }),
        tell(id) {
          onNews(now);
          return `${rows.find(row => row.id === id)?.pos_no}: ${t('Bu arada başkası kaydetti')}`;
        },
      });
      forgetSheets<{ position: Position }>(`position ${pid}`, ({ position }) =>
        rows.some(({ id }) => id === position.id),
      );
    },

    /** With its positions, their assemblies and all that was recorded for them. */
    async removeList(id: string) {
      const shown = wholeList(steel.data, id);
      try {
        await decide({
          shown,
          look: async () => wholeList(await look(), id),
          find: now => now,
          wanted: null,
          send: () => send('steel_delete_stueckliste', { id }),
          tell: (_, now) => dotted(t('Bu arada başkası kaydetti'), newParts(shown, now)),
        });
      } catch (error) {
        // It may be gone all the same.
        load();
        throw error;
      }
      await refresh();
    },
  };
}

export type Material = ReturnType<typeof useMaterial>;

export const positionsOf = ({ raw }: SteelBase) => new Map(raw.positions?.map(position => [position.id, position]));

type WholeList = Stueckliste & { parts: ReturnType<typeof partOf>[] };

/** A position as it is sent, and how far it and its assembly are. */
const partOf = (position: Position, { progress, group_progress }: SteelBase['raw'] = {}) => ({
  ...posPayload(position),
  steps: progress?.[position.id],
  assembly_steps: group_progress?.[position.group_id ?? ''],
});

const partsOf = (positions: readonly Position[], raw?: SteelBase['raw']) =>
  new Map(positions.map(position => [position.id, partOf(position, raw)]));

/** A parts list with all that goes with it. */
function wholeList(base: SteelBase | null, id: string): WholeList | undefined {
  const { raw = {} } = base ?? {};
  const list = raw.listen?.find(each => each.id === id);
  const own = raw.positions?.filter(({ stueckliste_id }) => String(stueckliste_id) === id) ?? [];
  return list && { ...list, parts: own.map(position => partOf(position, raw)) };
}

/** Those that somebody has changed, or worked on, since. */
function newParts(shown?: WholeList, now?: WholeList) {
  const before = new Map(shown?.parts.map(part => [part.id, part]));
  const news = now?.parts.filter(part => !isSame(part, before.get(part.id))) ?? [];
  return shortened(news.map(({ pos_no }) => pos_no).join(', '), 80);
}

/** Puts positions into the place of those with their ids, and the others behind. */
function withPositions(base: SteelBase, positions: readonly Position[]): SteelBase {
  const sent = new Map(positions.map(position => [position.id, position]));
  const held = (base.raw.positions ?? []).map(position => {
    const next = sent.get(position.id);
    sent.delete(position.id);
    return next ?? position;
  });
  return changedBase(base, { positions: [...held, ...sent.values()] });
}
