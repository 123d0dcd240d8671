import type { DateArea, DatesRecord, SetupMilestone } from '@/features/setup/dates/records';
import { today } from '../../days';
import { spanOf } from '../../projects/progress';
import { type Pages, projectId, refuse } from '../../protocol';
import { store } from '../../store';
import { textIn } from '../../texts/serverTexts';
import { logValues } from '../log';
import { addRoom, setupRecord } from '../record';
import { openToEdit } from '../rights';

const MILESTONES: SetupMilestone[] = [
  { key: 'release', tr: 'Çizim onayı', de: 'Zeichnungsfreigabe', en: 'Drawings approved' },
  { key: 'first_truck', tr: 'İlk sevkiyat', de: 'Erste Lieferung auf die Baustelle', en: 'First delivery to site' },
  { key: 'accept', tr: 'Kabul', de: 'Abnahme', en: 'Acceptance', accept: true },
];

const begun = store((_, __: number) => ({
  start: { date: '', cause: '', note: '' },
  days: {} as Record<string, string>,
}));

addRoom({
  fields(c): Omit<DatesRecord, 'project' | 'perm'> {
    const pid = projectId(c);
    const steel = c.var.state.steel(pid);
    const { start, end } = spanOf(steel);
    const own = begun(c.var.state, pid);
    return {
      dates: { ...steel.dates, plan: [start, end] },
      act_start: own.start,
      milestones: MILESTONES.map(each => ({ ...each, date: own.days[each.key] ?? '' })),
      today: today(),
    };
  },
  done: { dates: (state, pid) => !!spanOf(state.steel(pid)).end },
});

type Body = Record<DateArea, [string, string]> & { ms?: Record<string, string>; act: [string, string, string] };

export const pages: Pages = {
  '/api/kurulum.php': {
    async dates_save(c) {
      const steel = openToEdit(c);
      const { ms = {}, act, ...spans } = await c.req.json<Body>();
      const [start, end] = spans.plan;
      if (!start || !end) refuse(textIn(c.var.user.lang, 'kur.err.plan_dates'));
      if (Object.values(spans).some(([from, to]) => from && to && to < from)) {
        refuse(textIn(c.var.user.lang, 'kur.err.end_before'));
      }
      const before = { plan_start: spanOf(steel).start, plan_end: spanOf(steel).end };
      steel.dates = spans;
      logValues(c, 'dates', 'Tarihler', before, { plan_start: start, plan_end: end });
      const [date, cause, note] = act;
      Object.assign(begun(c.var.state, projectId(c)), { start: { date, cause, note }, days: ms });
      return setupRecord(c);
    },
  },
};
