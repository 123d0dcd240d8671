import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { PdfButton } from '@/kit/PdfButton';
import type { DailyWeek } from '../week/records';
import { dailyExcel } from './dailyExcel';
import { dailyPdf } from './dailyReport';

/** For the week view: hands the shown week out as a document and as a spreadsheet. */
export const WeekReportButtons = ({ pid, week }: { pid: number; week: DailyWeek }) => (
  <>
    <PdfButton onPress={() => dailyPdf(pid, week.mon)} />
    <Button title={wt('day.excel')} icon="list" onPress={() => dailyExcel(pid, week)} />
  </>
);
