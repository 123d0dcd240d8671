import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { dropBase, loadBase } from '@/steel/base';
import { changedBase, type SteelBase } from '@/steel/model';
import type { TrackingUnit } from '@/steel/units';
import { missingStage, type StageBody } from './form';
import { type CrewArea, missingCodes } from './plan';

/** The steel of a project for its stage plan, and what can be done to it. */
export function useStagePlan(pid: number) {
  const steel = useData(() => loadBase(pid, true), [pid], { focus: true, offline: `steel|${pid}` });
  const rights = useData(() => api<{ can_write?: unknown }>(`/api/lookahead.php?a=get&pid=${pid}`), [pid], {
    focus: true,
    offline: `stage plan can|${pid}`,
  });

  /** Other screens load the parts again, also after a failure: it may have been carried out all the same. */
  const post = (action: string, body: object) =>
    api(`/api.php?action=${action}&pid=${pid}`, body).finally(() => dropBase(pid));

  return {
    pid,
    steel,
    canWrite: !!rights.data?.can_write,
    refresh: () => Promise.all([steel.refresh(), rights.reload()]),

    save: (body: StageBody) => steel.change(() => post('steel_save_stage', body)),

    remove: (code: SteelBase['stages'][number]['code']) => steel.change(() => post('steel_delete_stage', { code })),

    /** Creates those of the stages that are still missing, and says how many. */
    async addMissing(codes: readonly string[]) {
      const missing = new Set(missingCodes((await steel.look()).raw));
      const left = codes.filter(code => missing.has(code));
      try {
        await steel.change(async () => {
          for (const code of left) await post('steel_save_stage', missingStage(code, codes.indexOf(code)));
        });
      } catch (error) {
        steel.reload();
        throw error;
      }
      return left.length;
    },

    // Thousands of parts take long to load: these put the change into those that are held.

    setCrew: (stage: string, area: CrewArea, worker_ids: string[]) =>
      steel.change(
        () => post('steel_assign_stage_workers', { stage, area, worker_ids }),
        base => withCrew(base, stage, area, worker_ids),
      ),

    /** An empty stage takes the parts out of theirs. */
    assign(stage: string, units: readonly TrackingUnit[]) {
      const idsOf = (kind: TrackingUnit['kind']) => units.filter(unit => unit.kind === kind).map(({ id }) => id);
      const [position_ids, group_ids] = [idsOf('pos'), idsOf('group')];
      return steel.change(
        () => post('steel_assign_stage', { stage, position_ids, group_ids }),
        base => withStage(base, stage, units),
      );
    },
  };
}

export type StagePlanQuery = ReturnType<typeof useStagePlan>;

function withCrew(base: SteelBase, stage_code: string, area: CrewArea, ids: string[]): SteelBase {
  const others = (base.raw.stage_workers ?? []).filter(
    worker => String(worker.stage_code) !== stage_code || worker.area !== area,
  );
  const stage_workers = [...others, ...ids.map(worker_id => ({ stage_code, area, worker_id }))];
  return { ...base, raw: { ...base.raw, stage_workers } };
}

function withStage(base: SteelBase, stage: string, units: readonly TrackingUnit[]): SteelBase {
  const moved = new Set<object>(units.flatMap(({ ref, members }) => [ref, ...members]));
  const each = <Part extends object>(parts?: Part[]) =>
    parts?.map(part => (moved.has(part) ? { ...part, stage } : part));
  return changedBase(base, { positions: each(base.raw.positions), groups: each(base.raw.groups) });
}
