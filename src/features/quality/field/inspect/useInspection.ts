import { useEffect } from 'react';
import { useData } from '@/core/data/useData';
import { onSent } from '@/core/offline/queue';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { inspectionPath } from '../../host';
import { withPhotos } from '../../model/items';
import { type Inspection, type InspectionResultReply, type Person, readInspectionList } from '../../records';
import { resultKey, useUnsent } from '../useUnsent';
import { closedBy } from './resultForm';

export type OpenedInspection = { inspection: Inspection; today: string; users: Person[] };

export type InspectionQuery = ReturnType<typeof useInspection>;

/** An inspector's own. */
const OWN = { pid: 0, isMine: true, area: '' } as const;

async function load(id: number): Promise<OpenedInspection> {
  const list = readInspectionList(await api(inspectionPath(OWN, 'list')));
  const inspection = list.inspections.find(each => Number(each.id) === id);
  if (!inspection) throw new Error(t('Denetim bulunamadı — size atanmış olmayabilir.'));
  return { inspection, today: list.today, users: list.users };
}

/** One of the user's own inspections, with what of it still waits on the phone. */
export function useInspection(id: number) {
  const query = useData(() => load(id), [id], { key: `inspect ${id}` });
  const seq = query.data?.inspection.seq ?? 0;
  const unsent = useUnsent({ id, seq }, OWN, (reply, item) =>
    query.change(
      async () => reply,
      opened => ({ ...opened, inspection: withPhotos(opened.inspection, reply, item) }),
    ),
  );

  useEffect(
    () =>
      onSent((sent, [reply]) => {
        if (sent.key !== resultKey(id) || !reply) return;
        query.change(
          async () => {},
          opened => ({ ...opened, inspection: closedBy(sent, reply as InspectionResultReply, opened.inspection) }),
        );
        query.reload();
      }),
    [id],
  );

  return { ...query, ...unsent };
}
