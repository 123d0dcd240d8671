import { useEffect } from 'react';
import { loadedStore } from '@/core/data/cache';
import { useLive } from '@/core/liveStore';
import { api } from '@/core/server/client';
import { freshLoads } from './freshLoads';
import { type NavMenu, readMenu } from './records';

/** The menu record of each project visited; "0" holds the one without a project. */
const menus = loadedStore<Record<string, NavMenu>>({});
const loads = freshLoads();

const keyOf = (pid: number | null | undefined) => String(pid || 0);

export function loadMenu(pid: number | null | undefined, force = false) {
  const path = `/api/app.php?a=menu${pid ? `&pid=${pid}` : ''}`;
  return loads.load(
    keyOf(pid),
    force,
    () => api(path).then(readMenu),
    menu => menus.write({ ...menus.read(), [keyOf(pid)]: menu }),
  );
}

/** The menu record of a project, null until it is loaded. */
export function useMenu(pid?: number | null) {
  const all = useLive(menus);
  useEffect(() => {
    loadMenu(pid);
  }, [pid, all]);
  return { menu: all[keyOf(pid)] ?? null, refresh: () => loadMenu(pid, true) };
}
