import { fmtD } from '@/core/dates';
import { asNumber, toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { W } from '@/kit/tables';
import type { CrewArea, PlannedStage } from './plan';

export const NONE = '—';

type Shown = { text: string; color?: string };

/** What the list says of each stage; `width` is that of its column. */
type StageFigure = { key: string; title: string; width: number; num?: boolean; show: (stage: PlannedStage) => Shown };

const shown = (text: string): Shown => (text === NONE ? { text, color: W.mut } : { text });

export const stageFigures = (): StageFigure[] => [
  { key: 'a', title: t('Başlangıç'), width: 112, show: ({ row }) => shown(fmtD(row.start_date) || NONE) },
  { key: 'b', title: t('Bitiş'), width: 112, show: ({ row }) => shown(fmtD(row.end_date) || NONE) },
  { key: 'wd', title: t('İş günü'), width: 124, num: true, show: ({ days }) => shown(days ? numberText(days) : NONE) },
  { key: 'u', title: t('Birim'), width: 92, num: true, show: ({ units }) => shown(numberText(units.length)) },
  { key: 'kg', title: 'kg', width: 92, num: true, show: ({ kg }) => shown(numberText(kg)) },
  { key: 'ph', title: t('Plan sa'), width: 92, num: true, show: ({ hours }) => shown(numberText(hours, 1)) },
  { key: 'ah', title: t('Gerçek sa'), width: 92, num: true, show: ({ row }) => shown(oneDecimal(row.actual_hours)) },
  { key: 'df', title: t('Fark'), width: 108, num: true, show: overspent },
  { key: 'nd', title: t('Gerekli işçi'), width: 112, num: true, show: ({ people }) => shown(oneDecimal(people)) },
];

const oneDecimal = (value: unknown) => (asNumber(value) === null ? NONE : numberText(toNumber(value), 1));

/** Hours beyond the planned ones, once there are both. */
function overspent({ row, hours }: PlannedStage): Shown {
  const actual = toNumber(row.actual_hours);
  if (!(actual > 0 && hours > 0)) return shown(NONE);
  const more = actual - hours;
  return more > 0 ? { text: `+${numberText(more, 1)}`, color: W.red } : { text: numberText(more, 1), color: W.ok };
}

/** How many are in a crew, of how many it needs. */
export function crewFigure({ need, crew }: PlannedStage, area: CrewArea): Shown {
  const count = crew[area].length;
  const needed = need[area];
  if (needed === null) return { text: count ? numberText(count) : NONE, color: W.mut };
  const text = `${numberText(count)}/${numberText(needed, 1)}`;
  if (needed > 0 && count > Math.ceil(needed)) return { text: `${text} +`, color: W.wtx };
  return { text, color: count ? W.ok : W.mut };
}
