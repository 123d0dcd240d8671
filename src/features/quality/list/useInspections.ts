import { useEffect, useMemo, useRef, useState } from 'react';
import { useData } from '@/core/data/useData';
import { onSent } from '@/core/offline/queue';
import { api } from '@/core/server/client';
import { refresh } from '@/core/session/session';
import { usePageSheet } from '@/kit/useSheet';
import { type InspectionsHost, type InspScope, type InspSheet, inspectionPath, mergeList } from '../host';
import { type Inspection, readInspectionList } from '../records';
import { deselect, newSelection } from './selection';

/** What can be done with the inspections of the list; stays the same, so that cards needn't be drawn again. */
export type CardDeeds = {
  openSheet(sheet: InspSheet): void;
  /** Has what failed inspected once more, at once. */
  repeat(failed: Inspection): Promise<void>;
};

/** The inspections of a scope, those that are selected, and the sheet that is open. */
export function useInspections(asked: InspScope, tell: InspectionsHost['tell']) {
  const [open, openSheet, closeSheet] = usePageSheet<InspSheet>(`inspections ${Object.values(asked).join(' ')}`);
  const [selection] = useState(newSelection);

  // Only the list says that the user sees just his own.
  const scope = useRef(asked);
  const load = () => api(inspectionPath(scope.current, 'list')).then(readInspectionList);
  const { pid, isMine, area } = asked;
  const query = useData(load, [], { focus: true, key: `insp|${pid}|${isMine ? 1 : 0}|${area}` });
  scope.current = { ...asked, isMine: isMine || query.data?.role === 'quality_inspector' };
  useEffect(() => onSent(({ kind }) => void (/^(inspect|audit)$/.test(kind) && query.reload())), []);

  const deeds = useMemo((): CardDeeds => {
    async function repeat({ id: failed }: Inspection) {
      let id = 0;
      const request = async () => {
        ({ id } = await api<{ id: number }>(inspectionPath(scope.current, 'reinspect'), { id: failed }));
        return load();
      };
      try {
        const list = await query.change(request, 'reply');
        const inspection = list?.inspections.find(each => each.id === id);
        if (inspection) openSheet({ sheet: 'do', inspection });
      } catch (error) {
        // It may have been begun all the same.
        query.reload();
        throw error;
      }
    }
    return { openSheet, repeat };
  }, []);

  const host: InspectionsHost | null = query.data && {
    ...scope.current,
    data: query.data,
    merge(reply) {
      query.change(async () => reply, mergeList);
      // The menu counts what is open.
      refresh().catch(() => {});
    },
    reload: query.refresh,
    look: query.look,
    tell,
    openSheet,
    closeSheet,
    deselect: ids => deselect(selection, ids),
  };
  return { query, host, open, selection, deeds };
}
