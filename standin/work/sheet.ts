import type { Context } from 'hono';
import type { WorkSheetData } from '@/features/work/forms/records';
import { labelOf } from '../parts/part';
import type { Env } from '../protocol';
import { piecesOf, unitsOf } from '../steel/figures';
import { SERVER_TEXTS } from '../texts/serverTexts';
import { columnsOf } from './columns';
import { stageOf } from './figures';
import { visit } from './rights';

const LANGS = ['tr', 'de', 'en'];

/** `a=sheet` */
export function workSheet(c: Context<Env>): WorkSheetData {
  const { state, pid, steel, areas } = visit(c);
  const columns = areas.flatMap(area => columnsOf(steel).filter(column => column.area === area));
  const texts = Object.entries(SERVER_TEXTS).filter(([key]) => key.startsWith('hgs.'));
  const project = state.projects.find(({ id }) => id === pid);
  return {
    areas,
    stages: Object.fromEntries(steel.stages.map(({ code, name }) => [String(code), name ?? ''])),
    cols: columns.map(({ key, area, step }) => ({
      key,
      area,
      n: { tr: step.name_tr, de: step.name_de, en: step.name_en },
    })),
    units: unitsOf(steel).map(unit => {
      const { kind, record, leaves, kg } = unit;
      const marks = steel.marks[kind][record.id];
      const has = new Set(leaves.map(({ key }) => key));
      return {
        stage: stageOf(unit),
        no: labelOf(unit),
        name: record.name ?? record.description,
        prof: record.profile,
        n: piecesOf(unit),
        kg,
        p: Object.fromEntries(
          columns.filter(({ key }) => has.has(key)).map(({ key }) => [key, marks?.[key]?.pct ?? 0]),
        ),
      };
    }),
    docs: Object.fromEntries(
      LANGS.map((lang, i) => [lang, Object.fromEntries(texts.map(([key, text]) => [key, text[i] ?? '']))]),
    ),
    project: { no: project?.number, name: project?.name },
  };
}
