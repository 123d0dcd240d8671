import { foldTr, upper } from '@/core/order';
import { t } from '@/core/texts';
import type { FeedbackRow } from './records';

/** What becomes of a message, and how its tag looks. */
export const STATUSES = {
  new: { text: 'yeni', tone: 'bad' },
  review: { text: 'değerlendiriliyor', tone: 'soon' },
  done: { text: 'yapıldı', tone: 'done' },
  wont: { text: 'yapılmayacak', tone: 'mut' },
};

/** As they stand on buttons. */
export const statusOptions = () =>
  Object.entries(STATUSES).map(([key, { text }]) => {
    const label = t(text);
    return [key, upper(label.charAt(0)) + label.slice(1)] as const;
  });

export const projectText = ({ pno, pname }: FeedbackRow) => [pno, pname].filter(Boolean).join(' ');

export type FeedbackFilters = { status: string; role: string; search: string };

/** Each message with the text in which it is found. */
export const searchable = (rows: FeedbackRow[]) =>
  rows.map(row => {
    const { page, body, user_name, pno, pname } = row;
    return { row, text: foldTr([page, body, user_name, pno, pname].join('\n')) };
  });

export function filterFeedback(items: ReturnType<typeof searchable>, { status, role, search }: FeedbackFilters) {
  const wanted = foldTr(search.trim());
  return items
    .filter(({ row, text }) => {
      return (!status || row.status === status) && (!role || row.role_name === role) && text.includes(wanted);
    })
    .map(({ row }) => row);
}
