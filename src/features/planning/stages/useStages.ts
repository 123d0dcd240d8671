import { asSeen } from '@/core/asSeen';
import { useData } from '@/core/data/useData';
import { confirm, say } from '@/core/dialogs';
import { f0, f2 } from '@/core/figures';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { dropBase } from '@/steel/base';
import {
  readOverview,
  readParts,
  type Stage,
  type StageOp,
  type StageOverview,
  type StagePart,
  type StagePartList,
  type StageReply,
} from './records';
import type { PartSelection } from './rules';

export type StageData = { overview: StageOverview; list: StagePartList };

export type Stages = ReturnType<typeof useStages>;

/** Parts that a message names. */
const FEW = 5;

type Assignment = {
  chosen: readonly StagePart[];
  /** Without one they are taken out of their stage. */
  code: string;
  /** What the user saw when he chose them. */
  selection: PartSelection;
  /** Others have moved some of them since: as they are now. */
  onNews: (parts: readonly StagePart[]) => void;
};

/** The stages of a project with its parts, and what can be done with them; `tell` says what became of it. */
export function useStages(pid: number, tell: (text: string) => void) {
  const path = (action: string) => `/api/asamalar.php?a=${action}&pid=${pid}`;

  async function load(): Promise<StageData> {
    const [overview, list] = await Promise.all([api(path('get')), api(path('parts'))]);
    return { overview: readOverview(overview), list: readParts(list) };
  }
  const query = useData(load, [pid], { focus: true, changes: 'drop' });
  const { data, look } = query;

  /** The rest of the app reads stages in the steel. */
  const send = (action: string, body: object) =>
    query.change(() => api<StageReply>(path(action), body)).finally(() => dropBase(pid));

  async function assign({ chosen, code, selection, onNews }: Assignment) {
    const isSure = code || (await confirm(wt('asm.p_remove_q', { n: f0(chosen.length) }), '', wt('asm.p_remove')));
    if (!isSure) return false;
    const keys = chosen.map(({ key }) => key);
    const begun = Date.now();
    const reply = await asSeen({
      shown: selection,
      look: async () => new Map((await look()).list.parts.map(({ key, stage }) => [key, stage])),
      read: stages => ({ stages: keys.map(key => stages.get(key)) }),
      wanted: { stages: keys.map(() => code) },
      tell(_, now) {
        const moved = chosen
          .filter(({ key }) => now.get(key) !== selection.get(key))
          .map(part => ({ ...part, stage: now.get(part.key) ?? '' }));
        onNews(moved);
        const first = moved.slice(0, FEW).map(({ mark, stage }) => `${mark} → ${stage || '—'}`);
        return `${t('Bu arada başkası kaydetti')}: ${first.join(', ')}${moved.length > FEW ? ' …' : ''}`;
      },
      send: () => send('assign', { keys, code }),
    });
    if (reply === undefined) return false;
    // After a lost answer they stand there already.
    const n = reply ? Number(reply.n) : keys.filter(key => selection.get(key) !== code).length;
    const s = f2((Date.now() - begun) / 1000);
    tell(wt(n ? (code ? 'asm.p_assigned' : 'asm.p_removed') : 'asm.p_nochange', { n: f0(n), c: code, s }));
    return true;
  }

  async function undo({ id }: StageOp) {
    const reply = await send('undo', { op: id });
    if (!reply) return;
    const done = wt('asm.u_done', { n: f0(reply.n) });
    if (Number(reply.skip)) await say(done, wt('asm.u_skip', { n: f0(reply.skip) }));
    else tell(done);
  }

  async function createMissing() {
    if (!data) return;
    const reply = await asSeen({
      shown: data,
      look,
      read: ({ overview }) => ({ unknown: overview.unknown }),
      wanted: { unknown: [] },
      send: () => send('create_missing', {}),
    });
    const made = reply?.made ?? data.overview.unknown;
    tell(wt('asm.unknown_ok', { n: f0(made.length) }));
  }

  /** True when it is gone. */
  async function remove({ id, code, n }: Stage) {
    const question = wt('asm.del_q', { c: code, n: f0(n) });
    if (!data || !(await confirm(question, '', wt('asm.del_ok'), true))) return false;
    const reply = await asSeen({
      shown: data,
      look,
      read({ overview }) {
        const stage = overview.stages.find(each => each.id === id);
        return { stage: stage ? dotted(stage.code, stage.name, f0(stage.n)) : '' };
      },
      wanted: { stage: '' },
      send: () => send('delete', { id }),
    });
    if (reply === undefined) return false;
    tell(wt('asm.deleted', { c: code, n: f0(reply?.n ?? n) }));
    return true;
  }

  return { query, tell, send, assign, undo, createMissing, remove };
}
