import { startTransition, useCallback, useMemo, useState } from 'react';
import { type Calculator, type Filter, visibleRows } from './calc';

type Shown = Filter & { view: 'asm' | 'rollup' };

const NONE: ReadonlySet<string> = new Set();

/** Which positions show, and which of them are selected. What changes that stays the same functions. */
export function useRows(calc: Calculator | null) {
  const [chosen, setChosen] = useState<Shown>({ text: '', list: '', type: '', view: 'asm' });
  // A deleted list holds nothing back.
  const list = calc?.lists.some(({ id }) => id === chosen.list) ? chosen.list : '';
  const filter = useMemo(() => ({ ...chosen, list }), [chosen, list]);
  const [selected, setSelected] = useState(NONE);
  const visible = useMemo(() => (calc ? visibleRows(calc, filter) : []), [calc, filter]);
  /** In the order of their selection. */
  const picked = useMemo(() => {
    if (!selected.size) return [];
    const byId = new Map(visible.map(row => [row.id, row]));
    return [...selected].flatMap(id => byId.get(id) ?? []);
  }, [visible, selected]);

  const tick = useCallback((id: string) => {
    setSelected(now => new Set(now.has(id) ? [...now].filter(other => other !== id) : [...now, id]));
  }, []);
  const tickAll = useCallback(() => {
    setSelected(now => (visible.every(({ id }) => now.has(id)) ? NONE : new Set(visible.map(({ id }) => id))));
  }, [visible]);

  /** What is no longer in view can't stay selected. Thousands of rows follow while the user types on. */
  const show = useCallback((change: Partial<Shown>) => {
    startTransition(() => {
      setChosen(now => ({ ...now, ...change }));
      setSelected(NONE);
    });
  }, []);

  return { filter, visible, selected, picked, tick, tickAll, unselect: () => setSelected(NONE), show };
}

export type Rows = ReturnType<typeof useRows>;
