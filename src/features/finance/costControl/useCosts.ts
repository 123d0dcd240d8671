import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { type CostControl, readCostControl } from './records';

type Change = 'cost_item_save' | 'cost_item_del' | 'erp_save' | 'erp_del' | 'ship_cost_save' | 'budget_save';

/** The costs of a project. Every change is answered with all of them anew. */
export function useCosts(pid: number, tell: (text: string) => void) {
  const ask = (operation: string, body?: object) =>
    api(`/api/cost.php?a=${operation}&pid=${pid}`, body).then(readCostControl);
  const query = useData<CostControl>(() => ask('get'), [pid], { focus: true, offline: `costs|${pid}` });
  return {
    pid,
    query,
    /** Says on the page that something was done. */
    tell,
    post: (operation: Change, body: object) => query.change(() => ask(operation, body), 'reply'),
  };
}

export type Costs = ReturnType<typeof useCosts>;
