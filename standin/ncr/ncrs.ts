import type { InspectionItem } from '@/features/quality/records';
import { stamp, today, workday } from '../days';
import { tell } from '../notifications/deeds';
import { takeBack } from '../notifications/notifications';
import { inspections } from '../quality/inspections';
import type { Inspection } from '../quality/records';
import type { Account, State } from '../state';
import type { Kind } from '../steel/records';
import { store } from '../store';
import { isNamed, userNamed } from '../users/names';
import { say } from '../words';
import { chiefsOf } from './chiefs';
import { type Ncr, noRepair, type PieceNcr } from './records';
import { reported, storyOf } from './sample';

export type { Ncr, PieceNcr };

/** The numbers of the first weeks were given on paper. */
const ON_PAPER = 18;

/** The oldest first. */
export const ncrs = store((state, pid: number): Ncr[] => {
  const found = fromChecks(state, pid);
  const all = [...found, ...reported(state.steel(pid), pid, ON_PAPER + found.length)];
  for (const ncr of all) ncr.log = storyOf(ncr);
  return all.sort((a, b) => (a.created_at < b.created_at ? -1 : 1));
});

/** What failed checks have found: closed when the check was repeated. */
function fromChecks(state: State, pid: number): Ncr[] {
  const checks = inspections(state, pid);
  const passed = checks.filter(({ status }) => status === 'passed');
  const repeated = new Map(passed.map(check => [check.reinspect_of, check]));
  const failed = checks.filter(({ status }) => status === 'failed');
  // One is repaired, one is being repaired, and nobody has begun with the others.
  const [repaired, begun] = failed.filter(({ id }) => !repeated.has(id));
  return failed.map((check, i) => {
    const { done_at = '', responsible, stage_key } = check;
    const { id: verify_insp_id, done_at: closed_at, done_by: closed_by } = repeated.get(check.id) ?? {};
    return {
      ...ofCheck(check),
      code: codeOf(ON_PAPER + i + 1),
      status: closed_at ? 'closed' : check === repaired || check === begun ? 'in_fix' : 'open',
      fix_at: check === repaired ? workday(done_at.slice(0, 10), 2) : closed_at,
      closed_at,
      closed_by,
      verify_insp_id,
      verified_at: closed_at,
      verified_by: closed_by,
      hours_manual: 2 + (i % 4) * 1.5,
      in_report: responsible === 'Emre Çağlayan' && !closed_at,
      ...(closed_at && CLOSING[stage_key]),
    };
  });
}

function ofCheck(check: Inspection): Omit<Ncr, 'code'> {
  const { id, seq, stage_key, done_at = '', done_by = '' } = check;
  return {
    key: `insp:${id}`,
    origin: 'insp',
    status: 'open',
    area_sel: check.area,
    unit_kind: check.target_kind,
    unit_id: check.target_id,
    label: check.target_label,
    descr: check.result_note ?? '',
    dtype: check.failure_type ?? '',
    responsible: check.responsible ?? '',
    due_on: workday(done_at.slice(0, 10), 8),
    hours_manual: 0,
    in_report: false,
    insp: { id, seq, stage_key },
    ...blank(done_at, done_by),
  };
}

/** What the check has found, in the words of whoever did it. */
function failuresIn(state: State, { checklist, done_by }: Inspection) {
  const { lang } = userNamed(state, done_by) ?? {};
  return findingOf(
    lang,
    checklist.filter(({ ok, na }) => ok === false && !na).map(item => failureIn(lang, item)),
  );
}

export const failureIn = (lang: string | undefined, { text, text_de, text_en, note }: InspectionItem) =>
  [say(lang, [text, text_de || text, text_en || text]), note].filter(Boolean).join(': ');

/** An item says what should be, such as "No cracks": as a finding it would be praise. */
export const findingOf = (lang: string | undefined, failures: string[]) =>
  failures.length ? `${say(lang, ['Uygun değil', 'Nicht OK', 'Not OK'])}: ${failures.join('; ')}` : '';

const newsOf = (pid: number, { key }: Ncr) => `ncr new ${pid} ${key}`;

/** Names what tells whose turn it is with one. */
export const turnOf = (pid: number, { key }: Ncr) => `ncr ${pid} ${key}`;

/** It is settled: nobody has to do anything about it, or to hear that it is new. */
export const forgetNcr = (state: State, pid: number, ncr: Ncr) => takeBack(state, newsOf(pid, ncr), turnOf(pid, ncr));

/** Whoever answers for it hears of it. */
export function addNcr(state: State, pid: number, ncr: Ncr) {
  ncrs(state, pid).push(ncr);
  tell(state, {
    of: newsOf(pid, ncr),
    by: ncr.created_by,
    posts: ['pm'],
    people: [ncr.responsible, ...ncr.followers],
    type: 'defect',
    title: ['Yeni uygunsuzluk', 'Neue Abweichung', 'New non-conformance'],
    body: `${ncr.code} · ${ncr.label}`,
    pid,
    route: `/ncr.php?pid=${pid}&open=${ncr.key}`,
  });
}

