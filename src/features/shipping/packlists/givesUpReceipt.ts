import { fmtDT } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { dotted, t } from '@/core/texts';
import type { PackList } from '@/steel/records';

/** Asks before a received list gets an earlier status: with that its receipt is gone. */
export const givesUpReceipt = ({ no, received_at, received_by }: PackList) =>
  confirm(
    t('{no}: teslim geri alınsın mı?', { no: no || t('Paket') }),
    `${dotted(received_by, fmtDT(received_at))}\n${t('Teslim notu, fotoğrafları ve eksik kayıtları silinir.')}`,
    t('Teslimi geri al'),
    true,
  );
