import { asSeen } from '@/core/asSeen';
import { fmtD } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { mergePhotos } from '@/shared/forms/mergePhotos';
import { checkCosts } from '../costs/lines';
import type { ClaimsHost } from '../host';
import { changeClaims } from '../model/request';
import { type OrderForm, orderBody, orderForm } from './orderForm';
import type { ChangeOrder, Duplicate } from './records';

export type OrderProps = ClaimsHost & {
  /** Missing for a new one. */
  order?: ChangeOrder;
  look?: () => Promise<ChangeOrder>;
};

type Saved = { id?: number; dup?: Duplicate[] | null };

/** What the management decides by. Who has approved it is told apart. */
const contentOf = (order: ChangeOrder) => {
  const { mgr, ...content } = order;
  return { content, isApproved: !!mgr?.ok, state: mgr?.state ?? '' };
};

/** A change order while it is typed, and what is done with it. */
export function useOrder({ pid, data, query, tell, order, look }: OrderProps) {
  const draft = useDraft<OrderForm>(`change order ${pid} ${order?.id ?? 'new'}`, orderForm(data, order));
  const { values, isDirty, save, saveOver } = draft;

  /** Undefined when there is one like it, and he doesn't want a second. */
  async function post(form: OrderForm, record?: ChangeOrder) {
    const body = orderBody(data, form, record);
    const reply = await changeClaims<Saved>(query, pid, 'ek_save', body);
    if (!reply?.dup?.length) return reply;
    const l = reply.dup.map(({ no, title, by, at }) => `${dotted(no, title)} (${[by, fmtD(at)].join(', ')})`);
    const isWanted = await confirm(wt('ek.title'), wt('ek.dup_q', { l: l.join('\n') }), wt('common.save'));
    return isWanted ? changeClaims<Saved>(query, pid, 'ek_save', { ...body, force: 1 }) : undefined;
  }

  /** Gives its id once everything that was typed is stored. */
  async function store(): Promise<number | undefined> {
    if (order && !isDirty) return order.id;
    if (!values.subject.trim()) throw new Error(wt('ek.need_subj'));
    checkCosts(
      values.hours,
      [...values.materials, ...[values.approved, values.impact_days].map(a => ({ k: '', q: '', a }))],
      {
        hours: [wt('ek.f.ppl'), wt('ek.f.h_pp'), wt('ek.f.rate')],
        amount: wt('ek.f.amt_eur'),
      },
    );
    const reply =
      order && look
        ? await saveOver({
            look,
            read: latest => orderForm(data, latest),
            merge: {
              photos: ([first = []], mine, now) => ({ value: mergePhotos(now, mine, first), isClash: false }),
            },
            send: (form, _, latest) => post(form, latest),
          })
        : await save(() => post(values));
    if (!reply) return undefined;
    tell(wt('rk.saved'));
    await look?.();
    return reply.id ?? order?.id;
  }

  async function remove({ id }: ChangeOrder) {
    if (!(await confirm(wt('rk.del'), wt('ek.del_q'), wt('rk.del'), true))) return false;
    await changeClaims(query, pid, 'ek_delete', { id });
    draft.drop();
    tell(wt('ek.deleted'));
    return true;
  }

  /** Asks the management, about what is stored by then. */
  async function askApproval({ id }: ChangeOrder) {
    const latest = await look?.();
    if (!latest) return;
    await asSeen({
      shown: latest,
      look: look as () => Promise<ChangeOrder>,
      read: contentOf,
      wanted: { state: 'ask' },
      async send() {
        const reply = await changeClaims<{ asked?: unknown }>(query, pid, 'ek_ask', { id });
        tell(wt(reply?.asked ? 'ek.mgr.asked' : 'ek.mgr.asked_none'));
      },
    });
  }

  /** The management's yes, or what is to be put right, to what it has seen. */
  async function decide(shown: ChangeOrder, ok: boolean, note: string) {
    if (!ok && !note.trim()) throw new Error(wt('ek.ok_fix_need'));
    await asSeen({
      shown,
      look: look as () => Promise<ChangeOrder>,
      read: contentOf,
      wanted: ok ? { isApproved: true } : { isApproved: false, state: 'fix' },
      send: () => changeClaims(query, pid, 'ek_ok', { id: shown.id, ok: ok ? 1 : 0, note: note.trim() }),
    });
    tell(wt(ok ? 'ek.mgr.ok_done' : 'ek.mgr.fix_done'));
  }

  return { ...draft, store, remove, askApproval, decide };
}
