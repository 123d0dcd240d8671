import { isSame } from '@/core/isSame';
import { keysOf } from '@/core/keys';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import type { ItpPlan } from '../records';
import { type PlanRow, rowsOf } from './rows';
import { stageName } from './usePlan';

type Field = Exclude<keyof PlanRow, 'key'>;

const LABELS: Record<Field, string> = {
  name: 'in.qx_st_name',
  step_key: 'in.qx_st_step',
  area: 'in.area',
  point: 'in.qx_st_point',
  norm: 'in.qx_st_norm',
  lines: 'in.checklist',
  name_de: 'in.qx_st_name_de',
  name_en: 'in.qx_st_name_en',
  lines_de: 'in.qx_lines_de',
  lines_en: 'in.qx_lines_en',
  active: 'in.qx_st_active',
  cond: 'in.qx_st_cond',
  auto_next: 'in.qx_st_next',
};

/** What others have put where the user has changed something too, a line for each stage. `known` is no news to him. */
export function newsIn(known: PlanRow[][], mine: PlanRow[], now: PlanRow[], steps: ItpPlan['steps']): string {
  const [before = []] = known;
  const lines = before.flatMap(was => {
    const find = (rows: PlanRow[]) => rows.find(({ key }) => key === was.key);
    const [own, latest] = [find(mine), find(now)];
    if (!latest) return own && !isSame(own, was) ? `${titleOf(was)}: ${t('Bu kayıt artık yok.')}` : [];
    const fields = keysOf(LABELS).filter(name => {
      const isNews = !known.some(rows => find(rows)?.[name] === latest[name]);
      return isNews && (!own || (own[name] !== was[name] && own[name] !== latest[name]));
    });
    const texts = fields.map(name => `${wt(LABELS[name])}: ${valueText(latest, name, steps)}`);
    return texts.length ? `${titleOf(was)}: ${texts.join('; ')}` : [];
  });
  return lines.join('\n');
}

/** All that others have changed since, and the stages that are new. */
export function changesIn(before: PlanRow[], now: ItpPlan | null): string {
  const rows = rowsOf(now?.stages ?? []);
  const added = rows.filter(({ key }) => !before.some(was => was.key === key)).map(titleOf);
  return [newsIn([before], [], rows, now?.steps ?? []), ...added].filter(Boolean).join('\n');
}

/** In the user's language. */
export const titleOf = (stage: PlanRow) => stageName({ ...stage, items: [] });

function valueText(stage: PlanRow, name: Field, steps: ItpPlan['steps']): string {
  const value = stage[name];
  if (typeof value === 'boolean') return value ? '✓' : '–';
  if (name === 'step_key') return steps.find(({ key }) => key === value)?.name || value || '–';
  if (name === 'area') return wt(`common.${value}`) || '–';
  if (name === 'point') return wt(`in.qx_pt.${value}`) || value || '–';
  return value.replaceAll('\n', ', ') || '–';
}
