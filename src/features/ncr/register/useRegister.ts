import { useDeferredValue, useMemo, useRef, useState } from 'react';
import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { sayNoDocument } from '@/shell/links/printHtml';
import { NO_FILTER } from '../model/filter';
import { ncrPath } from '../model/path';
import { loadNcr } from '../model/saveNcr';
import { type NcrFilter, type NcrListItem, type NcrScope, readNcrList } from '../records';
import { openNcrReport } from '../report/ncrReport';
import { registerFigures } from './figures';

/** The records of a scope under the user's filter. `openSheet` shows one. */
export function useRegister(scope: NcrScope, part: string, openSheet: (key: string) => void) {
  const { pid, area } = scope;
  const query = useData(() => api(ncrPath(scope, 'list')).then(readNcrList), [pid, area], {
    focus: true,
    offline: `ncr|${pid}|${area}`,
  });
  const { data: list } = query;

  const [filter, setFilter] = useState<NcrFilter>({ ...NO_FILTER, part });
  // A letter typed shows at once, and thousands of records follow.
  const shown = useDeferredValue(filter);
  const figures = useMemo(() => registerFigures(list?.items ?? [], shown), [list?.items, shown]);

  const latest = useRef(query);
  latest.current = query;
  // The same for good, so that a change draws no other card again.
  const actions = useMemo(
    () => ({
      /** What is finished opens as a document. */
      async open({ key, status }: NcrListItem) {
        const { data } = latest.current;
        if (!data || !['closed', 'void'].includes(status)) return openSheet(key);
        try {
          const record = await loadNcr(scope, key);
          const canEdit = record.can_edit && record.status !== 'void';
          await openNcrReport(record, data, canEdit ? { onPress: () => openSheet(key) } : undefined);
        } catch (error) {
          sayNoDocument(messageOf(error));
        }
      },
      async pin({ key, code: c, pinned }: NcrListItem) {
        await latest.current.change(
          () => api(ncrPath(scope, 'pin'), { key, on: pinned ? 0 : 1 }),
          data => ({
            ...data,
            items: data.items.map(item => (item.key === key ? { ...item, pinned: !pinned } : item)),
          }),
        );
        say(wt(pinned ? 'ncr.unpinned_t' : 'ncr.pinned_t', { c }));
      },
    }),
    [pid, area],
  );
  return {
    query,
    filter,
    narrow: (change: Partial<NcrFilter>) => setFilter(now => ({ ...now, ...change })),
    figures,
    actions,
  };
}

export type Registered = ReturnType<typeof useRegister>;
