import { useDeferredValue, useRef } from 'react';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { readOverview } from '@/features/dashboard/records';
import { loadBase } from '@/steel/base';
import { type LocationMap, type OpenItemsMap, readLocations, readOpenItems } from './records';

const NO_ITEMS: OpenItemsMap['units'] = {};
const NO_PLACES: LocationMap['units'] = {};

/** The parts of a project and what is known of them elsewhere. Only the parts are needed: the rest may be missing. */
export function useTracking(pid: number) {
  const isPulled = useRef(false);
  const steel = useData(() => loadBase(pid, isPulled.current), [pid], { focus: true, offline: `steel|${pid}` });
  const focus = true;
  const overview = useData(() => api(`/api/overview.php?a=get&pid=${pid}`).then(readOverview), [pid], {
    focus,
    key: `ov|${pid}`,
  });
  const open = useData(() => api(`/api/qual.php?a=open_map&pid=${pid}`).then(readOpenItems), [pid], {
    focus,
    key: `openmap|${pid}`,
  });
  const places = useData(() => api(`/api/work.php?a=loc_map&pid=${pid}`).then(readLocations), [pid], {
    focus,
    key: `locmap|${pid}`,
  });
  const reloadOthers = () => Promise.all([overview.reload(), open.reload(), places.reload()]);

  return {
    // A change of one among thousands of parts doesn't hold up the user's next tap.
    steel: { ...steel, data: useDeferredValue(steel.data) },
    kpi: overview.data?.kpi,
    open: open.data?.units ?? NO_ITEMS,
    places: places.data?.units ?? NO_PLACES,
    /** After a change. The held steel has followed it: nobody waits for the rest. */
    reload() {
      reloadOthers();
      return steel.reload();
    },
    refresh() {
      // What other screens hold stays when this fails.
      isPulled.current = true;
      const loads = [steel.refresh(), reloadOthers()];
      isPulled.current = false;
      return Promise.all(loads);
    },
  };
}
