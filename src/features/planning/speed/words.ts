import { asNumber, toNumber } from '@/core/figures';
import { unitLabel } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import type { SpeedRow } from '@/features/dashboard/records';
import type { Area } from '@/steel/records';
import type { SpeedRecord } from './records';

export const areaName = (area: Area) => wt(`common.${area}`);

/** By their names in the charts' palette. */
export const COLORS: Record<Area, string> = { shop: 'atl', site: 'mon' };

export const tonnesOf = (kg: unknown) => numberText(toNumber(kg) / 1000, 2);

export const unitOf = ({ unit }: Pick<SpeedRow, 'unit'>) => (unit === 'adet' ? wt('sp.pcs') : unitLabel(unit) || 'kg');

/** Of stairs or railings an hour brings only a part of one. */
export const decimalsOf = ({ unit }: Pick<SpeedRow, 'unit'>) => ((unit || 'kg') === 'kg' ? 1 : 2);

/** By which an area is measured as a whole. */
const MAIN_TYPE = 'profil';

export const targetOf = ({ targets }: SpeedRecord, area: Area) => asNumber(targets[`${MAIN_TYPE}:${area}`]);

/** "Target, steel sections: 29" */
export const targetText = ({ type_names }: SpeedRecord, target: number, unit = '') =>
  wt('sp.target_v', { t: type_names[MAIN_TYPE] || MAIN_TYPE, v: `${numberText(target)} ${unit}`.trim() });

/** How much of the target is reached; nothing without one. */
export const ofTarget = (speed: number, target: number) =>
  wt('sp.of_target', { n: numberText((100 * speed) / target) });
