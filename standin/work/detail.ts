import type { Context } from 'hono';
import type { Area } from '@/steel/records';
import type { WorkStepDetail, WorkUnitDetail } from '@/steel/workRecords';
import { labelOf, type Part, partOfKey } from '../parts/part';
import { revisions } from '../parts/revisions';
import { type Env, projectId, refuse } from '../protocol';
import { placeFinder } from '../shipping/places';
import { AREAS, areaOf, piecesOf, unitsOf } from '../steel/figures';
import { reasonAgainst } from '../steel/progress';
import { steelOf } from '../steel/request';
import { nameIn } from '../words';
import { keyOf, round } from './figures';
import { pieceValues } from './pieces';

/** `a=unit` */
export function workUnit(c: Context<Env>): WorkUnitDetail {
  const { state, user } = c.var;
  const { lang } = user;
  const pid = projectId(c);
  const steel = steelOf(c);
  const { key = '' } = c.req.query();
  const part = partOfKey(steel, key) ?? refuse('Bulunamadı.', 404);
  const { kind, record, type, members, leaves } = part;
  const unit = unitsOf(steel).find(each => keyOf(each) === key);
  const open = leaves.filter(({ key, phase }) => phase !== 'satinalma' && !reasonAgainst(c, kind, record.id, key, 0));
  const stage = steel.stages.find(({ code }) => String(code) === String(record.stage));
  const names = new Map(steel.steps.map(step => [step.step_key, nameIn(step, lang)]));
  return {
    key,
    no: labelOf(part),
    name: record.name ?? record.description,
    n: piecesOf(part),
    amt: unit && round(unit.qty),
    unit: type?.unit,
    share: round(unit?.points ?? 0),
    type_name: type && nameIn(type, lang),
    stage_name: stage && (stage.name || String(stage.code)),
    areas: Object.fromEntries(
      AREAS.map(area => [area, stepsIn(part, area, step => pieceValues(state, pid).get(`${key}|${step}`) ?? [], lang)]),
    ),
    w_areas: AREAS.filter(area => open.some(leaf => leaf.area === area)),
    ship: placeFinder(state, pid)(part),
    sub:
      kind === 'group'
        ? members.map(({ pos_no, profile, description, qty }) => ({
            no: pos_no ?? '',
            name: [profile, description].filter(Boolean).join(' · '),
            qty: qty ?? 0,
          }))
        : [],
    rev: revisions(state, pid).flatMap(({ rev_label: label, status, rev_date: date, lines }) =>
      lines.filter(line => line.unit === part.key).map(({ text: note }) => ({ label, note, date, status })),
    ),
    hist: steel.changes
      .filter(change => (kind === 'group' ? change.group_id : change.position_id) === record.id)
      .map(change => ({
        step: names.get(change.step_key) ?? change.step_key,
        old: change.old_pct ?? 0,
        new: change.new_pct ?? 0,
        by: change.changed_by,
        date: change.changed_at.slice(0, 10),
        reason: change.reason,
      }))
      .reverse(),
  };
}

/** The steps that are recorded: those without sub-steps. */
function stepsIn(part: Part, area: Area, valuesOf: (step: string) => number[], lang?: string): WorkStepDetail[] {
  const { steel, kind, record, leaves } = part;
  const parents = new Set(steel.steps.map(({ parent_key }) => parent_key));
  return steel.steps
    .filter(({ step_key, is_active, phase }) => is_active && !parents.has(step_key) && areaOf(phase) === area)
    .map(({ step_key: key, ...step }) => ({
      key,
      name: nameIn(step, lang),
      off: !leaves.some(leaf => leaf.key === key),
      pct: steel.marks[kind][record.id]?.[key]?.pct ?? 0,
      units: valuesOf(key),
    }));
}
