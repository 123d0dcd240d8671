import { useEffect } from 'react';
import { onDataCleared } from '@/core/data/cache';
import { liveStore, useLive } from '@/core/liveStore';
import { api } from '@/core/server/client';
import { FRESH_MS, freshLoads } from './freshLoads';
import { takeInbox } from './inbox';
import type { SideData } from './records';

/** The record behind the side menu, breadcrumbs, group tabs and bottom bar: one for all, whatever its project. */
const side = liveStore<{ record: SideData; at: number } | null>(null);
const loads = freshLoads();
onDataCleared(() => side.write(null));

export const sideRecord = () => side.read()?.record ?? null;

export async function loadSide(pid: number, force = false): Promise<SideData | null> {
  await loads.load(
    String(pid),
    force,
    () => api<SideData>(`/api/app_inbox.php?a=side${pid ? `&pid=${pid}` : ''}`),
    record => {
      side.write({ record, at: Date.now() });
      takeInbox({ ...record, rem: record.rem ?? 0, tasks: record.tasks?.open });
    },
  );
  return sideRecord();
}

export function useSideData(pid: number): SideData | null {
  const held = useLive(side);
  useEffect(() => {
    const { at = 0 } = side.read() ?? {};
    if (Date.now() - at > FRESH_MS) loadSide(pid);
  }, [pid]);
  return held?.record ?? null;
}

/** For the side menu itself, which is always up to date when it opens. */
export function useSide(pid: number, isOpen: boolean): SideData | null {
  useEffect(() => {
    if (isOpen) loadSide(pid, true);
  }, [pid, isOpen]);
  return useLive(side)?.record ?? null;
}
