import { fmtD, fmtDT } from '@/core/dates';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { savedMeanwhile } from '@/core/savedMeanwhile';
import { api } from '@/core/server/client';
import { forgetSheets } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import { pkStatus } from '@/steel/packing';
import type { PackList, PackListItem } from '@/steel/records';
import type { PackListState } from '../records';
import type { PackDraft } from './edit/draft';
import { receiptIn } from './givesUpReceipt';
import type { PackHost } from './host';
import type { KnownList } from './waiting';

/** A list with its parts and how it travels. */
type Whole = PackList & { items: PackListItem[]; state?: PackListState };

function wholeIn({ base: { raw }, stateOf }: Pick<PackHost, 'base' | 'stateOf'>, id: string): Whole | undefined {
  const list = raw.packlists?.find(each => each.id === id);
  return list && { ...list, items: raw.packlist_items?.[id] ?? [], state: stateOf(list) };
}

const wordsOf = ({ no, name, status, truck, ship_date, firm, spec, received_at, state }: Whole) => [
  pkStatus(status || 'hazirlik'),
  no,
  name,
  truck,
  fmtD(ship_date),
  firm,
  spec,
  fmtDT(received_at),
  state?.delivery_note_no,
];

/** What takes away all that is written on a list: only while it stands as the user saw it. */
export function decideOnList<Reply>(
  host: PackHost,
  id: string,
  wanted: Partial<PackList> | null,
  send: () => Promise<Reply>,
) {
  const shown = wholeIn(host, id);
  return decide({
    shown,
    look: async () => wholeIn(await host.look(), id),
    find: now => now,
    wanted,
    send,
    tell: (_, now) => savedMeanwhile(wordsOf, shown, now),
  });
}

/** Deletes a list after a question, which names its receipt. Its parts stay. */
export async function removeList(host: PackHost, { list }: KnownList) {
  const { id, no, received_at } = list;
  const { pid, reload, closeList } = host;
  const question = t('"{no}" paketi silinecek.', { no: no ?? '' });
  const text = [t('Parçalar SİLİNMEZ, yalnız paket kaydı kalkar.'), ...(received_at ? [receiptIn(list)] : [])];
  if (!(await confirm(question, text.join('\n'), t('Sil'), true))) return;
  await decideOnList(host, id, null, () => api(`/api.php?action=steel_delete_packlist&pid=${pid}`, { id }));
  forgetSheets<{ draft?: PackDraft; list?: PackList }>(
    `packing lists ${pid}`,
    ({ draft, list: opened }) => (draft ?? opened)?.id === id,
  );
  closeList();
  await reload();
}
