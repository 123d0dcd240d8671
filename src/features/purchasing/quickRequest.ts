/** A request for missing material, made in a single call. */
export type PurchaseQuickBody = {
  title: string;
  description: string;
  qty: number | null;
  unit: 'adet' | '';
  kind: 'material';
  via: 'eksik';
  lite: 1;
  /** The report it answers: "fr:12". */
  source_ref?: string;
};

/** `request.seq` counts the requests of the project. */
export type PurchaseQuickReply = { request: { seq: number } };

export const PURCHASING = '/api/purchasing.php';

const LONGEST_TITLE = 190;

export function quickRequest(
  pid: number,
  asked: Pick<PurchaseQuickBody, 'title' | 'description' | 'qty' | 'source_ref'>,
) {
  const title = asked.title.slice(0, LONGEST_TITLE);
  const unit = Number(asked.qty) ? 'adet' : '';
  const body: PurchaseQuickBody = { ...asked, title, unit, kind: 'material', via: 'eksik', lite: 1 };
  return { path: `${PURCHASING}?a=save&pid=${pid}`, body };
}

/** What people call the request: "ST-007". */
export const quickCode = (seq: number) => `ST-${String(seq).padStart(3, '0')}`;
