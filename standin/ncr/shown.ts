import type { NcrInspection, NcrListItem, NcrMulti, NcrPart, NcrRecord, NcrWaiting } from '@/features/ncr/records';
import { rateOf } from '../finance/finances';
import { readersOf } from '../menus';
import { inspections } from '../quality/inspections';
import type { Account, State } from '../state';
import { sum } from '../sum';
import { speech } from '../words';
import { isLate, isOpen, type Ncr, ncrs } from './ncrs';
import { photosByNcr } from './photos';
import type { StoredPart } from './records';
import { proofsOf } from './states';
import { isFinished, type Visit } from './visit';

/** What both the list and the full record tell. */
function headOf(state: State, pid: number, ncr: Ncr) {
  const { key, code, origin, status, label, descr, dtype, created_at, created_by, root_cause, responsible } = ncr;
  const { due_on, corrective, preventive, fix_at, late_note, insp } = ncr;
  const project = state.projects.find(({ id }) => id === pid);
  return {
    key,
    code,
    project_id: pid,
    pnum: project?.number,
    pname: project?.name,
    origin,
    insp: insp && { seq: insp.seq },
    status,
    late: isLate(ncr),
    late_note,
    label,
    descr,
    dtype,
    created_at,
    created_by,
    root_cause,
    responsible,
    due_on: due_on || null,
    cost: ncr.stages ? costOf(ncr, rateOf(state, pid)).total_cost || null : ncr.cost,
    corrective,
    preventive,
    fix_at,
  };
}

/** Lines of the register. */
export function rowsOf(state: State, user: Account, pid: number, all: Ncr[]): NcrListItem[] {
  const photos = photosByNcr(state, pid, all);
  return all.map(ncr => ({
    ...headOf(state, pid, ncr),
    unit_kind: ncr.unit_id ? ncr.unit_kind : null,
    unit_id: ncr.unit_id || null,
    category: ncr.category,
    photos: (photos.get(ncr.key)?.length ?? 0) + sum(ncr.parts, part => part.photos.length),
    ...(ncr.parts.length && { parts_n: ncr.parts.length, parts_done: acceptedIn(ncr) }),
    pinned: ncr.pinned.includes(user.id),
    fol: ncr.followers.includes(user.id),
  }));
}

const acceptedIn = ({ parts }: Ncr) => parts.filter(({ chk_at }) => chk_at).length;

/** Parts of open records that wait for somebody or are being repaired. */
export const waitingIn = (all: Ncr[]): NcrWaiting[] =>
  all.filter(isOpen).flatMap(ncr =>
    ncr.parts
      .filter(({ chk_at }) => !chk_at)
      .map(part => ({
        key: ncr.key,
        code: ncr.code,
        ncr: ncr.label,
        id: part.id,
        st: stateOf(ncr, part),
        rej: !!part.rej,
        by: part.by,
        at: part.at,
      })),
  );

function stateOf({ stages = [] }: Ncr, { chk_at, stage }: StoredPart) {
  if (chk_at) return 'ok';
  if (stage >= stages.length - 1) return 'wait';
  return stage > 0 ? 'fix' : 'new';
}

export function itemOf(visit: Visit): NcrRecord {
  const { state, user, pid, ncr, rights } = visit;
  const { can_edit, can_manage, can_upload, can_fix } = rights;
  const { stages, parts, followers, pinned, booked, piece, client_key, ...told } = ncr;
  return {
    ...told,
    ...headOf(state, pid, ncr),
    can_edit,
    can_manage,
    can_upload,
    can_fix: can_fix && !isFinished(ncr),
    part_url: ncr.unit_id ? `/part.php?pid=${pid}&kind=${ncr.unit_kind}&id=${encodeURIComponent(ncr.unit_id)}` : null,
    photo_list: photosByNcr(state, pid, [ncr]).get(ncr.key) ?? [],
    multi: stages && multiOf(visit),
    verify_opts: proofsOf(visit).map(({ id, seq, done_at: at, done_by: by }) => ({ id, seq, at, by })),
    users: readersOf(state, pid, 'ncr').map(({ name }) => ({ name })),
    inspection: inspectionOf(visit),
    me: user.name,
  };
}

