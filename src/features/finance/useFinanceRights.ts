import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';

/** Whether the user may write in the plans of a project. A lost answer doesn't take that away: the one last heard counts. */
export function useFinanceRights(pid: number) {
  const { data, reload } = useData(() => api<{ edit?: boolean }>(`/api/app.php?a=fin_can&pid=${pid}`), [pid], {
    focus: true,
    offline: `finance can|${pid}`,
  });
  return { canWrite: !!data?.edit, reload };
}
