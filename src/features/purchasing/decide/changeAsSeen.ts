import { asSeen } from '@/core/asSeen';
import type { DataQuery } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import type { PurchaseAction, PurchaseBoot, PurchaseDetailRecord, PurchaseRow } from '../records';
import { buyPath } from '../rules/places';

/** A request, and what its place offers for it. */
export type ShownPurchase = { record: PurchaseDetailRecord; boot: PurchaseBoot };

/** Of the page that shows both. */
export type PurchaseQuery = Pick<DataQuery<ShownPurchase>, 'busy' | 'change' | 'look'>;

/** What changes by itself, or with a deed in the server's own way. */
const FOLLOWS: readonly string[] = [
  'ptype_guess',
  'extra',
  'extra_note',
  'can_appr',
  'esc',
  'wait_days',
  'deputy_for',
  'quoted_at',
  'approved_at',
  'late',
  'eta_late',
  'partial',
  'delivered_at',
  'recv',
  'upd',
] satisfies (keyof PurchaseRow)[];

/** All that somebody decides by, and what becomes of it. */
function factsOf({ record: { row, can, log, deliveries } }: ShownPurchase) {
  const { st, ord, quotes, kg, total, pick, reject, short_closed, returned_on, dest, ptype, ...others } = row;
  const { rent_to, delivered_qty, ...request } = others;
  const facts = {
    asked: Object.entries(request).filter(([name, fact]) => fact && !FOLLOWS.includes(name)),
    st,
    quotes,
    delivered_qty,
    pick,
    dest,
    ptype,
    kg,
    total,
    reject,
    short_closed,
    rent_to,
    returned_on,
    no: ord?.no,
    supplier: ord?.supplier,
    eta: ord?.eta,
    date: ord?.date,
    deliveries: deliveries.map(({ cert_checked_at, cert_checked_by, ...delivery }) => delivery),
    /** Those whose certificate somebody has checked. */
    checked: deliveries.filter(({ cert_checked_at }) => cert_checked_at).map(({ id }) => id),
    mayPick: !!can?.pick,
    /** Who was the last to change it. */
    by: log.at(-1)?.by_name,
  };
  // Nothing is null, empty or missing.
  return Object.fromEntries(Object.entries(facts).map(([name, fact]) => [name, fact ?? ''])) as {
    [Name in keyof typeof facts]: NonNullable<(typeof facts)[Name]> | '';
  };
}

type Facts = ReturnType<typeof factsOf>;

export type Deed<Reply> = {
  shown: ShownPurchase;
  query: PurchaseQuery;
  /** Of `/api/buy.php` */
  operation: string;
  /** From the request as it is just before it is sent. */
  body: (row: PurchaseRow, now: ShownPurchase) => object;
  /** How it reads once the user has done it: by that he is known after a lost answer. Missing where it is sent anyway. */
  wanted?: Partial<Facts>;
  /** What else the server changes with it, in its own way. */
  follows?: readonly (keyof Facts)[];
  /** Without this right there is nothing more to look at. */
  right?: PurchaseAction;
  /** The user is shown a newer request, and nothing was sent. */
  onNews?: (now: ShownPurchase) => void;
  /** Keeps in mind what is sent. */
  keep?: (request: () => Promise<Reply>) => Promise<Reply>;
  /** Afterwards there is none to load. */
  isLast?: boolean;
};

export const changedMeanwhile = () => t('Kayıt değişti. Güncel bilgileri kontrol edin; taslağınız korunuyor.');

/** Changes a request only while it is as the user has seen it. Null: he has done it before. */
export async function changeAsSeen<Reply extends object>(deed: Deed<Reply>): Promise<Reply | null | undefined> {
  const {
    shown,
    query,
    operation,
    body,
    wanted,
    follows = ['mayPick'],
    right,
    onNews,
    keep = request => request(),
  } = deed;
  let now = shown;
  async function look() {
    now = await query.look();
    return now;
  }

  const certain = (facts: Partial<Facts>) =>
    Object.fromEntries(Object.entries(facts).filter(([name]) => !follows.includes(name as keyof Facts)));

  function tell(latest: ShownPurchase) {
    onNews?.(latest);
    if (right && !latest.record.can?.[right]) return wt('p5.err.perm');
    return onNews ? changedMeanwhile() : t('Bu arada başkası kaydetti');
  }

  function request() {
    const { row } = now.record;
    return keep(() => api<Reply>(buyPath(row, operation), body(row, now)));
  }

  try {
    return await inWords(
      asSeen({
        shown,
        look,
        read: data => certain(factsOf(data)),
        wanted: wanted ? certain({ ...wanted, by: shown.boot.me.name }) : { by: null },
        send: () => query.change(request, deed.isLast ? data => data : undefined),
        tell: (_, latest) => tell(latest),
      }),
    );
  } catch (error) {
    // Somebody was faster by a moment.
    if (failureOf(error).status === 409) throw new Error(tell(await look()));
    throw error;
  }
}
