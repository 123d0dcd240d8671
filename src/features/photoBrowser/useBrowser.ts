import { useState } from 'react';
import { type Album, firstTab, type TabKey } from './album';

const NO_QUERIES: Partial<Record<TabKey, string>> = {};

export type Browser = ReturnType<typeof useBrowser>;

/** Where somebody is among the photos, and where he can go from there. */
export function useBrowser(album: Album | null) {
  const [chosen, setChosen] = useState<TabKey>();
  const [selected, setSelected] = useState<string | null>(null);
  const [left, setLeft] = useState('');
  const [queries, setQueries] = useState(NO_QUERIES);
  const tab = chosen ?? firstTab(album);
  return {
    tab,
    /** The unit, inspection or NCR whose photos show. */
    selected,
    /** The one that he comes back from. */
    left,
    query: queries[tab] ?? '',
    search: (query: string) => setQueries({ ...queries, [tab]: query }),
    choose(next: TabKey) {
      setChosen(next);
      setSelected(null);
      setLeft('');
    },
    select(key: string | null) {
      setLeft(selected ?? '');
      setSelected(key);
    },
  };
}
