import { useMemo, useState } from 'react';
import { useStored } from '@/core/useStored';
import { push } from '@/shell/links/go';
import type { Route } from '@/shell/nav/route';
import type { PurchaseBoot } from '../records';
import { receiptOf } from '../rules/listing';
import type { Place } from '../rules/places';
import { type TabKey, tabsOf, tabToOpen, visibleRows } from '../rules/tabs';

const TAB = 'p5_buy_tab';
const ONLY_MINE = 'p5_buy_mine';

export type PurchaseView = ReturnType<typeof useView>;

/** Which of the requests show, as the user has chosen and the phone remembers. */
export function useView(place: Place, link: Route['params'], boot: PurchaseBoot) {
  const [onlyMine, setOnlyMine] = useStored(ONLY_MINE);
  const isOnlyMine = onlyMine !== '0';
  const visible = useMemo(() => visibleRows(boot, isOnlyMine), [boot, isOnlyMine]);
  const tabs = useMemo(() => tabsOf(boot, visible), [boot, visible]);
  const [last, setLast] = useStored(TAB);
  // The link counts until he chooses another tab.
  const [asked, setAsked] = useState(link);

  const openReceipt = () => push(receiptOf(place));

  return {
    place,
    boot,
    visible,
    tabs,
    /** Missing for who has none. */
    tab: tabToOpen(tabs, asked, last ?? ''),
    isOnlyMine,
    showOnlyMine: (isOn: boolean) => setOnlyMine(isOn ? '1' : '0'),
    openReceipt,
    choose(next: TabKey) {
      setAsked({});
      setLast(next);
      if (next === 'recv') openReceipt();
    },
  };
}
