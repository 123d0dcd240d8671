import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { PurchaseBoot } from '../records';
import type { Place } from '../rules/places';
import { readSpendSummary, type SpendSummary } from './records';
import { spendPath, spendYears } from './spend';

type Change = 'sup_save' | 'sup_merge' | 'sup_active' | 'type_save' | 'type_del';

/** Nothing to read, or a question about names that look alike. */
export type SpendReply = { ask?: string; name?: string; similar?: { name: string }[] };

/**
 * What was spent in a year or for the project, and the changes of suppliers and types, which show in the list too. The
 * figures follow the version of the list.
 */
export function useSpend(place: Place, version: PurchaseBoot['ver'], reloadList: () => Promise<unknown>) {
  const [year, setYear] = useState(() => spendYears()[0] ?? '');
  const [isProject, setProject] = useState(!!place.pid);
  const path = spendPath(place, 'summary', year, isProject);
  const load = async () => readSpendSummary({ ...(await inWords(api<object>(path))), path });
  const query = useData<SpendSummary>(load, [year, isProject, version], { changes: 'drop' });

  async function change(operation: Change, body: object) {
    try {
      return await inWords(
        query.change(async () => {
          const reply = await api<SpendReply>(`/api/buy.php?a=${operation}`, body);
          if (!reply.ask) await reloadList();
          return reply;
        }),
      );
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
    /** Whose figures they are, as "Alle Projekte · 2027". */
    extent: dotted(wt(isProject ? 'p5.buy.sp_proj' : 'p5.buy.all_projects'), !isProject && year),
    exportPath: spendPath(place, 'export', year, isProject),
    /** The figures that show are those of another time: the chosen ones are on their way. */
    isOld: query.data?.path !== path,
    look: query.look,
    change,
  };
}

export type Spend = ReturnType<typeof useSpend>;
