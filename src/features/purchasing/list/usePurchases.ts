import { useRef } from 'react';
import { underWay } from '@/core/asSeen';
import { useData } from '@/core/data/useData';
import { useWhileInFront } from '@/core/data/useWhileInFront';
import { checkSeen } from '@/core/decide';
import { savedMeanwhile } from '@/core/savedMeanwhile';
import { api } from '@/core/server/client';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { changedMeanwhile } from '../decide/changeAsSeen';
import { type PurchaseBoot, type PurchaseRow, readPurchaseBoot } from '../records';
import { rejectAll, rejectedFor, selectedIn, wordsOf } from '../rules/listing';
import { buyPath, type Place } from '../rules/places';

const POLL_MS = 45_000;

/** `shown` are the requests as the user chose them; when one has changed, `onNews` gets them as they are by now. */
type Rejection = {
  ids: number[];
  shown: readonly PurchaseRow[];
  reason: string;
  onNews: (rows: PurchaseRow[]) => void;
  isShown: () => boolean;
};

/** Of a request, what another day changes by itself. */
const CLOCKS: (keyof PurchaseRow)[] = ['wait_days', 'late', 'eta_late'];

/** The requests of a place, as fresh as the server's. */
export function usePurchases(place: Place) {
  /** On their way: coming back to the app begins one, and thousands of requests needn't come twice. */
  const loads = useRef(0);
  async function load() {
    loads.current++;
    const reply = api(buyPath(place, 'boot')).finally(() => loads.current--);
    return readPurchaseBoot(await reply);
  }
  const query = useData<PurchaseBoot>(load, [], { focus: true, offline: buyPath(place, 'boot') });
  /** While somebody decides about what he sees, it stays as it is. */
  const isHeld = useRef(false);
  const latest = useRef(query);
  latest.current = query;

  useWhileInFront(async isInFront => {
    const isDue = () => isInFront() && !isHeld.current && !latest.current.busy && !loads.current;
    if (!isDue()) return;
    const { ver } = await api<Pick<PurchaseBoot, 'ver'>>(buyPath(place, 'ver'));
    const { data, reload } = latest.current;
    if (data && ver !== data.ver && isDue()) reload();
  }, POLL_MS);

  /**
   * Rejects those of the requests that can still be rejected by now, unless somebody has changed what they ask for. An
   * earlier try may have done a part of it.
   */
  async function reject({ ids, shown, reason, onNews, isShown }: Rejection) {
    try {
      return await inWords(
        query.change(async () => {
          const { can, rows } = await load();
          if (!can?.pm) throw new Error(wt('p5.err.perm'));
          const left = selectedIn(rows, ids);
          const before = rejectedFor(rows, ids, reason);
          if (!left.length && !before) throw new Error(changedMeanwhile());
          const known = new Map(shown.map(row => [row.id, row]));
          for (const row of rows.filter(({ id }) => left.includes(id))) {
            const seen = known.get(row.id) ?? row;
            checkSeen(seen, row, CLOCKS, () => {
              onNews(rows);
              return `${row.no}: ${savedMeanwhile(wordsOf, seen, row)}`;
            });
          }
          const now = await underWay(() => rejectAll(place, left, reason, isShown));
          const done = before + (now?.done ?? 0);
          return now && { done, skipped: ids.length - done };
        }),
      );
    } catch (error) {
      // Some may be rejected already.
      query.reload();
      throw error;
    }
  }

  return { query, isHeld, reject };
}

export type Purchases = ReturnType<typeof usePurchases>;
