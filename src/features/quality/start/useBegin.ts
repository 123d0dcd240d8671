import { useEffect } from 'react';
import { forgetKey, newKey } from '@/core/newKey';
import { api } from '@/core/server/client';
import { type InspectionsHost, inspectionPath } from '../host';
import { type Inspection, readInspection, readInspectionList } from '../records';

const FORM = 'own inspection';

/**
 * Begins an inspection of the user's own and opens it, to be filled in at once. After a lost answer it is the same one, but
 * not for a form that opens with nothing typed: that is about another.
 */
export function useBegin(host: InspectionsHost, isTyped: boolean) {
  useEffect(() => {
    if (!isTyped) forgetKey(FORM);
  }, []);
  return async (path: string, body: object) => {
    const created = await api<{ id: number; inspection?: Inspection | null }>(path, {
      ...body,
      client_key: newKey(FORM, body),
    });
    const list = readInspectionList(await api(inspectionPath(host, 'list')));
    forgetKey(FORM);
    host.merge(list);
    // Of another area, it is not in the list.
    const inspection = list.inspections.find(({ id }) => id === created.id) ?? created.inspection;
    if (inspection) host.openSheet({ sheet: 'do', inspection: readInspection(inspection) });
    else host.closeSheet();
    return created;
  };
}
