import { useCallback, useDeferredValue, useMemo, useState } from 'react';
import { type Calculator, type Filter, visibleRows } from './calc';

export type View = 'asm' | 'rollup';

type Shown = Filter & { view: View };

const NONE: ReadonlySet<string> = new Set();

/** Which positions show, and which of them are selected. */
export function useRows(calc: Calculator | null) {
  const [filter, setFilter] = useState<Shown>({ text: '', list: '', type: '', view: 'asm' });
  const [selected, setSelected] = useState(NONE);
  // The search field answers at once, the rows follow.
  const shown = useDeferredValue(filter);
  const rows = useMemo(() => (calc ? visibleRows(calc, shown) : []), [calc, shown]);
  /** In the order of their selection. */
  const picked = useMemo(() => {
    if (!selected.size) return [];
    const byId = new Map(rows.map(row => [row.id, row]));
    return [...selected].flatMap(id => byId.get(id) ?? []);
  }, [rows, selected]);

  const tick = useCallback((id: string) => {
    setSelected(now => new Set(now.has(id) ? [...now].filter(other => other !== id) : [...now, id]));
  }, []);
  const tickAll = useCallback(() => {
    setSelected(now => (rows.every(({ id }) => now.has(id)) ? NONE : new Set(rows.map(({ id }) => id))));
  }, [rows]);

  return {
    filter,
    view: shown.view,
    rows,
    selected,
    picked,
    tick,
    tickAll,
    unselect: () => setSelected(NONE),
    /** What is no longer in view can't stay selected. */
    show(change: Partial<Shown>) {
      setFilter({ ...filter, ...change });
      setSelected(NONE);
    },
  };
}

export type Rows = ReturnType<typeof useRows>;
