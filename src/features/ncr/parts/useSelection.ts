import { useCallback, useState } from 'react';

/** Which rows are selected. `toggle` stays the same, so that one press redraws one row. */
export function useSelection<Id>() {
  const [selected, setSelected] = useState<ReadonlySet<Id>>(new Set());
  const toggle = useCallback((id: Id) => {
    setSelected(now => new Set(now.has(id) ? [...now].filter(other => other !== id) : [...now, id]));
  }, []);
  return { selected, toggle, select: (ids: Iterable<Id>) => setSelected(new Set(ids)) };
}
