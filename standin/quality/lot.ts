import type { Context } from 'hono';
import type { FailureType, MeasuringConditions } from '@/features/quality/records';
import { type Env, refuse } from '../protocol';
import type { Kind } from '../steel/records';
import { textIn } from '../texts/serverTexts';
import { add } from './followUp';
import { inspections } from './inspections';
import { checklists } from './lists';
import type { Inspection } from './records';
import { inspected, passAll } from './results';
import { allowed, isInspector, mayAssign, mayInspect, need } from './rights';
import { stagesOf } from './stages';
import { targetOf } from './start';

type Row = {
  kind: Kind;
  id: string;
  label: string;
  result: 'passed' | 'failed';
  failure_type?: FailureType;
  note?: string;
};

type Form = {
  project_id: number;
  stage_key: string;
  rows: Row[];
  photos: string[];
  note: string;
  meas: MeasuringConditions;
};

/** `a=lot`: one result for many parts. Those that wait for this check have it made. */
export async function saveLot(c: Context<Env>) {
  const { state, user } = c.var;
  need(mayInspect(user) || mayAssign(user));
  const { project_id, stage_key, rows, photos, note, meas } = await c.req.json<Form>();
  const pid = allowed(state, user, project_id) || refuse('Proje bulunamadı', 404);
  if (!rows.length) refuse(textIn(user.lang, 'in.qx_lot_none'));
  const stage = stagesOf(state, pid).find(each => each.key === stage_key);
  if (stage_key && !stage) refuse('Bulunamadı.', 404);
  const targets = rows.map(row => targetOf(state, pid, row));
  const waiting = inspections(state, pid).filter(each => each.status === 'open' && each.stage_key === stage_key);
  // Where two people were asked for the same, it is his own that he answers.
  const isOwn = (check: Inspection) => Number(check.assigned_to === user.id);
  const open = new Map(waiting.sort((a, b) => isOwn(a) - isOwn(b)).map(check => [check.target_id, check]));
  const others = rows.filter(({ id }) => {
    const check = open.get(id);
    return check && !isInspector(user, check);
  });
  if (others.length) {
    const names = others.map(({ id }) => `${open.get(id)?.target_label} (${open.get(id)?.assigned_to_name})`);
    refuse(`${textIn(user.lang, 'in.qx_lot_others')}: ${names.join(', ')}`);
  }
  // Numbered like the first of its checks.
  let lot = 0;
  rows.forEach(({ id, result, failure_type, note: finding }, i) => {
    const target = targets[i] as (typeof targets)[number];
    const area = stage?.area ?? 'shop';
    const rest = stage ? {} : { checklist: structuredClone(checklists(state).get(area)) };
    const check = open.get(id) ?? add(state, pid, user, { ...target, area, stage, ...rest });
    lot ||= check.seq;
    check.lot = lot;
    passAll(check, user, { photos, note: [finding, note].filter(Boolean).join(' · '), meas }, result === 'passed');
    inspected(state, user, pid, check, { result, failure_type });
  });
  const failed = rows.filter(({ result }) => result === 'failed').length;
  return { lot, passed: rows.length - failed, failed };
}
