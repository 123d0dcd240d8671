import { useMemo, useRef, useState } from 'react';
import { isSame } from '@/core/isSame';
import { useLeaveGuard } from '@/core/leaving';
import { flush } from '@/core/offline/queue';
import { api } from '@/core/server/client';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { dropBase, loadBase } from '@/steel/base';
import type { SteelBase } from '@/steel/model';
import { posIndex, stageChecker } from '@/steel/packing';
import { givesUpReceipt } from '../givesUpReceipt';
import { hasSameItems, type PackDraft, packDraft } from './draft';
import { packForm, typedItems, typedList } from './form';
import { PackFields } from './PackFields';
import { PackItems } from './PackItems';
import { chosenParts } from './Picker';
import { restFinder } from './rest';

type Props = {
  pid: number;
  base: SteelBase;
  /** What the editor begins with; it keeps what is typed itself. */
  draft: PackDraft;
  /** The user has given up the changes, if there were any. */
  onClose: () => void;
  /** The server has something new. No id when the user leaves after a failed save, which may be stored all the same. */
  onSaved: (id: string) => void;
};

/** Changes a packing or coating list, or fills in a new one. */
export function PackSheet({ pid, base, draft: asked, onClose, onSaved }: Props) {
  /** The list and the steel as they were last read. */
  const [{ reply, draft }, setSeen] = useState({ reply: base.raw, draft: asked });
  const { id, kind } = draft;
  const form = useDraft(`pack list ${pid} ${asked.id}`, packForm(draft), { question: null });
  const forgetChosen = () => !id && chosenParts(pid).write([]);
  // Closing a new list gives up the parts that were chosen for it.
  const leave = useLeaveGuard(form.isDirty || !id, {
    forget() {
      form.drop();
      forgetChosen();
    },
  });
  /** What the server may have stored although its answer never came. */
  const sent = useRef<PackDraft>(null);
  /** The server was asked since: the page behind may show less than it knows. */
  const hasRead = useRef(false);

  const steel = useMemo(
    () => ({
      positions: posIndex(reply),
      restOf: restFinder(reply, kind, id),
      stagesOf: stageChecker(reply, kind, id),
    }),
    [reply, kind, id],
  );
  const items = typedItems(draft, form.values.typed);

  /** A save writes the whole list, so nothing goes over what others have done since. Gives the id of a stored list. */
  async function readAgain(): Promise<string> {
    const last = sent.current;
    // What waits on the phone may be about this very list.
    await flush();
    const { raw } = await loadBase(pid, true);
    hasRead.current = true;
    const lists = (raw.packlists ?? []).map(list => packDraft(raw, list));
    const now = lists.find(list => (id ? list.id === id : last?.no === list.no && hasSameItems(last, list)));
    if (id && !now) throw new Error(t('Bu liste bu arada silindi.'));
    const no = form.values.no.trim();
    const hasNo = (list: { no?: string | null }) => list.no === no;
    if (!now && lists.some(hasNo) && !reply.packlists?.some(hasNo)) {
      throw new Error(t('{no} numarası bu arada başka bir listeye verildi.', { no }));
    }
    const isKnown = now
      ? [draft, last].some(
          known => known && hasSameItems(known, now) && isSame({ ...known, id: now.id, items: now.items }, now),
        )
      : !isPackedMeanwhile(restFinder(raw, kind, ''));
    if (isKnown) return now?.id ?? '';
    setSeen({ reply: raw, draft: now ?? draft });
    throw new Error(t('Kayıt değişti. Güncel bilgileri kontrol edin; taslağınız korunuyor.'));
  }

  /** A colleague has put parts of this new list on another one, which its user hasn't seen yet. */
  const isPackedMeanwhile = (restOf: typeof steel.restOf) =>
    items.some(({ position_id, qty }) => {
      const position = steel.positions.get(position_id);
      return position && qty > restOf(position).rest && qty <= steel.restOf(position).rest;
    });

  async function save() {
    const list = typedList(draft, form.values, items);
    if (!list.no) throw new Error(t('Paket no boş olamaz'));
    if (!items.length) throw new Error(t('Pakette kalem yok'));
    const wrong = items.find(({ qty }) => Number.isNaN(qty));
    if (wrong) {
      const { pos_no, profile } = steel.positions.get(wrong.position_id) ?? {};
      throw new Error(t('{label}: adet okunamadı — yalnız sayı yazın.', { label: dotted(pos_no, profile) }));
    }
    const received = reply.packlists?.find(each => each.id === id && each.received_at);
    if (received && list.status !== draft.status && !(await givesUpReceipt(received))) return;
    const saved = await form.save(async () => {
      const { items: wanted, ...fields } = list;
      const packlist = { ...fields, id: await readAgain() };
      sent.current = list;
      const path = `/api.php?action=steel_save_packlist&pid=${pid}`;
      return api<{ id: string }>(path, { packlist, items: wanted }).finally(() => dropBase(pid));
    });
    if (!saved) return;
    forgetChosen();
    onSaved(String(saved.id ?? ''));
  }

  const close = () => leave(() => (hasRead.current ? onSaved('') : onClose()));
  const newTitle = kind === 'kaplama' ? t('Yeni Kaplama Listesi') : t('Yeni Sevkiyat Paketi');
  return (
    <Sheet
      visible
      title={id ? draft.no || t('Liste') : newTitle}
      onClose={close}
      actions={[
        { label: t('İptal'), onPress: close },
        { label: t('Kaydet'), primary: true, onPress: save },
      ]}
    >
      <PackFields form={form} kind={kind} />
      <PackItems form={form} kind={kind} items={items} steel={steel} />
    </Sheet>
  );
}
