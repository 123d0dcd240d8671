import { api } from '@/core/server/client';
import { dropBase } from './base';
import type { GroupForm, PositionForm, ProgressBody, ProgressItem, ProgressSaveReply } from './records';
import type { TrackingUnit } from './units';
import { FINISHED_PCT } from './workSteps';

/** A new value of a step, and the one that the screen showed before. */
export type StepChange = { step_key: string; pct: number; old?: unknown };

type Saved = Pick<TrackingUnit, 'kind' | 'id' | 'dates'>;

/** Saves step values of one unit. What the server refused stands in its reply. */
export async function saveProgress(
  pid: number,
  { kind, id, dates }: Saved,
  changes: readonly StepChange[],
  work_date: string,
  reason = '',
): Promise<ProgressSaveReply> {
  const items = changes.map(
    ({ step_key, pct, old }): ProgressItem => ({
      ...(kind === 'group' ? { group_id: id } : { position_id: id }),
      step_key,
      pct,
      work_date,
      done_at: pct >= FINISHED_PCT ? dates[step_key]?.slice(0, 10) || work_date : null,
      reason,
      base_pct: typeof old === 'number' ? old : null,
    }),
  );
  const body: ProgressBody = { items, source: 'app' };
  return writeSteel(pid, kind === 'group' ? 'steel_save_group_progress' : 'steel_save_progress', body);
}

export const savePosition = (pid: number, position: PositionForm) =>
  writeSteel(pid, 'steel_save_positions', { positions: [position] });

export const saveGroup = (pid: number, group: GroupForm) => writeSteel(pid, 'steel_save_group', { group });

/** Any write to a project's steel: the next `loadBase` shows it. */
export async function writeSteel<T>(pid: number, action: string, body: object): Promise<T> {
  const reply = await api<T>(`/api.php?action=${action}&pid=${pid}`, body);
  dropBase(pid);
  return reply;
}

/** For a record made here; the server keeps it. */
export const newId = () => `s${Date.now().toString(36)}${Math.random().toString(36).slice(2, 8)}`;
