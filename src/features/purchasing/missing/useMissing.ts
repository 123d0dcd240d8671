import { useRef } from 'react';
import { useData } from '@/core/data/useData';
import { confirm, say } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { stopAtNewer } from '@/shared/forms/stopAtNewer';
import { type PurchaseQuickReply, quickCode } from '../quickRequest';
import { type MissingItem, readMissing } from './records';
import { isOpen, requestFor } from './rules';

type Reference = { pr_ref: string };

export const referenceOf = ({ pr_ref }: MissingItem): Reference => ({ pr_ref: String(pr_ref ?? '') });

/** What is missing in a project, and what can be done about it. */
export function useMissing(pid: number, onRequested: () => unknown) {
  /** By item, the requests that were made but couldn't be noted there. */
  const made = useRef(new Map<number, string>()).current;

  async function load() {
    const list = readMissing(await api(`/api/ncr.php?a=missing_list&pid=${pid}`));
    for (const { id, pr } of list.missing) if (pr) made.delete(id);
    return list;
  }

  const query = useData(load, [], { focus: true, key: `missing ${pid}` });
  const latest = async ({ id }: MissingItem) => (await load()).missing.find(item => item.id === id);
  const save = ({ id }: MissingItem, fields: object) =>
    api(`/api/ncr.php?a=missing_save&pid=${pid}`, { id, ...fields });

  async function change<R>(send: () => Promise<R>) {
    try {
      return await inWords(query.change(send));
    } catch (error) {
      // It may be stored all the same.
      query.reload();
      throw error;
    }
  }

  /** Buys nothing that is on its way by now: a colleague may have asked for it, or an earlier try whose answer got lost. */
  const request = (item: MissingItem) =>
    change(async () => {
      const now = await latest(item);
      if (!now || !isOpen(now) || now.pr) return;
      const code = made.get(item.id) ?? (await buy(now));
      made.set(item.id, code);
      await save(item, { pr_ref: code });
      made.delete(item.id);
      say(wt('ncr.miss_pr_made', { c: code }));
    }).finally(() => void onRequested());

  const setReference = (item: MissingItem, typed: Partial<Reference>) =>
    change(async () => {
      const now = referenceOf((await latest(item)) ?? item);
      stopAtNewer(typed, referenceOf(item), now, ['pr_ref']);
      return save(item, { pr_ref: { ...now, ...typed }.pr_ref.trim() });
    });

  async function close(item: MissingItem) {
    const note = wt('ncr.miss_close');
    if (!(await confirm(note, wt('ncr.miss_close_q')))) return query.reload();
    await change(async () => {
      const now = await latest(item);
      if (now && isOpen(now)) await save(item, { close: 1, note });
    });
  }

  return { query, request, setReference, close };
}

async function buy(item: MissingItem): Promise<string> {
  const { path, body } = requestFor(item);
  const { request } = await api<Partial<PurchaseQuickReply>>(path, body);
  if (!request?.seq) throw new Error(wt('p5.err.save'));
  return quickCode(request.seq);
}
