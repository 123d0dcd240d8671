import type { Context } from 'hono';
import { takeBack } from '../notifications/notifications';
import { type Env, type Pages, projectId } from '../protocol';
import { saveBulk } from './bulk';
import { dayRecord, monthStatuses } from './day';
import { days, isWaiting, waitOf } from './days';
import { exportHours } from './export';
import { hoursSummary } from './hours';
import { deleteManual, saveManual } from './manual';
import { partList } from './partList';
import { weekReport } from './report';
import { approve, saveDay } from './save';
import { timesheet } from './timesheet';
import { timesheetChanges } from './timesheetChanges';
import { months, week } from './week';

/** A day that is approved or emptied takes its notification along. */
const settling =
  <Reply>(change: (c: Context<Env>) => Promise<Reply>) =>
  async (c: Context<Env>) => {
    const reply = await change(c);
    const pid = projectId(c);
    const all = days(c.var.state, pid);
    const waiting = new Set(all.filter(isWaiting).map(day => waitOf(pid, day)));
    takeBack(c.var.state, ...all.map(day => waitOf(pid, day)).filter(of => !waiting.has(of)));
    return reply;
  };

/** Who worked when, on what and how long. */
export const pages: Pages = {
  '/api/daily.php': {
    day: dayRecord,
    parts: partList,
    month: monthStatuses,
    save: settling(saveDay),
    approve: settling(approve),
    puantaj: timesheet,
    ...timesheetChanges,
    cell: settling(timesheetChanges.cell),
    week,
    months,
    week_bulk: settling(saveBulk),
    week_report: weekReport,
    export: exportHours,
    manual_save: saveManual,
    manual_delete: deleteManual,
  },
  '/api/hours.php': { summary: hoursSummary },
};
