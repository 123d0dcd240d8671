import { addDays, today } from '../days';
import { people } from '../people/people';
import type { Person } from '../people/records';
import type { State } from '../state';
import { days } from './days';

const LONGEST_MONTH = 31;

/** A month of 31 days on which 60 people worked on the site. For tests and benches; answers its first day. */
export function crowd(state: State, pid: number, heads = 60): string {
  const known = people(state);
  const crew = Array.from({ length: heads }, (_, i): Person => {
    const [given, family] = [known[i % known.length]?.name ?? '', known[(7 * i + 3) % known.length]?.name ?? ''];
    const name = `${given.split(' ')[0]} ${family.split(' ').slice(1).join(' ')}`;
    const person_id = 1000 + i;
    return {
      person_id,
      worker_id: `w${person_id}`,
      name,
      trade: 'erector',
      employer: 'tavik_tr',
      teams: [{ pid, area: 'site' }],
      certs: [],
    };
  });
  known.push(...crew);

  let last = addDays(today(), -1);
  while (last.slice(8) !== String(LONGEST_MONTH)) last = addDays(last, -1);
  const first = `${last.slice(0, 8)}01`;
  const all = days(state, pid);
  all.splice(0, all.length, ...all.filter(day => day.area !== 'site' || day.work_date < first || day.work_date > last));
  for (let work_date = first; work_date <= last; work_date = addDays(work_date, 1)) {
    all.push({
      work_date,
      area: 'site',
      site: '',
      sub: '',
      status: 'saved',
      saved_at: `${work_date} 16:50`,
      saved_by: 'Emre Çağlayan',
      note: '',
      worker_hours: Object.fromEntries(crew.map(({ worker_id }, i) => [worker_id, 6 + ((i + all.length) % 9) / 2])),
      entries: [],
    });
  }
  all.sort((a, b) => (a.work_date < b.work_date ? -1 : 1));
  return first;
}
