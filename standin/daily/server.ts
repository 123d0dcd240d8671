import type { Pages } from '../protocol';
import { saveBulk } from './bulk';
import { dayRecord, monthStatuses } from './day';
import { exportHours } from './export';
import { hoursSummary } from './hours';
import { deleteManual, saveManual } from './manual';
import { partList } from './partList';
import { weekReport } from './report';
import { approve, saveDay } from './save';
import { timesheet } from './timesheet';
import { timesheetChanges } from './timesheetChanges';
import { months, week } from './week';

/** Who worked when, on what and how long. */
export const pages: Pages = {
  '/api/daily.php': {
    day: dayRecord,
    parts: partList,
    month: monthStatuses,
    save: saveDay,
    approve,
    puantaj: timesheet,
    ...timesheetChanges,
    week,
    months,
    week_bulk: saveBulk,
    week_report: weekReport,
    export: exportHours,
    manual_save: saveManual,
    manual_delete: deleteManual,
  },
  '/api/hours.php': { summary: hoursSummary },
};
