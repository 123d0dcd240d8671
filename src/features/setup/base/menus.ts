import { refresh as refreshSession } from '@/core/session/session';
import { loadSide } from '@/shell/nav/side';

/** They show number, name and phase of a project, and the pages that the user may see of it. */
export function refreshMenus(pid: number) {
  refreshSession().catch(() => {});
  loadSide(pid);
}
