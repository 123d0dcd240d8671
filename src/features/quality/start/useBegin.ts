import { useRef } from 'react';
import { clientKey } from '@/core/clientKey';
import { api } from '@/core/server/client';
import { type InspCtx, inspectionPath } from '../context';
import { type Inspection, readInspection, readInspectionList } from '../records';

/** Begins an inspection of the user's own and opens it, to be filled in at once. */
export function useBegin(ctx: InspCtx) {
  // The same sent again after a lost answer is the same inspection; what was changed since is another one.
  const sent = useRef({ text: '', key: '' });
  return async (path: string, body: object) => {
    const text = JSON.stringify(body);
    if (sent.current.text !== text) sent.current = { text, key: clientKey() };
    const created = await api<{ id: number; inspection?: Inspection | null }>(path, {
      ...body,
      client_key: sent.current.key,
    });
    const list = readInspectionList(await api(inspectionPath(ctx, 'list')));
    ctx.merge(list);
    // Of another area, it is not in the list.
    const inspection = list.inspections.find(({ id }) => id === created.id) ?? created.inspection;
    if (inspection) ctx.openSheet({ sheet: 'do', inspection: readInspection(inspection) });
    else ctx.closeSheet();
    return created;
  };
}
