import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted, shortened } from '@/core/texts';
import { numberText } from '@/core/written';
import { quickRequest } from '../quickRequest';
import type { MissingItem } from './records';

export const isOpen = ({ status }: MissingItem) => status === 'open';

/** Somebody has asked for it, and nobody has said no. */
export const isRequested = ({ pr }: MissingItem) => !!pr && !/^(rejected|cancelled)$/.test(pr.status);

/** The request that is to bring what is missing. */
export const requestFor = ({ id, project_id, label, name, descr, qty }: MissingItem) =>
  quickRequest(project_id, {
    title: shortened(dotted(label, name, descr?.trim()), 190),
    description: `${label ?? ''}: ${descr ?? ''}`,
    qty: qty ?? null,
    source_ref: `fr:${id}`,
  });

/** How many, since when and by whom, and what became of it. */
export function captionOf(item: MissingItem): string {
  const { qty, created_at, created_by, done_note } = item;
  const count = Number(qty);
  const done = [wt('ncr.miss_done'), done_note].filter(Boolean).join(': ');
  return dotted(
    count > 0 && `${wt('ncr.qty')} ${numberText(count, count % 1 ? 2 : 0)}`,
    fmtD(created_at?.slice(0, 10)),
    created_by,
    item.status === 'done' ? done : wt('ncr.miss_open'),
  );
}