function multiOf({ state, pid, ncr, rights }: Visit): NcrMulti {
  const { stages = [], parts, category = 'internal', cause_name, area_sel: area, in_report } = ncr;
  const codes = holders(state, pid, ncr);
  const states = parts.map(part => stateOf(ncr, part));
  const count = (state: string) => states.filter(each => each === state).length;
  return {
    stages,
    parts: parts.map(({ by, ...part }): NcrPart => ({ ...part, other: codes.get(`${part.kind}:${part.uid}`) ?? [] })),
    state_n: {
      new: count('new'),
      fix: count('fix'),
      wait: count('wait'),
      ok: count('ok'),
      rej: parts.filter(({ rej }, i) => rej && !['ok', 'wait'].includes(states[i] ?? '')).length,
    },
    stage_n: stages.map((_, stage) => parts.filter(part => part.stage === stage).length),
    checked_n: acceptedIn(ncr),
    followers: state.users.filter(({ id }) => ncr.followers.includes(id)).map(({ id, name }) => ({ id, name })),
    can_check: rights.can_check,
    can_follow: rights.can_follow,
    category,
    cause_name,
    area,
    in_report,
    ...costOf(ncr, rateOf(state, pid)),
  };
}

/** The codes of other open records, by part. */
function holders(state: State, pid: number, ncr: Ncr) {
  const found = new Map<string, string[]>();
  for (const { code, parts, unit_kind, unit_id } of ncrs(state, pid).filter(each => each !== ncr && isOpen(each))) {
    const own = parts.length ? parts.map(({ kind, uid }) => `${kind}:${uid}`) : [`${unit_kind}:${unit_id}`];
    for (const unit of own) found.set(unit, [...(found.get(unit) ?? []), code]);
  }
  return found;
}

/** `usual` is the project's rate, where the record names none of its own. */
function costOf({ booked = [], hours_manual, rate_eur, cost }: Ncr, usual: number) {
  const h = sum(booked, each => each.h);
  const hours_total = h + hours_manual;
  const rate = rate_eur ?? usual;
  const labour = hours_total * rate;
  return {
    hours_pj: { h, days: booked.length, people: Math.max(0, ...booked.map(({ n }) => n)), list: booked },
    hours_manual: hours_manual || null,
    rate,
    rate_set: rate_eur !== undefined,
    other_cost: cost ?? null,
    hours_total,
    labour,
    total_cost: labour + Number(cost ?? 0),
  };
}

function inspectionOf({ state, user, pid, ncr }: Visit): NcrInspection | null {
  const check = inspections(state, pid).find(({ id }) => id === ncr.insp?.id);
  if (!check) return null;
  const { say, figure } = speech(user.lang);
  const { id, seq, done_by, done_at, responsible, meas = {} } = check;
  const { instr, temp, rh } = meas ?? {};
  const limit = (value: number | string) => figure(Number(value), Number(value) % 1 ? 1 : 0);
  return {
    id,
    seq,
    checklist: check.checklist.map(({ text, text_de, text_en, note, meas, unit, min, max, value, ok, na }) => ({
      text: say(text, text_de || text, text_en || text),
      note,
      meas,
      value_txt: value == null ? '' : [figure(Number(value), 1), unit].filter(Boolean).join(' '),
      limit_txt: [min != null && `≥ ${limit(min)}`, max != null && `≤ ${limit(max)}`].filter(Boolean).join(' · '),
      ok,
      na,
    })),
    inspector: done_by,
    done_at,
    responsible,
    meas_txt: [instr, temp && `${temp} °C`, rh && `${rh} %`].filter(Boolean).join(' · '),
  };
}
