import { useRef, useState } from 'react';
import { changeAsSeen, type Deed, type PurchaseQuery, type ShownPurchase } from './changeAsSeen';

/** Changes a request from a sheet: as the user saw it when he opened that, though the page behind may load again. */
export function useSeenRequest({ record, boot, query }: ShownPurchase & { query: PurchaseQuery }) {
  const seen = useRef<ShownPurchase>({ record, boot });
  const [hasChanged, setChanged] = useState(false);

  /** The user has been told how the request stands. */
  function see(now: ShownPurchase) {
    seen.current = now;
  }

  function onNews(now: ShownPurchase) {
    see(now);
    setChanged(true);
  }

  const change = <Reply extends object>(deed: Omit<Deed<Reply>, 'shown' | 'query' | 'onNews'>) =>
    changeAsSeen<Reply>({ ...deed, query, shown: seen.current, onNews });

  return { hasChanged, see, change };
}
