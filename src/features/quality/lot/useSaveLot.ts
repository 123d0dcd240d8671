import { useEffect, useRef } from 'react';
import { confirm } from '@/core/dialogs';
import { isSame } from '@/core/isSame';
import { api } from '@/core/server/client';
import { ownWork } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import { inspectionPath } from '../context';
import { type Inspection, type InspectionList, readInspectionList } from '../records';
import { type LotBody, lotsOf, storedOf } from './rules';

type Saved = { lot: Inspection['lot']; passed: number; failed: number };

const path = (pid: number, action: string) => inspectionPath({ pid, isMine: false, area: '' }, action);

export const loadList = (pid: number) => api(path(pid, 'list')).then(readInspectionList);

/** By project: the lot that was sent and not answered, and those that there were before. */
const unheard = ownWork<{ body: LotBody; before: readonly string[] } | null>(null, 'lot sent');

/** Sends a lot. What an earlier try may have stored isn't stored twice; undefined when the user thinks better of it. */
export function useSaveLot(pid: number, project: number, { inspections }: InspectionList, isBegun: boolean) {
  const sent = unheard(project);
  /** The lots that there were before. */
  const before = useRef<Set<string>>(undefined);
  useEffect(() => {
    // That one was given up.
    if (!isBegun) sent.write(null);
  }, []);

  return async (body: LotBody): Promise<Saved | undefined> => {
    const { rows } = body;
    before.current ??= lotsOf(inspections, project);
    let saved: Saved | undefined;
    const lost = sent.read();
    if (lost) {
      const { inspections: now } = await loadList(pid);
      const { lot, count } = storedOf(lost.body, now, new Set(lost.before));
      if (count >= rows.length && isSame(lost.body, body)) {
        const passed = rows.filter(({ result }) => result === 'passed').length;
        saved = { lot, passed, failed: rows.length - passed };
      } else if (count) {
        const title = t('Bu parti kaydedilmiş olabilir');
        const text = t('Bağlantı koptu, ama parçalar {l} numaralı partide kayıtlı. Yine de hepsi kaydedilsin mi?', {
          l: lot,
        });
        if (!(await confirm(title, text, t('Yine de kaydet')))) return undefined;
      }
      before.current = lotsOf(now, project);
    }
    sent.write({ body, before: [...before.current] });
    saved ??= await api<Saved>(path(pid, 'lot'), body);
    sent.write(null);
    before.current.add(String(saved.lot));
    return saved;
  };
}
