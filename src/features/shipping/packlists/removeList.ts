import { confirm } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import type { PackList } from '@/features/steel/records';
import { ST } from '@/features/steel/texts';
import type { PackCtx } from './context';

/** Deletes a list after a question. Its parts stay. */
export async function removeList({ pid, reload }: Pick<PackCtx, 'pid' | 'reload'>, { id, no }: PackList) {
  const question = t('"{no}" paketi silinecek.', { no: no ?? '' });
  const text = t('Parçalar SİLİNMEZ, yalnız paket kaydı kalkar.');
  if (!(await confirm(question, text, ST('act_delete2'), true))) return;
  try {
    await api(`/api.php?action=steel_delete_packlist&pid=${pid}`, { id });
  } finally {
    // Also after a failure: the answer alone may have got lost.
    await reload();
  }
}
