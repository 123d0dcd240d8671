import { toNumber } from '@/core/figures';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import type { Approval, ChangeOrderRow, ClaimsData, OrderStatus } from '../model/records';

export const STATUSES: OrderStatus[] = ['draft', 'sent', 'approved', 'partial', 'rejected'];

export const STATUS_TONES: Record<OrderStatus, string> = {
  draft: 'mut',
  sent: 'prog',
  approved: 'done',
  partial: 'soon',
  rejected: 'bad',
};

export const isPaid = (status: OrderStatus) => status === 'approved' || status === 'partial';
export const isDecided = (status: OrderStatus) => isPaid(status) || status === 'rejected';

const APPROVAL_TONES: Record<string, string> = { ask: 'prog', fix: 'bad', changed: 'bad' };

export const approvalTag = (mgr?: Approval | null) => ({
  text: wt(`ek.mgr.s_${mgr?.state || 'none'}`),
  tone: mgr?.ok ? 'done' : (APPROVAL_TONES[mgr?.state ?? ''] ?? 'mut'),
});

/** To the cent; in another currency behind its code. */
export const priceText = (amount: unknown, currency?: string | null) =>
  `${numberText(toNumber(amount), 2)} ${!currency || currency === 'EUR' ? '€' : currency}`;

/** How much the client pays of what he was asked for, in %. */
export function approvalRate({ nt_sum }: Pick<ClaimsData, 'nt_sum'>) {
  const asked = toNumber(nt_sum?.claimed_eur) - toNumber(nt_sum?.draft_eur);
  return asked > 0 ? (toNumber(nt_sum?.approved_eur) / asked) * 100 : 0;
}

export function found(rows: readonly ChangeOrderRow[], filter: OrderStatus | '', typed: string) {
  const wanted = foldTr(typed.trim());
  return rows.filter(
    ({ status, no, title, note }) =>
      (!filter || status === filter || (filter === 'approved' && isPaid(status))) &&
      (!wanted || foldTr([no, title, note].join(' ')).includes(wanted)),
  );
}

/** The claim form writes the number into the title. */
export const titleOf = ({ no, title }: ChangeOrderRow) => title?.replace(`${no} — `, '') ?? '';

export const rowKey = ({ src, id }: Pick<ChangeOrderRow, 'src' | 'id'>) => `${src}:${id}`;
