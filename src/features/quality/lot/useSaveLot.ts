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
  /** Sent, and not answered. */
  const lost = useRef<LotBody>(undefined);
  /** The lots that there were before. */
  const before = useRef<Set<string>>(undefined);

  return async (body: LotBody): Promise<Saved | undefined> => {
    const { project_id, rows } = body;
    before.current ??= lotsOf(inspections, project_id);
    let saved: Saved | undefined;
    if (lost.current) {
      const { inspections: now } = await loadList(pid);
      const { lot, count } = storedOf(lost.current, now, before.current);
      if (count >= rows.length && isSame(lost.current, body)) {
        const passed = rows.filter(({ result }) => result === 'passed').length;
        saved = { lot, passed, failed: rows.length - passed };
      } else if (count) {
        const title = t('Bu parti kaydedilmiş olabilir');
        const text = t('Bağlantı koptu, ama parçalar {l} numaralı partide kayıtlı. Yine de hepsi kaydedilsin mi?', {
          l: lot,
        });
        if (!(await confirm(title, text, t('Yine de kaydet')))) return undefined;
      }
      before.current = lotsOf(now, project_id);
    }
    lost.current = body;
    saved ??= await api<Saved>(path(pid, 'lot'), body);
    lost.current = undefined;
    before.current.add(String(saved.lot));
    return saved;
  };
}
