import type { Context } from 'hono';
import type { ReportArea, ReportItem, WeekReportData } from '@/features/daily/week/records';
import { addDays, mondayOf, today, weekOf } from '../days';
import { people } from '../people/people';
import { tradeIn } from '../people/records';
import { filesOf } from '../projects/office';
import type { Env } from '../protocol';
import { AREAS, unitsOf } from '../steel/figures';
import type { Steel } from '../steel/records';
import { sum } from '../sum';
import { nameIn } from '../words';
import { days, hoursOf, unsplitOf } from './days';
import type { Day, Job } from './records';
import { reader } from './rights';
import { splitHours, weekSums } from './sums';
import { weekDays } from './week';

/** `a=week_report` */
export function weekReport(c: Context<Env>): WeekReportData {
  const { state, user, pid } = reader(c);
  const { lang } = user;
  const mon = mondayOf(c.req.query('date') || today());
  const steel = state.steel(pid);
  const ofWeek = weekDays(days(state, pid), mon);
  const file = filesOf(state).find(({ entry }) => entry.id === pid);
  const { number, name } = file?.entry ?? {};
  const { stages, phases } = splitHours(steel, ofWeek, lang);
  const dates = [0, 1, 2, 3, 4, 5, 6].map(day => addDays(mon, day));
  const hoursOn = (worker: string, date: string) =>
    sum(
      ofWeek.filter(({ work_date }) => work_date === date),
      ({ worker_hours }) => worker_hours[worker],
    );
  const crew = people(state).map(({ worker_id, name, trade }) => {
    const own = Object.fromEntries(dates.map(date => [date, hoursOn(worker_id, date)]).filter(([, hours]) => hours));
    return { worker_id, name, trade: tradeIn(lang, trade), days: own, total: sum(Object.values(own), hours => hours) };
  });
  const itemsOf = itemWriter(steel, new Map(crew.map(({ worker_id, name }) => [worker_id, name])), lang);
  const areaOf = (records: Day[]): ReportArea => {
    const isApproved = records.every(({ status }) => status === 'approved');
    const items = itemsOf(records);
    return {
      status: isApproved ? 'approved' : 'saved',
      approved_by: isApproved ? records[0]?.approved_by : '',
      hours: sum(records, hoursOf),
      kg: sum(items, ({ kg }) => kg),
      people: crew.flatMap(({ worker_id, name, trade }) => {
        const hours = sum(records, ({ worker_hours }) => worker_hours[worker_id]);
        const own = items.filter(({ workers }) => workers.includes(name)).map(({ label }) => label);
        return hours ? [{ name, trade, hours, items: own }] : [];
      }),
      items,
      unsplit: sum(records, unsplitOf),
      note: records.flatMap(({ note }) => note || []).join('\n'),
    };
  };
  return {
    project: { id: pid, number, name, client: file?.client },
    mon,
    sun: addDays(mon, 6),
    kw: weekOf(mon).kw,
    by: user.name,
    days: dates.map(date => {
      const areas = AREAS.flatMap(area => {
        const records = ofWeek.filter(day => day.work_date === date && day.area === area);
        return records.length ? [[area, areaOf(records)]] : [];
      });
      return { date, areas: Object.fromEntries(areas) };
    }),
    summary: weekSums(state, pid, ofWeek, mon),
    people: crew.filter(({ total }) => total).map(({ worker_id: _, ...person }) => person),
    by_stage: stages,
    by_phase: phases,
  };
}

const keyOf = ({ item_kind, item_id, item_label }: Job) => [item_kind, item_id || item_label].join(':');

/** Lists what was worked on in some records of a day, and how far it came. */
function itemWriter(steel: Steel, names: Map<string, string>, lang?: string) {
  const units = new Map(unitsOf(steel).map(unit => [`${unit.kind}:${unit.record.id}`, unit]));
  const stepNames = new Map(steel.steps.map(step => [step.step_key, nameIn(step, lang)]));

  return (records: Day[]): ReportItem[] => {
    const date = records[0]?.work_date;
    const all = records.flatMap(({ entries }) => entries);
    const keys = new Set(all.map(keyOf));
    const changes = steel.changes.filter(({ work_date }) => work_date === date);
    return [...keys].map(key => {
      const own = all.filter(entry => keyOf(entry) === key);
      const { item_label = '', item_id } = own[0] ?? {};
      const unit = units.get(key);
      const steps = new Set(own.flatMap(({ step_key }) => step_key?.split(',') ?? []).filter(Boolean));
      return {
        key,
        label: item_label,
        descr: unit && [unit.record.name ?? unit.record.description, unit.record.zone].filter(Boolean).join(' · '),
        steps: [...steps].map(step => {
          const made = changes.filter(
            each => each.step_key === step && (each.group_id ?? each.position_id) === item_id,
          );
          const [old, now] = [made[0]?.old_pct, made.at(-1)?.new_pct];
          return { name: stepNames.get(step) ?? step, old: Number(old ?? 0), new: now == null ? null : Number(now) };
        }),
        kg: unit?.kg ?? 0,
        hours: sum(own, ({ hours }) => hours),
        workers: [...new Set(own.map(({ worker_id }) => names.get(worker_id) ?? ''))],
      };
    });
  };
}
