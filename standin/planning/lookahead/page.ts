import type { Context } from 'hono';
import type { LookaheadItem } from '@/features/planning/lookahead/records';
import { reportTable } from '@/shared/report/reportBody';
import { addDays, mondayOf, today, weekOf } from '../../days';
import { docPage } from '../../pages';
import { type Env, projectId } from '../../protocol';
import { textIn } from '../../texts/serverTexts';
import { speech } from '../../words';
import { itemsOf } from './items';
import { notes } from './notes';

const WEEKS = 4;

/** `/lookahead.php`: what is late, and the next weeks, on paper. */
export function lookaheadPage(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = projectId(c);
  const { lang, say, date, percent } = speech(user.lang);
  const text = (key: string) => textIn(lang, `la.${key}`);
  const items = itemsOf(state, pid);
  const written = notes(state, pid);

  const row = ({ label, descr, sd, ed, pct }: LookaheadItem) => [
    [label, descr].filter(Boolean).join(' · '),
    date(sd ?? ''),
    date(ed ?? ''),
    percent(Number(pct)),
  ];
  const section = (title: string, own: LookaheadItem[], note = '') => [
    { group: title },
    ...(own.length ? own.map(row) : [[text('none')]]),
    ...(note ? [[note]] : []),
  ];
  // The longest delay first; what has no date is last.
  const dueOf = ({ sd, ed, late_finish }: LookaheadItem) => (late_finish ? ed : sd) || '9999';
  const late = items
    .filter(({ late_start, late_finish }) => late_start || late_finish)
    .sort((a, b) => dueOf(a).localeCompare(dueOf(b)));
  const weeks = Array.from({ length: WEEKS }, (_, i) => {
    const monday = addDays(mondayOf(today()), 7 * i);
    const sunday = addDays(monday, 6);
    const { kw, k } = weekOf(monday);
    const own = items.filter(({ sd, ed }) => [sd, ed].some(day => day && day >= monday && day <= sunday));
    const name = say(`${kw}. hafta`, `KW ${kw}`, `W${kw}`);
    return section(`${name} · ${date(monday)} – ${date(sunday)}`, own, written[k]);
  });
  return docPage(c, {
    lang,
    title: text('title'),
    sub: state.projects.find(({ id }) => id === pid)?.name,
    html: reportTable({
      columns: [
        { head: text('c_item'), width: '52%' },
        { head: text('c_start') },
        { head: text('c_end') },
        { head: text('c_pct'), look: 'n' },
      ],
      rows: [
        ...section(text('late_title').replace('{n}', String(late.length)), late, written.strategy),
        ...weeks.flat(),
      ],
    }),
  });
}
