import { fmtDT } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { dotted, t } from '@/core/texts';
import type { PackList } from '@/steel/records';

/** Who received a list, and what is lost with its receipt. */
export const receiptIn = ({ received_at, received_by }: PackList) =>
  `${dotted(received_by, fmtDT(received_at))}\n${t('Teslim notu, fotoğrafları ve eksik kayıtları silinir.')}`;

/** Asks before a received list gets an earlier status: with that its receipt is gone. */
export const givesUpReceipt = (list: PackList) =>
  confirm(
    t('{no}: teslim geri alınsın mı?', { no: list.no || t('Paket') }),
    receiptIn(list),
    t('Teslimi geri al'),
    true,
  );
