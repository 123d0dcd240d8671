import type { DateArea, DatesRecord, SetupMilestone } from '@/features/setup/dates/records';
import { today } from '../../days';
import { spanOf } from '../../projects/progress';
import { type Pages, projectId } from '../../protocol';
import { store } from '../../store';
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
      const before = { proje: spanOf(steel).start, bitiş: spanOf(steel).end };
      steel.dates = spans;
      logValues(c, 'dates', 'Tarihler', before, { proje: spans.plan[0], bitiş: spans.plan[1] });
      const [date, cause, note] = act;
      Object.assign(begun(c.var.state, projectId(c)), { start: { date, cause, note }, days: ms });
      return setupRecord(c);
    },
  },
};
