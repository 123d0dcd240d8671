import type { AreaSpeed, PieceSpeed, SpeedRecord, SpeedWeek } from '@/features/planning/speed/records';
import type { Area } from '@/steel/records';
import { days, hoursOf, unsplitOf, workWeeks } from '../../daily/days';
import { manualIn } from '../../daily/manual';
import { inArea } from '../../daily/sums';
import { addDays, mondayOf, today, weekOf } from '../../days';
import type { Account, State } from '../../state';
import { AREAS, doneIn, piecesOf, unitsOf } from '../../steel/figures';
import { rightsOf } from '../../steel/rights';
import { sum } from '../../sum';
import { nameIn } from '../../words';
import { speedOf } from '../speeds';
import { round, speedRows } from './speedRows';

/** `/api/speed.php?a=get` */
export function speedRecord(state: State, user: Account, pid: number): SpeedRecord {
  const steel = state.steel(pid);
  const work = { shop: workIn(state, pid, 'shop'), site: workIn(state, pid, 'site') };
  const areas = { shop: areaSpeed(state, pid, 'shop', work.shop), site: areaSpeed(state, pid, 'site', work.site) };
  const fromBooks = sum(AREAS, area => areas[area].erp_h);
  return {
    areas,
    targets: Object.fromEntries(AREAS.map(area => [`profil:${area}`, speedOf(steel, 'profil', area)])),
    type_names: Object.fromEntries(steel.types.map(type => [type.type_key, nameIn(type, user.lang)])),
    weeks: weeksOf(state, pid),
    manual: fromBooks ? [{ h: fromBooks }] : [],
    nohrs: { shop: areas.shop.nohrs_kg, site: areas.site.nohrs_kg },
    rows: speedRows(state, pid, user.lang),
    pieces: AREAS.flatMap(area => bySize(area, work[area])),
    can_write: rightsOf(state, user, pid).plan === true,
  };
}

type Work = { pieceKg: number; kg: number; hours: number; hasHours: boolean };

/** What is done of each unit, and the hours that were booked on it. */
function workIn(state: State, pid: number, area: Area): Work[] {
  const steel = state.steel(pid);
  const hours = new Map<string, number>();
  /** Kinds of work that hours were booked on, without naming a part. */
  const kinds = new Set<string>();
  for (const entry of inArea(days(state, pid), area).flatMap(day => day.entries)) {
    const isPart = entry.item_kind === 'pos' || entry.item_kind === 'group';
    if (isPart) hours.set(entry.item_id, (hours.get(entry.item_id) ?? 0) + entry.hours);
    else if (entry.hours) kinds.add(entry.type_key ?? '');
  }
  return unitsOf(steel).map(unit => ({
    pieceKg: unit.kg / piecesOf(unit),
    kg: unit.kg * (doneIn(steel, unit, area) ?? 0),
    hours: hours.get(unit.record.id) ?? 0,
    hasHours: !!hours.get(unit.record.id) || kinds.has(unit.type?.type_key ?? '-'),
  }));
}

const thisSunday = () => addDays(mondayOf(today()), 6);

export function areaSpeed(state: State, pid: number, area: Area, work = workIn(state, pid, area)) {
  const booked = inArea(days(state, pid), area);
  const fromBooks = manualIn(state, pid, '', thisSunday())[area];
  const kg = sum(work, unit => unit.kg);
  const hours = sum(booked, hoursOf) + fromBooks;
  return {
    kg_h: hours ? round(kg / hours) : null,
    kg: round(kg),
    hours: round(hours),
    erp_h: round(fromBooks),
    unsplit: round(sum(booked, unsplitOf)),
    nohrs_kg: round(sum(work, unit => !unit.hasHours && unit.kg)),
  } satisfies AreaSpeed;
}

/** Up to so many kilograms. */
const SIZES = { s: 50, m: 250, l: 1000, xl: Number.POSITIVE_INFINITY };

function bySize(area: Area, work: Work[]): PieceSpeed[] {
  let from = 0;
  return Object.entries(SIZES).flatMap(([size, to]) => {
    const own = work.filter(({ pieceKg, hours }) => hours && pieceKg > from && pieceKg <= to);
    from = to;
    const [kg, hours] = [sum(own, unit => unit.kg), sum(own, unit => unit.hours)];
    return hours ? { class: size, area, kg: round(kg), hours: round(hours), speed: round(kg / hours) } : [];
  });
}

/** From the first week on. What the company's books have from before counts there. */
function weeksOf(state: State, pid: number): SpeedWeek[] {
  const weeks = new Map<string, Record<Area, { kg: number; h: number }>>();
  const weekOn = (monday: string) => {
    const week = weeks.get(monday) ?? { shop: { kg: 0, h: 0 }, site: { kg: 0, h: 0 } };
    weeks.set(monday, week);
    return week;
  };
  for (const { monday, area, hours } of workWeeks(state, pid)) weekOn(monday)[area].h += hours;
  for (const { day, area, kg } of progressOf(state, pid)) weekOn(mondayOf(day))[area].kg += kg;
  const first = [...weeks.keys()].sort()[0] ?? mondayOf(today());
  for (let monday = first; monday < thisSunday(); monday = addDays(monday, 7)) {
    const fromBooks = manualIn(state, pid, monday === first ? '' : monday, addDays(monday, 6));
    for (const area of AREAS) weekOn(monday)[area].h += fromBooks[area];
  }
  return [...weeks].map(([monday, week]) => ({ w: weekOf(monday).k, ...week }));
}

/** The weight that each entry of progress has brought. */
function progressOf(state: State, pid: number) {
  const steel = state.steel(pid);
  return unitsOf(steel).flatMap(({ kind, record, kg, leaves }) =>
    leaves.flatMap(({ key, area, weight }) => {
      const all = sum(leaves, leaf => leaf.area === area && leaf.weight) || 1;
      const hist = steel.marks[kind][record.id]?.[key]?.hist ?? [];
      return hist.map(([day, pct], i) => {
        const done = Number(pct) - (Number(hist[i - 1]?.[1]) || 0);
        return { day: day ?? today(), area, kg: (kg * done * weight) / all / 100 };
      });
    }),
  );
}
