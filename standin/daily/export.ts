import type { Context } from 'hono';
import { mondayOf, weekOf } from '../days';
import { people } from '../people/people';
import type { Env } from '../protocol';
import { sum } from '../sum';
import { days } from './days';
import { reader } from './rights';

const HEAD = ['Projekt', 'Datum', 'KW', 'Bereich', 'Nachtrag', 'Mitarbeiter', 'Arbeit', 'Typ', 'Stunden', 'Status'];

const cell = (text: string) => (/[";\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text);

/** `a=export`: a line for each worker and item, in German whoever asks. */
export function exportHours(c: Context<Env>) {
  const { state, pid } = reader(c);
  const { from = '', to = '' } = c.req.query();
  const project = state.projects.find(({ id }) => id === pid);
  const names = new Map(people(state).map(({ worker_id, name }) => [worker_id, name]));
  const lines = days(state, pid)
    .filter(({ work_date }) => work_date >= from && work_date <= to)
    .flatMap(({ work_date, area, sub, status, worker_hours, entries }) =>
      Object.entries(worker_hours).flatMap(([worker, present]) => {
        const own = entries.filter(({ worker_id }) => worker_id === worker);
        const rest = present - sum(own, ({ hours }) => hours);
        const none = { item_label: '(nicht verteilt)', type_key: '', hours: rest };
        return [...own, ...(rest > 0.005 ? [none] : [])].map(({ item_label, type_key, hours }) => [
          project?.number ?? '',
          work_date,
          String(weekOf(mondayOf(work_date)).kw),
          area === 'site' ? 'Baustelle' : 'Werkstatt',
          sub,
          names.get(worker) ?? '',
          item_label,
          type_key ?? '',
          String(Math.round(hours * 100) / 100).replace('.', ','),
          status === 'approved' ? 'freigegeben' : 'offen',
        ]);
      }),
    );
  const text = [HEAD, ...lines].map(line => line.map(cell).join(';')).join('\r\n');
  return c.body(text, 200, { 'Content-Type': 'text/csv; charset=utf-8' });
}
