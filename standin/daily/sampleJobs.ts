import type { Area } from '@/steel/records';
import { AREAS, areaOf, labelsOf } from '../steel/figures';
import type { Steel } from '../steel/records';
import type { Day, Job, Shift } from './records';

export const job = (item_label: string, more: Partial<Job> = {}): Job => ({
  item_kind: 'other',
  item_id: '',
  item_label,
  type_key: '',
  step_key: '',
  stage_key: '',
  ...more,
});

const CLEANING = job('Aufräumen, Werkzeug prüfen');

/** What a crew works on: the parts that get ahead on that day or on the next one after it. Fridays end with a broom. */
export function jobFinder(steel: Steel) {
  const labels = labelsOf(steel);
  const types = new Map([...steel.groups, ...steel.positions].map(({ id, type_key }) => [id, type_key ?? '']));
  const phases = new Map(steel.steps.map(({ step_key, phase }) => [step_key, phase]));
  const all = { shop: new Map<string, Map<string, Job>>(), site: new Map<string, Map<string, Job>>() };
  for (const { work_date, step_key, group_id, position_id } of steel.changes) {
    if (!work_date) continue;
    const phase = phases.get(step_key);
    if (phase === 'satinalma') continue;
    const item_id = group_id ?? position_id ?? '';
    const dates = all[areaOf(phase)];
    const jobs = dates.get(work_date) ?? new Map<string, Job>();
    dates.set(work_date, jobs);
    const known = jobs.get(item_id);
    const item = { item_kind: group_id ? 'group' : 'pos', item_id, type_key: types.get(item_id) } as const;
    if (known) known.step_key += `,${step_key}`;
    else jobs.set(item_id, job(labels.get(item_id) ?? '', { ...item, step_key }));
  }
  const dates = { shop: [...all.shop.keys()].sort(), site: [...all.site.keys()].sort() };

  return (date: string, area: Area, isOwn: (job: Job) => boolean): Job[] => {
    const jobsOf = (day: string) => [...(all[area].get(day)?.values() ?? [])].filter(isOwn);
    const next = dates[area].find(day => day >= date && jobsOf(day).length) ?? dates[area].at(-1);
    const isFriday = new Date(date).getUTCDay() === 5;
    return [...(next ? jobsOf(next) : []), ...(isFriday ? [CLEANING] : [])];
  };
}

/** Everybody gets jobs of his own while there are enough; who has several spends as long on each, an hour at least. */
export function split(crew: Shift[], jobs: Job[]): Day['entries'] {
  return crew.flatMap(([{ worker_id }, hours], i) => {
    const own = jobs
      .filter((_, j) => (jobs.length > crew.length ? j % crew.length === i : j === i % jobs.length))
      .slice(0, Math.max(1, hours));
    const each = Math.floor((4 * hours) / own.length) / 4;
    return own.map((item, j) => ({ ...item, worker_id, hours: j ? each : hours - each * (own.length - 1) }));
  });
}

/** The step that a foreman writes about. */
const NOTED = { shop: ['kay_ana', 'Geschweißt'], site: ['mon_kal', 'Montiert'] };

/** "Montiert: ST-8, ST-9", by day and area. */
export function notesOf(steel: Steel) {
  const labels = labelsOf(steel);
  const notes = new Map<string, string>();
  for (const { step_key, work_date, group_id, position_id } of steel.changes) {
    const area = AREAS.find(each => NOTED[each][0] === step_key);
    if (!area) continue;
    const key = `${work_date} ${area}`;
    const before = notes.has(key) ? `${notes.get(key)}, ` : `${NOTED[area][1]}: `;
    notes.set(key, before + labels.get(group_id ?? position_id ?? ''));
  }
  return notes;
}
