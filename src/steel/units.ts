import { isOff, toNumber } from '@/core/figures';
import { fold, nameOf } from './names';
import { type Part, partKg, partQty } from './parts';
import type { HistoryEntry, ProductType, SteelBaseReply, SteelStage, WorkStep } from './records';
import { isSiteOnly } from './types';
import { completion, FINISHED_PCT, mean, offOf, PHASES, type Step, type StepValues } from './workSteps';

/** An assembly, or a position outside any assembly, with how far it is. */
export type TrackingUnit = Part & {
  /** "group:" or "pos:" and the record's id. */
  key: string;
  id: string;
  label: string;
  descr: string;
  type_key: string;
  type_name: string;
  /** In which `qty` counts. */
  unit: string;
  stage: string;
  stageObj: SteelStage | null;
  zone: string;
  coating: string;
  kg: number;
  qty: number;
  /** Assemblies, or pieces. */
  count: number;
  /** Positions. */
  n: number;
  /** Keys of the steps switched off. */
  off: readonly string[];
  /** As recorded, by step key. */
  pct: StepValues;
  dates: Record<string, string | null>;
  started: string;
  hist: Record<string, HistoryEntry[]>;
  /** The top steps it is tracked in. */
  tops: readonly WorkStep[];
  /** What `total` reaches at the end. */
  cap: number;
  total: number;
  /** In % of the steps of a phase; null without any. */
  ph: Record<(typeof PHASES)[number], number | null>;
  shop: number | null;
  site: number | null;
  done: boolean;
  /** Planned days; empty when there are none. */
  pstart: string;
  pend: string;
  late: boolean;
  /** The first top step that isn't finished. */
  next: WorkStep | null;
  /** Search text, made by `fold`. */
  hay: string;
};

/** What all parts alike share. */
type Scope = Pick<TrackingUnit, 'off' | 'tops'> & { steps: Step[]; shop: Step[]; phases: Step[][] };

/** Finds the steps that a part is tracked in. */
function scopeFinder(active: readonly Step[]) {
  const tops = active.filter(step => !isOff(step.record.scope_default));
  const scopes = new Map<string, Scope>();
  return (steps_off_json: string | null | undefined, coating: string, siteOnly: boolean): Scope => {
    const key = [siteOnly, coating === 'yok', steps_off_json].join();
    const known = scopes.get(key);
    if (known) return known;
    const off = offOf(steps_off_json, coating);
    const steps = tops.filter(step => !off.includes(step.key) && (!siteOnly || step.phase === 'saha'));
    const scope = {
      off,
      steps,
      tops: steps.map(step => step.record),
      shop: steps.filter(step => step.phase !== 'saha'),
      phases: PHASES.map(phase => steps.filter(step => step.phase === phase)),
    };
    scopes.set(key, scope);
    return scope;
  };
}

export const unitKey = ({ kind, ref }: Part) => `${kind}:${ref.id}`;

/** What a unit was made of. */
export const partOf = ({ kind, ref, members }: TrackingUnit) => ({ kind, ref, members }) as Part;

/** Whether a unit is made of these records: they are replaced, never changed. */
export const isMadeOf = (unit: TrackingUnit, { ref, members }: Part) =>
  unit.ref === ref &&
  unit.members.length === members.length &&
  unit.members.every((member, i) => member === members[i]);

type Project = {
  reply: SteelBaseReply;
  types: Map<string, ProductType>;
  /** The active top steps. */
  tops: readonly Step[];
  cap: number;
  today: string;
};

/** Makes the units of a project. */
export function unitMaker({ reply, types, tops: active, cap, today }: Project): (part: Part) => TrackingUnit {
  const scopeOf = scopeFinder(active);
  const stages = new Map(reply.stages?.map(stage => [String(stage.code), stage]));

  return part => {
    const { kind, ref, members } = part;
    const { label, descr, n } = kind === 'group' ? groupFacts(part) : positionFacts(part);
    const { pct, dates, started, hist } = progressOf(part, reply);
    const type = types.get(ref.type_key ?? '');
    const stage = String(ref.stage ?? '');
    const stageObj = stages.get(stage) ?? null;
    const coating = ref.coating || reply.meta?.steel_default_coating || '';
    const { off, tops, steps, shop, phases } = scopeOf(ref.steps_off_json, coating, isSiteOnly(type));

    const far = (step: Step) => completion(step, pct);
    const [imalat = null, kaplama = null, saha = null] = phases.map(phase => mean(phase, far));
    const total = ((mean(steps, far) ?? 0) * cap) / 100;
    const done = steps.length > 0 && total >= cap - 0.5;
    const start = ref.plan_start || ref.fab_start || ref.mont_start || stageObj?.start_date || '';
    const end = ref.plan_end || ref.mont_end || ref.fab_end || stageObj?.end_date || '';
    const pend = end.slice(0, 10);
    const marks = kind === 'group' ? members.map(member => `${member.pos_no ?? ''}${member.profile ?? ''}`) : [];

    return {
      key: unitKey(part),
      id: ref.id,
      label,
      descr,
      type_key: ref.type_key ?? '',
      type_name: (type && nameOf(type, ['tr'])) || ref.type_key || '',
      unit: type?.unit || 'kg',
      stage,
      stageObj,
      zone: ref.zone ?? '',
      coating,
      kg: partKg(part),
      qty: partQty(part, type?.unit, true),
      count: toNumber(ref.qty) || 1,
      n,
      off,
      pct,
      dates,
      started,
      hist,
      tops,
      cap,
      total,
      ph: { imalat, kaplama, saha },
      shop: mean(shop, far),
      site: saha,
      done,
      pstart: start.slice(0, 10),
      pend,
      late: pend !== '' && pend < today && !done,
      next: steps.find(step => far(step) < FINISHED_PCT)?.record ?? null,
      hay: fold([label, descr, stage, ...marks, ref.zone].join('')),
      // Last, since a literal that begins with a spread takes ten times as long to make.
      ...part,
    };
  };
}

const NONE = {};

const progressOf = ({ kind, ref: { id } }: Part, reply: SteelBaseReply) =>
  kind === 'group'
    ? {
        pct: reply.group_progress?.[id] ?? NONE,
        dates: reply.group_progress_dates?.[id] ?? NONE,
        started: reply.group_progress_start?.[id] ?? '',
        hist: reply.group_progress_hist?.[id] ?? NONE,
      }
    : {
        pct: reply.progress?.[id] ?? NONE,
        dates: reply.progress_dates?.[id] ?? NONE,
        started: reply.progress_start?.[id] ?? '',
        hist: reply.progress_hist?.[id] ?? NONE,
      };

const groupFacts = ({ ref, members }: Extract<Part, { kind: 'group' }>) => ({
  label: ref.code || ref.name || '—',
  descr: (ref.code && ref.name) || '',
  n: toNumber(ref.pos_count) || members.length,
});

const positionFacts = ({ ref }: Extract<Part, { kind: 'pos' }>) => ({
  label: ref.pos_no || ref.assembly || '—',
  descr: [ref.profile, ref.description].filter(Boolean).join(' '),
  n: 1,
});
