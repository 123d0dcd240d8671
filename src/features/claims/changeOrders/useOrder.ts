import { asSeen } from '@/core/asSeen';
import { fmtD } from '@/core/dates';
import { checkSeen, decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { keysOf } from '@/core/keys';
import { amountParse } from '@/core/numbers';
// biome-ignore lint/plugin: its record is loaded by itself, and the server may ask about others like it.
import { changedSince, useCreateOnce, wordsReplaced } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import { mergeChosen } from '@/shared/forms/mergePhotos';
import { checkCosts, checkFigures } from '../costs/lines';
import type { ClaimsHost } from '../host';
import { useOldTexts } from '../model/OldTexts';
import { isOwnLog } from '../model/records';
import { clientText, mergeCaptions, type OrderForm, orderBody, orderForm } from './orderForm';
import { askOrder, type ChangeOrder, type Duplicate } from './records';
import { isPaid, rowKey } from './rules';

export type OrderProps = ClaimsHost & {
  /** Missing for a new one. */
  order?: ChangeOrder;
  lookAtOrder?: () => Promise<ChangeOrder>;
};

type Saved = { id?: number; dup?: Duplicate[] | null };

/** What the management decides by, and what is asked of it. */
function factsOf({ mgr, ...content }: ChangeOrder) {
  const { ok, state } = mgr ?? {};
  return { content, isApproved: !!ok, isSentBack: !ok && state === 'fix' };
}

/** Only what is in view: nobody finds a slip in a field that doesn't show. */
function check({ subject, hours, materials, status, approved, impact_days }: OrderForm) {
  if (!subject.trim()) throw new Error(wt('ek.need_subj'));
  // "8 h" are no eight days.
  if (Number.isNaN(amountParse(impact_days)))
    throw new Error(t('Geçerli bir sayı yazın: {f}', { f: wt('ek.f.impact') }));
  checkCosts(hours, materials);
  if (isPaid(status)) checkFigures([[wt('ek.f.ok_eur'), approved]]);
}

/** A change order while it is typed, and what is done with it. */
export function useOrder({ pid, data, look, send, tell, order, lookAtOrder }: OrderProps) {
  const name = useFormKey(`change order ${pid} ${order?.id ?? 'new'}`, !order);
  const draft = useDraft<OrderForm>(name, orderForm(data, order), { proposed: !order });
  const { values, isDirty, save, saveOver } = draft;
  const { question, checkOld } = useOldTexts<'subject' | 'text_de' | 'text_en'>();
  const createOnce = useCreateOnce<string, Saved | undefined>(name, isDirty);

  /** Undefined when there is one like it, and he doesn't want a second. */
  async function post(form: OrderForm, record?: ChangeOrder) {
    const body = orderBody(data, form, record);
    const reply = await send<Saved>('ek_save', body);
    if (!reply?.dup?.length) return reply;
    const l = reply.dup.map(({ no, title, by, at }) => `${dotted(no, title)} (${[by, fmtD(at)].join(', ')})`);
    const isWanted = await confirm(wt('ek.title'), wt('ek.dup_q', { l: l.join('\n') }), wt('common.save'));
    return isWanted ? send<Saved>('ek_save', { ...body, force: 1 }) : undefined;
  }

  const create = () =>
    createOnce({
      known: data.nachtrag.map(rowKey),
      // The server lists it by its first line.
      body: { ...values, text: values.subject.trim().split('\n')[0] },
      send: () => post(values),
      async find(isMine, sent) {
        const { nachtrag, logs } = await look();
        const own = nachtrag.find(
          row => row.src === 'ek' && isOwnLog(logs.nt[rowKey(row)]) && isMine(rowKey(row), row.title),
        );
        if (!own) return undefined;
        const id = toNumber(own.id);
        const seen = await askOrder(pid, id);
        /** While he reads the question, others go on. */
        async function amend() {
          const stored = await askOrder(pid, id);
          return post({ ...orderForm(data, stored), ...changedSince(sent, values) }, stored);
        }
        return { reply: { id }, amend, replaced: wordsReplaced(sent, values, orderForm(data, seen)) };
      },
    });

  /** Gives its id once everything that was typed is stored. `isStaying`: the sheet shows then what was saved. */
  async function store(isStaying = false): Promise<number | undefined> {
    if (order && !isDirty) return order.id;
    check(values);
    const client = order && clientText(values.lang);
    if (!(await checkOld(client ? [['subject', client]] : [], values, orderForm(data, order)))) return undefined;
    const reply =
      order && lookAtOrder
        ? await saveOver({
            look: lookAtOrder,
            read: latest => orderForm(data, latest),
            merge: { photos: mergeChosen, captions: mergeCaptions },
            async send(form, changes, latest) {
              // The client's decision is about what was sent to him.
              if (changes.status && changes.status !== latest.status) {
                checkSeen(orderForm(data, order), orderForm(data, latest), keysOf(changes));
              }
              const saved = await post(form, latest);
              // It is saved, whatever becomes of this.
              if (saved && isStaying) await lookAtOrder().catch(() => {});
              return saved;
            },
          })
        : await save(create);
    if (!reply) return undefined;
    tell(wt('rk.saved'));
    return reply.id ?? order?.id;
  }

  async function remove(shown: ChangeOrder) {
    const { id } = shown;
    if (!(await confirm(wt('rk.del'), wt('ek.del_q'), wt('rk.del'), true))) return false;
    await decide({
      shown: shown as ChangeOrder | undefined,
      // Its text and photos aren't in the list, which only tells whether it is there.
      async look() {
        const { nachtrag } = await look();
        return nachtrag.some(row => rowKey(row) === `ek:${id}`) ? lookAtOrder?.() : undefined;
      },
      find: now => now,
      wanted: null,
      send: () => send('ek_delete', { id }),
    });
    draft.drop();
    forgetSheets<{ sheet: string; id?: number }>(`change orders ${pid}`, sheet => sheet.id === id);
    tell(wt('ek.deleted'));
    return true;
  }

  /** After a lost answer: the deed is done, and only the order itself has been looked at. */
  const refreshList = () => look().catch(() => {});

  /** Asks the management about what he saw, and has just saved. */
  async function askApproval(seen: ChangeOrder) {
    if (!lookAtOrder) return;
    const reply = await asSeen({
      shown: isDirty && data.can.nt_write ? await lookAtOrder() : seen,
      look: lookAtOrder,
      read: now => ({ ...factsOf(now), isAsked: now.mgr?.state === 'ask' }),
      wanted: { isAsked: true, isSentBack: false },
      send: () => send<{ asked?: unknown }>('ek_ask', { id: seen.id }),
    });
    if (!reply) await refreshList();
    tell(wt(reply && !reply.asked ? 'ek.mgr.asked_none' : 'ek.mgr.asked'));
  }

  /** The management's yes, or what is to be put right, to what it has seen. */
  async function answer(shown: ChangeOrder, isApproved: boolean, typed: string) {
    const note = typed.trim();
    if (!isApproved && !note) throw new Error(wt('ek.ok_fix_need'));
    if (!lookAtOrder) return;
    const reply = await asSeen({
      shown,
      look: lookAtOrder,
      // Another manager's words aren't his.
      read: now => ({ ...factsOf(now), ...(!isApproved && { note: now.mgr?.note ?? '' }) }),
      wanted: { isApproved, isSentBack: !isApproved, ...(!isApproved && { note }) },
      send: () => send('ek_ok', { id: shown.id, ok: isApproved ? 1 : 0, note }),
    });
    if (!reply) await refreshList();
    tell(wt(isApproved ? 'ek.mgr.ok_done' : 'ek.mgr.fix_done'));
  }

  return { ...draft, name, question, store, remove, askApproval, answer };
}
