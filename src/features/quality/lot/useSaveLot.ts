import { useRef } from 'react';
import { confirm } from '@/core/dialogs';
import { isSame } from '@/core/isSame';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { inspectionPath } from '../context';
import { type Inspection, type InspectionList, readInspectionList } from '../records';
import { type LotBody, lotsOf, storedOf } from './rules';

type Saved = { lot: Inspection['lot']; passed: number; failed: number };

const path = (pid: number, action: string) => inspectionPath({ pid, isMine: false, area: '' }, action);

export const loadList = (pid: number) => api(path(pid, 'list')).then(readInspectionList);

/** Sends a lot. What an earlier try may have stored isn't stored twice; undefined when the user thinks better of it. */
export function useSaveLot(pid: number, { inspections }: InspectionList) {
  const last = useRef<LotBody>(undefined);

  return async (body: LotBody): Promise<Saved | undefined> => {
    if (last.current) {
      const { inspections: now } = await loadList(pid);
      const { lot, count } = storedOf(last.current, now, lotsOf(inspections, body.project_id));
      const { length } = body.rows;
      if (count >= length && isSame(last.current, body)) {
        const passed = body.rows.filter(({ result }) => result === 'passed').length;
        return { lot, passed, failed: length - passed };
      }
      const question = t('Bağlantı koptu, ama {n} parça {l} numaralı partide kayıtlı. Yine de hepsi kaydedilsin mi?', {
        n: count,
        l: lot,
      });
      if (count && !(await confirm(t('Bu parti kaydedilmiş olabilir'), question, t('Yine de kaydet'))))
        return undefined;
    }
    last.current = body;
    return api<Saved>(path(pid, 'lot'), body);
  };
}
