import { useEffect } from 'react';
import { loadedStore, onDataCleared } from '@/core/data/cache';
import { liveStore, useLive } from '@/core/liveStore';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { FRESH_MS, freshLoads, writeIfNew } from './freshLoads';
import { takeInbox } from './inbox';
import { readSide, type SideData } from './records';

/** The record behind the side menu, breadcrumbs, group tabs and bottom bar: one for all, whatever its project. */
const side = liveStore<SideData | null>(null);
/** Why its last load has failed. */
const failure = loadedStore('');
const loads = freshLoads();
let loadedAt = 0;
onDataCleared(() => {
  side.write(null);
  loadedAt = 0;
});

export const sideRecord = () => side.read();

const fetchSide = (pid: number) => api<SideData>(`/api/app_inbox.php?a=side${pid ? `&pid=${pid}` : ''}`);

export const loadSide = (pid: number) =>
  loads.load(
    String(pid),
    true,
    async () => {
      failure.write('');
      // The server refuses a project that the user may no longer see: the rest of the menu is still his.
      return whole(await fetchSide(pid).catch(error => (pid && error.status ? fetchSide(0) : Promise.reject(error))));
    },
    record => {
      loadedAt = Date.now();
      writeIfNew(side, record);
      takeInbox({ ...record, rem: record.rem ?? 0, tasks: record.tasks.open });
    },
    error => failure.write(messageOf(error)),
  );

/** Every screen draws from this record. An answer without projects is none: the old record stays. */
function whole(reply: SideData): SideData {
  if (reply.projects === undefined) throw new Error(t('Sunucuya ulaşılamadı'));
  const side = readSide(reply);
  return {
    ...side,
    projects: side.projects.map(project => ({ ...project, id: Number(project.id) })),
    tasks: side.tasks ?? { open: 0, late: 0 },
  };
}

/** Whatever is there: a screen's frame loads it. */
export const useSideRecord = () => useLive(side);

export function useSideData(pid: number): SideData | null {
  useEffect(() => {
    if (Date.now() - loadedAt > FRESH_MS) loadSide(pid);
  }, [pid]);
  return useLive(side);
}

/** For what can't go on without the record: why it isn't there, and another try. */
export function useNeededSide(pid: number) {
  const isThere = useLive(side) !== null;
  const err = useLive(failure);
  const load = () => loadSide(pid);
  useEffect(() => {
    if (!isThere) load();
  }, [isThere]);
  return { isThere, err: isThere ? '' : err, load };
}

/** For the side menu itself, which is brought up to date each time it opens. */
export function useSide(pid: number): SideData | null {
  useEffect(() => {
    loadSide(pid);
  }, [pid]);
  return useLive(side);
}
