import type { Context } from 'hono';
import { reportFigures, reportTable } from '@/shared/report/reportBody';
import { docPage } from '../../pages';
import { type Env, projectId } from '../../protocol';
import { AREAS } from '../../steel/figures';
import { textIn } from '../../texts/serverTexts';
import { figure } from '../../words';
import { speedRecord } from './record';

/** `/speed.php`, for paper. */
export function paper(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = projectId(c);
  const { areas, rows } = speedRecord(state, user, pid);
  const { number, name } = state.projects.find(({ id }) => id === pid) ?? {};
  const text = (key: string) => textIn(user.lang, key);
  const write = (value: unknown, digits = 1) => (value ? figure(user.lang, Number(value), digits) : '–');
  const units: Record<string, string> = { m2: 'm²', adet: text('sp.pcs') };

  const figures = AREAS.map(area => {
    const { kg_h, kg, hours } = areas[area];
    const note = `${write(Number(kg) / 1000)} t · ${write(hours)} ${text('common.hours')}`;
    return { label: text(`common.${area}`), value: `${write(kg_h)} ${text('sp.kgh')}`, note };
  });
  const lines = AREAS.flatMap(area => [
    { group: text(`common.${area}`) },
    ...rows
      .filter(row => row.area === area)
      .map(({ name, unit, speed, target, hours }) => {
        const digits = unit && unit !== 'kg' ? 2 : 1;
        const perHour = text('sp.per_h').replace('{u}', units[unit ?? ''] ?? (unit || 'kg'));
        return [name, write(speed, digits), write(target, digits), perHour, write(hours)];
      }),
  ]);
  const columns = [
    { head: text('sp.by_type'), width: '34%' },
    { head: text('sp.c_speed'), look: 'n' as const },
    { head: text('sp.c_target'), look: 'n' as const },
    {},
    { head: text('sp.c_h'), look: 'n' as const },
  ];
  return docPage(c, {
    lang: user.lang,
    title: text('sp.title'),
    sub: [number, name].filter(Boolean).join(' · '),
    html: reportFigures(figures) + reportTable({ columns, rows: lines }),
  });
}