/** Opens the one that a failed check leads to; it has one only, with a finding and somebody who answers for it. */
export function raiseOfCheck(state: State, pid: number, check: Inspection): Ncr {
  const all = ncrs(state, pid);
  const known = all.find(({ insp }) => insp?.id === check.id);
  const found = ofCheck(check);
  const ncr: Ncr = known ?? {
    ...found,
    code: nextCode(all),
    descr: found.descr || failuresIn(state, check),
    responsible: found.responsible || chiefsOf(state, pid)[check.area === 'site' ? 'site' : 'shop'] || '',
  };
  if (!known) addNcr(state, pid, ncr);
  return ncr;
}

const CLOSING: Record<string, Pick<Ncr, 'root_cause' | 'corrective' | 'preventive'>> = {
  size: { root_cause: 'dimension', corrective: 'Bohrbild aufgerieben und Futterblech eingesetzt.' },
  weld: {
    root_cause: 'fabrication',
    corrective: 'Naht ausgefugt, nachgeschweißt und mit MT geprüft.',
    preventive: 'Drahtvorschub gewartet, Schweißer unterwiesen.',
  },
  paint: { root_cause: 'fabrication', corrective: 'Fläche angeschliffen und nachbeschichtet.' },
  bolts: { root_cause: 'assembly', corrective: 'Alle Schrauben des Anschlusses neu angezogen und markiert.' },
  plumb: { root_cause: 'assembly', corrective: 'Stütze nachgerichtet, Verguss erneuert.', preventive: null },
};

/** What every new one starts with. */
export const blank = (at: string, by: string) => ({
  created_at: at,
  created_by: by,
  stages: noRepair(),
  parts: [],
  followers: [],
  pinned: [],
  log: [{ f: 'created', by, at }],
});

type Found = Pick<Ncr, 'unit_kind' | 'unit_id' | 'label' | 'descr' | 'created_by'> & { piece: PieceNcr };

/** What is wrong with a piece, by the work in which it was found. */
const FAULTS: Record<string, string> = {
  shape: 'dimension',
  measure: 'dimension',
  weld: 'welding',
  paint: 'coating',
  mont: 'assembly',
};

/** Opens a report on a piece. The same words by the same person are the same report, sent twice. */
export function raise(state: State, pid: number, found: Found): Ncr {
  const all = ncrs(state, pid);
  const { unit_id, descr, created_by, piece } = found;
  const known = all.find(
    ncr =>
      isOpen(ncr) &&
      ncr.unit_id === unit_id &&
      ncr.piece?.k === piece.k &&
      ncr.piece.work === piece.work &&
      ncr.descr === descr &&
      ncr.created_by === created_by,
  );
  if (known) return known;
  const code = nextCode(all);
  const area = piece.at === 'shop' ? 'shop' : 'site';
  const ncr: Ncr = {
    ...found,
    ...blank(stamp(), created_by),
    key: keyOf(pid, code),
    code,
    origin: 'ncr',
    status: 'open',
    area_sel: area,
    dtype: FAULTS[piece.work] ?? 'other',
    responsible: chiefsOf(state, pid)[area] || '',
    due_on: workday(today(), 8),
    hours_manual: 0,
    in_report: false,
  };
  addNcr(state, pid, ncr);
  return ncr;
}

const codeOf = (number: number) => `NCR-${String(number).padStart(3, '0')}`;

export const nextCode = (all: Ncr[]) => codeOf(Math.max(0, ...all.map(({ code }) => Number(code.slice(4)))) + 1);

/** Codes are unique within a project, keys over all of them. */
export const keyOf = (pid: number, code: string) => `ncr:${pid}-${Number(code.slice(4))}`;

export const isOpen = ({ status }: Ncr) => status === 'open' || status === 'in_fix';

/** By the calendar of the office: what is due on a weekend is late on Monday. */
export const isLate = (ncr: Ncr) => isOpen(ncr) && !!ncr.due_on && ncr.due_on < workday(today(), 0);

/** He answers for it, or follows it. */
export const isOwn = ({ responsible, followers }: Ncr, user: Account) =>
  isNamed(user, responsible) || followers.includes(user.id);

export const isAbout = ({ unit_kind, unit_id, parts }: Ncr, kind: Kind, id: string) =>
  (unit_kind === kind && unit_id === id) || parts.some(part => part.kind === kind && part.uid === id);

/** Whether it keeps a part back: of several, those that were accepted are free again. */
export const holds = (ncr: Ncr, kind: Kind, id: string) =>
  isOpen(ncr) &&
  isAbout(ncr, kind, id) &&
  !ncr.parts.some(part => part.kind === kind && part.uid === id && part.chk_at);

/** While one holds it, a part can't pass and isn't shipped. */
export const isHeld = (state: State, pid: number, kind: Kind, id: string) =>
  ncrs(state, pid).some(ncr => holds(ncr, kind, id));
