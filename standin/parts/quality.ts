import type { PartDetail, PartQuality, QualityStage } from '@/features/parts/part/records';
import { inspections } from '../inspections/inspections';
import { type Inspection, nextStage, STAGES } from '../inspections/records';
import { mayInspect } from '../inspections/server';
import { isOpen, ncrs } from '../ncr/ncrs';
import { photos } from '../photoBrowser/photos';
import type { Account, State } from '../state';
import { say } from '../words';
import type { Part } from './part';

/** What is known of a part's quality. Non-conformances also reach it through its assembly or one of its positions. */
export function qualityOf(state: State, user: Account, pid: number, part: Part) {
  const { kind, record, members } = part;
  const own = inspections(state, pid).filter(each => each.target_kind === kind && each.target_id === record.id);
  const raised = ncrs(state, pid);
  const mine = raised.filter(each => each.unit_kind === kind && each.unit_id === record.id);
  const related =
    kind === 'group'
      ? raised.filter(each => each.unit_kind === 'pos' && members.some(({ id }) => id === each.unit_id))
      : raised.filter(each => each.unit_kind === 'group' && each.unit_id === record.group_id);
  const open = [
    ...mine.filter(isOpen).map(each => ({ ...each, via: null })),
    ...related.filter(isOpen).map(each => ({ ...each, via: each.label })),
  ];
  const stages = stagesOf(own, user.lang);
  const qual: PartQuality = {
    itp: 'project',
    stages,
    ncr: open.map(({ key, code, descr, via }) => ({ key, code, text: descr, via })),
    locked: open.length > 0,
    can_inspect: mayInspect(user),
    suggest: nextStage(own),
  };
  const ncr: PartDetail['ncr'] = Object.fromEntries(
    mine.map(({ key, code, status, origin }) => [key, { code, status, origin }]),
  );
  const taken = photos(state, pid);
  const checks = own.map(check => {
    const own = taken.filter(({ i }) => i === String(check.id)).map(({ k }) => k);
    return { ...check, photos: [...check.photos, ...own] };
  });
  return { inspections: checks.reverse(), ncr, qual };
}

/** Each stage of the plan with its latest inspection. */
const stagesOf = (own: Inspection[], lang?: string): QualityStage[] =>
  Object.entries(STAGES).map(([key, { name }]) => {
    const last = own.filter(({ stage_key }) => stage_key === key).at(-1);
    const result = last && {
      seq: last.seq,
      by: last.done_by ?? last.assigned_to_name,
      at: last.done_at ?? last.due_on,
    };
    return { key, name: say(lang, name), ...result, status: last?.status ?? 'missing' };
  });
