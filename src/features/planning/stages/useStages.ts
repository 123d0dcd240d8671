import { asSeen } from '@/core/asSeen';
import { useData } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { decide } from '@/core/decide';
import { confirm, say } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { savedMeanwhile } from '@/core/savedMeanwhile';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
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

const wordsOf = ({ code, name, start, end, n }: Stage) => [
  code,
  name,
  `${fmtD(start)} – ${fmtD(end)}`,
  wt('asm.n_parts', { n: numberText(toNumber(n)) }),
];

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
  const query = useData(load, [pid], { focus: true, changes: 'drop', offline: `stages|${pid}` });
  const { data, look } = query;

  /** The rest of the app reads stages in the steel. */
  const send = (action: string, body: object) =>
    query.change(() => api<StageReply>(path(action), body)).finally(() => dropBase(pid));

  async function assign({ chosen, code, selection, onNews }: Assignment) {
    const isSure =
      code || (await confirm(wt('asm.p_remove_q', { n: numberText(chosen.length) }), '', wt('asm.p_remove')));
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
    const s = numberText((Date.now() - begun) / 1000, 2);
    tell(wt(n ? (code ? 'asm.p_assigned' : 'asm.p_removed') : 'asm.p_nochange', { n: numberText(n), c: code, s }));
    return true;
  }

  async function undo({ id }: StageOp) {
    const reply = await send('undo', { op: id });
    if (!reply) return;
    const done = wt('asm.u_done', { n: numberText(toNumber(reply.n)) });
    if (Number(reply.skip)) await say(done, wt('asm.u_skip', { n: numberText(toNumber(reply.skip)) }));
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
    tell(wt('asm.unknown_ok', { n: numberText(made.length) }));
  }

  /** True when it is gone. */
  async function remove({ id, code, n }: Stage) {
    const question = wt('asm.del_q', { c: code, n: numberText(toNumber(n)) });
    if (!data || !(await confirm(question, '', wt('asm.del_ok'), true))) return false;
    const stageIn = ({ overview }: StageData) => overview.stages.find(each => each.id === id);
    const reply = await decide({
      shown: data,
      look,
      find: stageIn,
      wanted: null,
      // Hours and progress come from all sides, and stay with the parts.
      besides: ['kg', 'pct', 'h', 'h_shop', 'h_site', 'h_all', 'plan', 'hpt', 'plan_hpt', 'status'],
      tell: (_, now) => savedMeanwhile(wordsOf, stageIn(data), stageIn(now)),
      send: () => send('delete', { id }),
    });
    if (reply === undefined) return false;
    tell(wt('asm.deleted', { c: code, n: numberText(toNumber(reply?.n ?? n)) }));
    return true;
  }

  return { query, tell, send, assign, undo, createMissing, remove };
}
