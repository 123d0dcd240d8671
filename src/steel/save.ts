import { api } from '@/core/server/client';
import { dropBase } from './base';
import type { GroupForm, PositionForm } from './records';

export const savePosition = (pid: number, position: PositionForm) =>
  writeSteel(pid, 'steel_save_positions', { positions: [position] });

export const saveGroup = (pid: number, group: GroupForm) => writeSteel(pid, 'steel_save_group', { group });

/** Any write to a project's steel: the next `loadBase` shows it. */
export async function writeSteel<T>(pid: number, action: string, body: object): Promise<T> {
  const reply = await api<T>(`/api.php?action=${action}&pid=${pid}`, body);
  dropBase(pid);
  return reply;
}
