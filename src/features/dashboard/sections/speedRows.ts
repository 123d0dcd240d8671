import { asNumber, toNumber } from '@/core/figures';
import { mergeAs } from '@/core/mergeAs';
import { amountParse, amountText, decimalParse } from '@/core/numbers';
import { speedText, unitText } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import type { ProjectSpeed, SpeedMode } from '@/features/dashboard/records';
import type { Area } from '@/steel/records';
import { areaName } from './areas';

export type OverviewSpeedRow = NonNullable<ProjectSpeed['rows']>[number];

export const SPEED_MODES: SpeedMode[] = ['off', 'kg', 'manual'];

const speedMode = ({ cfg }: ProjectSpeed) => cfg?.mode ?? 'off';

export const keyOfRow = ({ type, area }: OverviewSpeedRow) => `${type}:${area}`;

/** "m²/h" */
export const perHour = ({ unit }: OverviewSpeedRow) => wt('ov.s.per_h', { u: unitText(unit) });

/** What the table says of a row; slow when an hour brings less than planned. */
export function speedCells(row: OverviewSpeedRow) {
  const { unit, target, speed, hours, qty, erp_off } = row;
  const hasSpeed = toNumber(hours) > 0 && toNumber(speed) !== 0;
  const isKg = unit === 'kg';
  return {
    plan: toNumber(target) ? `${numberText(target, isKg ? 0 : 2)} ${perHour(row)}` : '—',
    real: hasSpeed ? `${speedText(speed, unit)} ${perHour(row)}` : erp_off ? wt('ov.sp.off') : '—',
    basis: `${numberText(qty, isKg ? 0 : 1)} ${unitText(unit)} / ${numberText(hours, 1)} ${wt('common.hours')}`,
    isSlow: hasSpeed && toNumber(target) !== 0 && toNumber(speed) < toNumber(target),
  };
}

const AREAS: Area[] = ['shop', 'site'];

/** Less than this is a rounding error. */
const LEAST_HOURS = 0.05;

/** What happens to the hours that belong to no product type. */
export function poolNotes(speed: ProjectSpeed): string {
  const { pool, erp_h, general } = speed;
  const mode = speedMode(speed);
  const notes = AREAS.filter(area => toNumber(pool?.[area]) > LEAST_HOURS).map(area => {
    const hours = toNumber(pool?.[area]) - (mode === 'manual' ? toNumber(general?.[area]) : 0);
    const holes = { a: areaName(area), h: numberText(hours, 1) };
    if (mode !== 'off') return wt('ov.sp.n_split', holes);
    return toNumber(erp_h?.[area]) > 0 ? wt('ov.sp.n_off', holes) : wt('ov.sp.n_unsplit', holes);
  });
  const unspread = mode === 'manual' ? AREAS.filter(area => toNumber(general?.[area]) > LEAST_HOURS) : [];
  notes.push(...unspread.map(area => wt('ov.sp.n_general', { a: areaName(area), h: numberText(general?.[area], 1) })));
  return notes.join(' · ');
}

/** What the server takes: the texts as they are typed, by the row's key. */
export type SpeedBody = { mode: SpeedMode; targets: Record<string, string>; split: Record<string, string> };

/** What the settings sheet edits: each text is a field of its own, for colleagues set speeds too. */
type SpeedForm = { [field: `${'target' | 'share'} ${string}`]: string } & { mode: SpeedMode };

export const speedForm = (speed: ProjectSpeed): SpeedForm => ({
  mode: speedMode(speed),
  ...Object.fromEntries(
    speed.rows.flatMap(row => [
      [`target ${keyOfRow(row)}`, amountText(asNumber(row.target))],
      [`share ${keyOfRow(row)}`, amountText(asNumber(speed.cfg?.split[keyOfRow(row)]))],
    ]),
  ),
});

export function speedBody(form: SpeedForm, { rows }: ProjectSpeed): SpeedBody {
  const textsOf = (field: 'target' | 'share') =>
    Object.fromEntries(rows.map(row => [keyOfRow(row), form[`${field} ${keyOfRow(row)}`] ?? '']));
  return { mode: form.mode, targets: textsOf('target'), split: textsOf('share') };
}

/** The planned speeds that the user has typed. */
export const changedSpeeds = ({ rows }: ProjectSpeed, stored: SpeedForm, form: SpeedForm) =>
  rows.flatMap(row => {
    const field = `target ${keyOfRow(row)}` as const;
    return form[field] === stored[field] ? [] : { type: row.type, area: row.area, speed: amountParse(form[field]) };
  });

/** "33,50" is stored as 33.5. */
export const mergeSpeeds = (form: SpeedForm) =>
  Object.fromEntries(
    Object.keys(form).flatMap(name =>
      name === 'mode' ? [] : [[name, mergeAs(name.startsWith('target') ? amountParse : decimalParse)]],
    ),
  );
