/** @jest-environment node */
import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { onPaper, paperFaults } from '@/shared/report/testing/onPaper';
import { standinInTest } from '../../../../standin/inTests';
import { readTimesheet } from './records';
import { shownDays, type View } from './timesheetModel';
import { timesheetReport } from './timesheetReport';

beforeAll(async () => {
  const server = standinInTest('de');
  await server.signIn('markus');
  setLang('de');
  await loadWebDict(['hg.', 'common.']);
});

const NAMES = ['Maximilian Freiherr von Schwarzenberg-Hohenlohe', 'Ayşe Yıldırım-Karamanoğlu', 'Radu <b>&"Ionescu"'];

/** Everyone works quarters of hours, and one in seven days is off. */
function sheet(heads: number, days: string[]) {
  const workers = Array.from({ length: heads }, (_, i) => `w${i}`);
  const hours = (i: number) =>
    Object.fromEntries(days.flatMap((day, n) => ((i + n) % 7 ? [[day, 7 + ((i + n) % 9) / 4]] : [])));
  return readTimesheet({
    area: 'site',
    team: workers.map((worker_id, i) => ({ worker_id, name: NAMES[i % NAMES.length] })),
    hours: Object.fromEntries(workers.map((worker, i) => [worker, hours(i)])),
    absent: { w1: { [days[6] ?? '']: 'sick' } },
  });
}

onPaper('the printed timesheet', print => {
  test.each<[heads: number, view: View, day: string, pages: number]>([
    [3, 'month', '2030-02-01', 1],
    [60, 'month', '2030-02-01', 3],
    [3, 'month', '2030-05-01', 1],
    [24, 'month', '2030-05-01', 2],
    [60, 'month', '2030-05-01', 3],
    [60, 'week', '2030-05-01', 3],
    [12, 'day', '2030-05-02', 1],
  ])('%i people, the %s of %s: %i pages', async (heads, view, day, count) => {
    const days = shownDays(view, day);
    const project = { number: '2417', name: 'Logistikzentrum Regensburg – Halle 3' };
    const model = timesheetReport(sheet(heads, days), view, days, project);
    const pages = await print(`timesheet-${heads}-${view}-${days.length}`, model);
    expect(paperFaults(pages, ['Name', 'Tagessumme', 'U = Urlaub', 'Bauleitung'])).toEqual([]);
    expect(pages).toHaveLength(count);
  });
});
