import { readWeekReport, type WeekReportData } from '../week/records';

const NAMES = ['Maximilian Freiherr von Schwarzenberg-Hohenlohe', 'Ayşe Yıldırım-Karamanoğlu', 'Radu Ionescu'];
const JOBS = ['HT-101', 'Baustelleneinrichtung ergänzt und Lagerplatz geräumt', 'Stütze Achse 4 <links>'];
const DATES = [6, 7, 8, 9, 10, 11, 12].map(day => `2030-05-${String(day).padStart(2, '0')}`);

/** For tests: a week in which half of the people work in the workshop and half on the site. */
export function sampleWeek(heads: number, jobs: number, days: number): WeekReportData {
  const people = Array.from({ length: heads }, (_, i) => ({
    name: `${NAMES[i % 3]} ${i + 1}`,
    trade: i % 2 ? 'Stahlbaumonteur' : 'Schweißer',
    days: Object.fromEntries(DATES.slice(0, days).map(date => [date, 8.25])),
    total: 8.25 * days,
  }));

  function record(isSite: boolean) {
    const crew = people.filter((_, i) => Boolean(i % 2) === isSite);
    const labels = Array.from({ length: jobs }, (_, i) => `${JOBS[i % 3]} ${i + 1}`);
    return {
      status: isSite ? 'saved' : 'approved',
      approved_by: isSite ? '' : 'Markus Brandstätter',
      hours: crew.length * 8.25,
      kg: 1840.5 * jobs,
      people: crew.map(({ name, trade }, i) => ({ name, trade, hours: 8.25, items: i % 5 ? [labels[i % jobs]] : [] })),
      items: labels.map((label, i) => ({
        key: `pos:${i}`,
        label,
        descr: i % 3 ? '' : 'Hauptträger, feuerverzinkt · Halle 3',
        steps:
          i % 3 === 1
            ? []
            : [
                { name: 'Korrosionsschutz', old: 20, new: 100 },
                { name: 'Zuschnitt', old: 100 },
              ],
        kg: i % 3 === 1 ? 0 : 1840.5,
        hours: 7.25,
        workers: crew.filter((_, worker) => worker % jobs === i).map(({ name }) => name),
      })),
      unsplit: isSite ? 3.5 : 0,
      note: isSite ? 'Ab 14 Uhr Regen, der Kran stand still.' : '',
    };
  }

  const area = { shop: Math.ceil(heads / 2) * 8.25 * days, site: Math.floor(heads / 2) * 8.25 * days };
  return readWeekReport({
    project: { id: 7, number: '2417', name: 'Logistikzentrum Regensburg – Halle 3', client: 'Müller & Söhne' },
    kw: 19,
    mon: DATES[0],
    sun: DATES[6],
    by: 'Selin Aydın',
    days: DATES.map((date, i) => ({ date, areas: i < days ? { shop: record(false), site: record(true) } : [] })),
    summary: { total: area.shop + area.site, area, heads, unsplit: { shop: 0, site: 3.5 * days }, erp: { shop: 12 } },
    people,
    by_stage: [
      { key: '1', name: 'Halle', ...area },
      { key: '_none', shop: 0, site: 0 },
    ],
    by_phase: [{ key: '_wait', ...area }],
  });
}
