import { useCallback, useState } from 'react';

/** Which rows are selected. `toggle` stays the same, so that one press redraws one row. */
export function useSelection<Id>() {
  const [selected, setSelected] = useState<ReadonlySet<Id>>(new Set());
  const toggle = useCallback((id: Id) => {
    setSelected(now => new Set(now.has(id) ? [...now].filter(other => other !== id) : [...now, id]));
  }, []);
  /** Once something was done with them: others may have been selected meanwhile. */
  const drop = (ids: readonly Id[]) => setSelected(now => new Set([...now].filter(id => !ids.includes(id))));
  return { selected, toggle, drop, select: (ids: Iterable<Id>) => setSelected(new Set(ids)) };
}
