import type { LookaheadItem } from '@/features/planning/lookahead/records';
import type { Area } from '@/steel/records';
import { today } from '../../days';
import type { State } from '../../state';
import { doneIn, type Unit, unitsOf } from '../../steel/figures';
import type { Steel } from '../../steel/records';
import { sum } from '../../sum';
import { doneOf } from '../stageFigures';
import { codeOf } from '../stages';
import { schedule } from './schedule';

// What begins and ends when, and what is late. Whoever shows that asks here, so that all say the same:
//
// itemsOf(state, pid)     a part's plans for workshop and site, the stages, and the schedule

type Dates = Pick<LookaheadItem, 'sd' | 'ed'>;

export function itemsOf(state: State, pid: number): LookaheadItem[] {
  const steel = state.steel(pid);
  const units = unitsOf(steel);
  const day = today();
  return [...units.flatMap(unit => partItems(steel, unit)), ...stageItems(steel, units), ...schedule(state, pid)]
    .map(({ late_start, late_finish, ...item }) => ({
      ...item,
      late_start: late_start || isPast(item.sd, day, !Number(item.pct)),
      late_finish: late_finish || isPast(item.ed, day, Number(item.pct) < 100),
    }))
    .filter(({ sd, ed, late_start, late_finish }) => sd || ed || late_start || late_finish);
}

const isPast = (date: string | null | undefined, day: string, isOpen: boolean) => !!date && date < day && isOpen;

/** One for each phase that is planned; else what the bill of materials says of the whole part. */
function partItems(steel: Steel, unit: Unit): LookaheadItem[] {
  const { kind, record, kg } = unit;
  const item = ({ sd, ed }: Dates, area?: Area): LookaheadItem => ({
    src: 'part',
    kind,
    id: record.id,
    label: record.code ?? record.pos_no ?? '',
    descr: [record.name ?? record.description, record.zone].filter(Boolean).join(' · '),
    kg,
    stage: record.stage,
    type_key: record.type_key,
    sd,
    ed,
    // What has no work in this area has nothing left to do.
    pct: Math.round(1000 * (doneIn(steel, unit, area) ?? 1)) / 10,
    ...(area && { phase: area === 'shop' ? 'fab' : 'mont', date_src: 'part', plan_start: sd, plan_end: ed }),
  });
  const { fab_start, fab_end, mont_start, mont_end, plan_start, plan_end } = record;
  const phases = [
    ...(fab_start || fab_end ? [item({ sd: fab_start, ed: fab_end }, 'shop')] : []),
    ...(mont_start || mont_end ? [item({ sd: mont_start, ed: mont_end }, 'site')] : []),
  ];
  return phases.length ? phases : [item({ sd: plan_start, ed: plan_end })];
}

const stageItems = (steel: Steel, units: Unit[]): LookaheadItem[] =>
  steel.stages.map(({ id, code, name, start_date, end_date }) => {
    const own = units.filter(({ record }) => codeOf(record.stage) === codeOf(code));
    return {
      src: 'sch',
      id: `stage ${id}`,
      label: name,
      kg: sum(own, unit => unit.kg),
      stage: code,
      date_src: 'stage',
      sd: start_date,
      ed: end_date,
      pct: doneOf(steel, own),
    };
  });
