import { compareNatural } from '@/core/order';
import { dotted } from '@/core/texts';
import type { ReportModel } from '@/shared/report/records';
import type { SheetUnit, WorkSheetData, WorkSheetOptions } from '../forms/records';
import { SHEET_STYLE, sheetTable } from './sheetTable';

const LINE = '_'.repeat(24);

/** A sheet of paper on which a crew ticks off what it does; null when the options leave nothing to do. */
export function workSheet(data: WorkSheetData, options: WorkSheetOptions): ReportModel | null {
  const { lang, area, stage, done } = options;
  const { areas, stages, docs, project } = data;
  const text = (key: string) => docs[lang]?.[key] || docs.tr?.[key] || key;
  const stageText = (code: string) => `${code} ${stages[code] ?? ''}`.trim();

  const chosen = areas.filter(each => area === 'both' || each === area);
  const columns = data.cols.filter(column => chosen.includes(column.area));
  const isListed = ({ stage: own, p }: SheetUnit) => {
    const steps = columns.flatMap(({ key }) => p[key] ?? []);
    return (!stage || own === stage) && steps.length > 0 && (done || steps.some(pct => Number(pct) < 100));
  };
  const units = data.units.filter(isListed).sort(byStage);
  if (!units.length) return null;

  const projectLine = dotted(project?.no, project?.name);
  return {
    lang,
    land: true,
    title: text('hgs.title'),
    sub: text('hgs.sub'),
    foot: projectLine,
    meta: [
      [text('hgs.project'), projectLine],
      [text('hgs.stage'), stage ? stageText(stage) : text('hgs.all_stages')],
      [text('hgs.parts'), text('hgs.parts_n').replace('{n}', String(units.length))],
      [text('hgs.date'), LINE],
      [text('hgs.by'), LINE],
    ],
    html: SHEET_STYLE + sheetTable({ units, columns, areas: chosen, options, text, stageText }),
    sign: [text('hgs.sign_fill'), text('hgs.sign_enter')],
  };
}

/** Those without a stage come last. */
const byStage = ({ stage: a }: SheetUnit, { stage: b }: SheetUnit) =>
  a && b ? compareNatural(a, b) : Number(!a) - Number(!b);
