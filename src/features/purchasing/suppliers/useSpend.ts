import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { inWords } from '../fault';
import { type PurchaseBoot, readSpendSummary, type SpendSummary } from '../records';
import type { Place } from '../rules/places';
import { spendPath, spendYears } from './spend';

type Change = 'sup_save' | 'sup_merge' | 'sup_active' | 'type_save' | 'type_del';

/** Nothing to read, or a question about names that look alike. */
type Reply = { ask?: string; name?: string; similar?: { name: string }[] };

/**
 * What was spent in a year or for the project, and the changes of suppliers and types, which show in the list too. The
 * figures follow the version of the list.
 */
export function useSpend(place: Place, version: PurchaseBoot['ver'], reloadList: () => Promise<unknown>) {
  const [year, setYear] = useState(() => spendYears()[0] ?? '');
  const [isProject, setProject] = useState(!!place.pid);
  const load = () => inWords(api(spendPath(place, 'summary', year, isProject))).then(readSpendSummary);
  const query = useData<SpendSummary>(load, [year, isProject, version], { changes: 'drop' });

  /** `isDone` tells whether an earlier try has reached the server, although its answer was lost. */
  async function change(operation: Change, body: object, isDone?: () => Promise<boolean>) {
    try {
      return await query.change(async () => {
        const reply: Reply = (await isDone?.()) ? {} : await inWords(api(`/api/buy.php?a=${operation}`, body));
        if (!reply.ask) await reloadList();
        return reply;
      });
    } catch (error) {
      // It may be done all the same.
      reloadList();
      query.reload();
      throw error;
    }
  }

  return {
    query,
    year,
    setYear,
    isProject,
    setProject,
    exportPath: spendPath(place, 'export', year, isProject),
    /** The figures and suppliers as they are by now; undefined while something else is being changed. */
    latest: () => query.change(load, 'reply'),
    change,
  };
}

export type Spend = ReturnType<typeof useSpend>;
