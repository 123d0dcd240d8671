import { useData } from '@/core/data/useData';
import { decide } from '@/core/decide';
import { confirm, say } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { ownWork } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import { type PurchaseQuickReply, quickCode } from '../quickRequest';
import { type MissingItem, readMissing } from './records';
import { isOpen, isRequested, requestFor } from './rules';

export const referenceOf = ({ pr_ref }: MissingItem) => ({ pr_ref: String(pr_ref ?? '') });

/** By item, the requests that were made but couldn't be noted there yet. */
const madeIn = ownWork<Record<number, string>>({}, 'missing');

/** What is missing in a project, and what can be done about it. */
export function useMissing(pid: number, onRequested: () => unknown) {
  const made = madeIn(pid);
  const load = async () => readMissing(await api(`/api/ncr.php?a=missing_list&pid=${pid}`));
  const query = useData(load, [], { focus: true, key: `missing ${pid}` });
  const save = ({ id }: MissingItem, fields: object) =>
    query.change(() => inWords(api(`/api/ncr.php?a=missing_save&pid=${pid}`, { id, ...fields })));

  /** Buys nothing that is on its way by now: a colleague may have asked for it, or an earlier try whose answer got lost. */
  async function request({ id }: MissingItem) {
    try {
      const item = (await query.look()).missing.find(each => each.id === id);
      // It has come, or is sent again: he would think that he has asked for it.
      if (!item || !isOpen(item)) throw new Error(t('Bu arada başkası kaydetti'));
      if (isRequested(item)) return;
      const known = made.read()[id];
      // Noted late, it may have been refused by now.
      const code = known && known !== item.pr?.code ? known : await buy(item);
      made.write({ ...made.read(), [id]: code });
      await save(item, { pr_ref: code });
      const { [id]: _, ...others } = made.read();
      made.write(others);
      say(wt('ncr.miss_pr_made', { c: code }));
    } catch (error) {
      // It may be bought all the same.
      query.reload();
      throw error;
    } finally {
      onRequested();
    }
  }

  async function close(item: MissingItem) {
    const note = wt('ncr.miss_close');
    if (!(await confirm(note, wt('ncr.miss_close_q')))) return query.reload();
    await decide({
      shown: item as MissingItem | undefined,
      look: async () => (await query.look()).missing.find(({ id }) => id === item.id),
      find: now => now,
      wanted: { status: 'done' },
      send: () => save(item, { close: 1, note }),
    });
  }

  return { query, request, save, close };
}

async function buy(item: MissingItem): Promise<string> {
  const { path, body } = requestFor(item);
  const { request } = await inWords(api<Partial<PurchaseQuickReply>>(path, body));
  if (!request?.seq) throw new Error(wt('p5.err.save'));
  return quickCode(request.seq);
}
