import { StyleSheet, View } from 'react-native';
import { sum, toNumber } from '@/core/figures';
import { rounded } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { AlertBox, NoteBox } from '@/kit/notices';
import { groupCompany } from '@/shared/rich/companies';
import { MoreLink } from '@/shell/links/MoreLink';
import { shortHours } from './dayForm';
import type { DayRecord } from './records';
import type { OpenDay } from './useDay';

type Props = {
  open: OpenDay;
  record: DayRecord;
  canEdit: boolean;
  hasTimesheet: boolean;
  onManual?: () => void;
  droppedNote: string;
};

/** What the user should know before he fills in the day. */
export function Notices({ open, record, canEdit, hasTimesheet, onManual, droppedNote }: Props) {
  const { pid, asked, shown, refused } = open;
  const { date, area, site, today, day, erp_cover, can_write } = record;
  const elsewhere = rounded(toNumber(record.day_total?.[area]) - sum(Object.values(record.worker_hours), toNumber), 2);
  const timesheet = `/puantaj.php?pid=${pid}&gun=1&date=${date}&area=${area}` as const;

  function whyClosed() {
    if (date > today) return wt('day.future');
    return wt(day?.status === 'approved' && can_write ? 'day.locked' : 'day.readonly');
  }

  const notes = [
    !canEdit && whyClosed(),
    !site && !asked.sub && elsewhere > 0.01 && wt('day.other_sub', { h: shortHours(elsewhere) }),
    erp_cover?.msg,
  ].filter(Boolean);

  return (
    <View style={styles.list}>
      {shown?.isNews && (
        <AlertBox title={`${t('Bu arada başkası kaydetti')}:`}>
          {[
            t(
              '{by} bu günü siz açtıktan sonra kaydetti (saat {time}). Sizin kaydınız gönderilmedi — yüzdeler dahil hiçbir parça yazılmadı.',
              { by: day?.saved_by || '?', time: day?.saved_at.slice(11, 16) },
            ),
            t(
              'Birleştir: onun kaydına sizinkiler eklenir (aynı kişi iki tarafta varsa sizin saatiniz), not alt alta — kontrol edip Kaydet. Benimkini at: onun kaydı açılır.',
            ),
          ].join('\n\n')}
        </AlertBox>
      )}
      {refused && !shown?.isNews && <AlertBox title={`${wt('day.unsaved')}:`}>{refused.error}</AlertBox>}
      {toNumber(day?.split_needed) !== 0 && (
        <AlertBox title={`${wt('day.split_need_t')}:`}>{wt('day.split_need')}</AlertBox>
      )}
      {notes.length > 0 && <NoteBox>{notes.join('\n')}</NoteBox>}
      {hasTimesheet && <MoreLink title={wt('day.kayit_back')} href={timesheet} />}
      {erp_cover && onManual && <MoreLink title={wt('day.m_see')} onPress={onManual} />}
      {droppedNote !== '' && (
        <NoteBox>
          {t('Atılan kaydınızdaki notunuz (kopyalayıp güne ekleyebilirsiniz): {note}', { note: droppedNote })}
        </NoteBox>
      )}
    </View>
  );
}

/** Whose day it is, and who approves it: nobody has to scroll past that to the work. */
export function Remarks({ record, canEdit, hasTimesheet }: Pick<Props, 'record' | 'canEdit' | 'hasTimesheet'>) {
  const { site, my_site, approver } = record;
  const resp = canEdit && record.on_behalf;
  const me = useSession().me?.user.name || t('siz');
  const notes = [
    resp && t('Bu alanın sorumlusu {resp}. Kaydınız “{resp} adına {me}” olarak işaretlenir.', { resp, me }),
    approver?.text,
    site && wt(site === my_site ? 'day.site_rec' : 'day.site_rec_other', { s: groupCompany(site) }),
    hasTimesheet && `${wt('day.kayit_t')} ${wt('day.kayit_s')}`,
  ].filter(Boolean);
  return notes.length > 0 && <NoteBox>{notes.join('\n')}</NoteBox>;
}

const styles = StyleSheet.create({ list: { gap: 8 } });
