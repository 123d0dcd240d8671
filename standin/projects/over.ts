import { refuse } from '../protocol';
import type { State } from '../state';

// A completed project takes no more entries: every "may he write" asks here. Open stay its notes and reopening, punch
// items, defects and tasks, who may open it, and its costs and income, as the last invoices come later; so do goods that
// were ordered.

export const isOver = (state: State, pid: number) =>
  state.projects.some(({ id, completed }) => id === pid && completed);

export function needRunning(state: State, pid: number) {
  if (isOver(state, pid)) refuse('Bu işlem için yetkiniz yok.', 403);
}
