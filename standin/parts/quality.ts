import type { PartDetail, PartQuality, QualityStage } from '@/features/parts/part/records';
import { holds, isAbout, isOpen, ncrs } from '../ncr/ncrs';
import { isOver } from '../projects/over';
import { inspections } from '../quality/inspections';
import { viewer } from '../quality/list';
import type { Inspection } from '../quality/records';
import { mayInspect } from '../quality/rights';
import { neededBy, nextStage, planOf, type Stage, stageName, stagesOf } from '../quality/stages';
import type { Account, State } from '../state';
import type { Part } from './part';

/** What is known of a part's quality. Non-conformances also reach it through its assembly or one of its positions. */
export function qualityOf(state: State, user: Account, pid: number, part: Part) {
  const { kind, record, members } = part;
  const own = inspections(state, pid).filter(each => each.target_kind === kind && each.target_id === record.id);
  const raised = ncrs(state, pid);
  const mine = raised.filter(each => isAbout(each, kind, record.id));
  const related =
    kind === 'group'
      ? raised.filter(each => each.unit_kind === 'pos' && members.some(({ id }) => id === each.unit_id))
      : raised.filter(each => each.unit_kind === 'group' && each.unit_id === record.group_id);
  const open = [
    ...mine.filter(each => holds(each, kind, record.id)).map(each => ({ ...each, via: null })),
    ...related.filter(isOpen).map(each => ({ ...each, via: each.label })),
  ];
  const stages = neededBy(part, stagesOf(state, pid));
  const qual: PartQuality = {
    itp: planOf(state, pid).source,
    stages: stages.map(stage => resultAt(stage, own, user.lang)),
    ncr: open.map(({ key, code, descr, via }) => ({ key, code, text: descr, via })),
    locked: open.length > 0,
    can_inspect: mayInspect(user) && !isOver(state, pid),
    suggest: nextStage(stages, own)?.key,
  };
  const ncr: PartDetail['ncr'] = Object.fromEntries(
    mine.map(({ key, code, status, origin }) => [key, { code, status, origin }]),
  );
  const view = viewer(state, user);
  const checks = own.map(check => view({ check, pid }));
  return { inspections: checks.reverse(), ncr, qual };
}

/** A stage of the plan with its latest inspection. */
function resultAt(stage: Stage, own: Inspection[], lang?: string): QualityStage {
  const last = own.filter(({ stage_key }) => stage_key === stage.key).at(-1);
  const result = last && {
    seq: last.seq,
    by: last.done_by ?? last.assigned_to_name,
    at: last.done_at ?? last.due_on,
  };
  return { key: stage.key, name: stageName(stage, lang), ...result, status: last?.status ?? 'missing' };
}
