// biome-ignore lint/plugin: a lot is no record, but a number that many inspections carry.
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { api } from '@/core/server/client';
import { isMe } from '@/core/session/ownWork';
import { inspectionPath } from '../host';
import { type Inspection, type InspectionList, readInspectionList } from '../records';
import { countsOf, type LotBody, type LotPart, lotName, lotsOf, rowsIn } from './rules';

type Saved = { lot: Inspection['lot']; passed: number; failed: number };

const path = (pid: number, action: string) => inspectionPath({ pid, isMine: false, area: '' }, action);

export const loadList = (pid: number) => api(path(pid, 'list')).then(readInspectionList);

type Options = {
  /** The project that the screen was opened for; 0 where it is chosen. */
  pid: number;
  project: number;
  list: InspectionList;
  parts: readonly LotPart[];
  isBegun: boolean;
};

/** Sends a lot. One that an earlier try may have stored is looked for first, by the user's name and its parts. */
export function useSaveLot({ pid, project, list, parts, isBegun }: Options) {
  const createOnce = useCreateOnce<string, Saved>(`lot ${project}`, isBegun);

  return (body: LotBody) =>
    createOnce({
      known: lotsOf(list.inspections, project),
      body: { ...body, name: lotName(body.rows) },
      send: () => api<Saved>(path(pid, 'lot'), body),
      async find(isMine) {
        const now = await loadList(pid);
        const own = now.inspections.filter(({ done_by }) => isMe(done_by));
        for (const lot of lotsOf(own, project)) {
          const rows = rowsIn(own, lot, parts);
          if (isMine(lot, lotName(rows))) return { reply: { lot, ...countsOf(rows) } };
        }
      },
    });
}
