import { confirm } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { ST } from '@/steel/texts';
import type { PackCtx } from './context';
import type { KnownList } from './waiting';

/** Deletes a list after a question. Its parts stay. */
export async function removeList({ pid, isAsKnown, reload, closeList }: PackCtx, known: KnownList) {
  const { id, no } = known.list;
  const question = t('"{no}" paketi silinecek.', { no: no ?? '' });
  const text = t('Parçalar SİLİNMEZ, yalnız paket kaydı kalkar.');
  if (!(await confirm(question, text, ST('act_delete2'), true))) return;
  if (!(await isAsKnown(known))) return;
  try {
    await api(`/api.php?action=steel_delete_packlist&pid=${pid}`, { id });
    closeList();
  } finally {
    // Also after a failure: the answer alone may have got lost.
    await reload();
  }
}
