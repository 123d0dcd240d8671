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
  const last = useRef<{ body: LotBody; before: Set<string> }>(undefined);

  return async (body: LotBody): Promise<Saved | undefined> => {
    const { project_id, rows } = body;
    let before = lotsOf(inspections, project_id);
    if (last.current) {
      const { inspections: now } = await loadList(pid);
      const { lot, count } = storedOf(last.current.body, now, last.current.before);
      if (count >= rows.length && isSame(last.current.body, body)) {
        const passed = rows.filter(({ result }) => result === 'passed').length;
        return { lot, passed, failed: rows.length - passed };
      }
      const title = t('Bu parti kaydedilmiş olabilir');
      const text = t('Bağlantı koptu, ama parçalar {l} numaralı partide kayıtlı. Yine de hepsi kaydedilsin mi?', {
        l: lot,
      });
      if (count && !(await confirm(title, text, t('Yine de kaydet')))) return undefined;
      before = lotsOf(now, project_id);
    }
    last.current = { body, before };
    return api<Saved>(path(pid, 'lot'), body);
  };
}
