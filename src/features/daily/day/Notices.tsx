import { StyleSheet, View } from 'react-native';
import { n0, sum } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { MoreLink } from '@/shell/kit/MoreLink';
import { AlertBox, NoteBox } from '@/shell/kit/notices';
import { WT } from '@/shell/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { coS, hh, round2 } from './dayForm';
import type { DayRecord } from './records';
import type { OpenDay } from './useDay';

type Props = {
  open: OpenDay;
  record: DayRecord;
  canEdit: boolean;
  /** The project has a timesheet, which is the usual place for hours. */
  hasTimesheet: boolean;
  onManual: () => void;
  droppedNote: string;
};

/** What the user should know before he fills in the day. */
export function Notices({ open, record, canEdit, hasTimesheet, onManual, droppedNote }: Props) {
  const { pid, asked, leave, shown, refused } = open;
  const { date, area, site, day, approver, erp_cover, on_behalf: resp, can_write, my_site } = record;
  const me = useSession().me?.user.name || t('siz');
  const elsewhere = round2(n0(record.day_total?.[area]) - sum(Object.values(record.worker_hours), n0));
  const timesheet = `/puantaj.php?pid=${pid}&gun=1&date=${date}&area=${area}` as const;

  const barred =
    date > record.today
      ? wt('day.future')
      : day?.status === 'approved' && can_write
        ? wt('day.locked')
        : wt('day.readonly');

  return (
    <View style={styles.list}>
      {hasTimesheet && (
        <>
          <NoteBox>
            <TrText style={styles.bold}>{wt('day.kayit_t')}</TrText> {wt('day.kayit_s')}
          </NoteBox>
          <MoreLink title={wt('day.kayit_back')} onPress={() => leave(() => openHref(timesheet))} />
        </>
      )}
      {approver?.text && <TrText style={WT.r}>{approver.text}</TrText>}
      {refused && <AlertBox title={`${wt('day.unsaved')}:`}>{refused.error}</AlertBox>}
      {n0(day?.split_needed) !== 0 && <AlertBox title={wt('day.split_need_t')}>{wt('day.split_need')}</AlertBox>}
      {!canEdit && <NoteBox>{barred}</NoteBox>}
      {site && <NoteBox>{wt(site === my_site ? 'day.site_rec' : 'day.site_rec_other', { s: coS(site) })}</NoteBox>}
      {!site && !asked.sub && elsewhere > 0.01 && <NoteBox>{wt('day.other_sub', { h: hh(elsewhere) })}</NoteBox>}
      {erp_cover && (
        <>
          <NoteBox>{erp_cover.msg}</NoteBox>
          <MoreLink title={wt('day.m_see')} onPress={() => leave(onManual)} />
        </>
      )}
      {canEdit && resp && (
        <NoteBox>
          {t('Bu alanın sorumlusu {resp}. Kaydınız “{resp} adına {me}” olarak işaretlenir.', { resp, me })}
        </NoteBox>
      )}
      {droppedNote !== '' && (
        <NoteBox>
          {t('Atılan kaydınızdaki notunuz (kopyalayıp güne ekleyebilirsiniz): {note}', { note: droppedNote })}
        </NoteBox>
      )}
      {shown?.isNews && (
        <AlertBox title={t('Bu arada başkası kaydetti')}>
          {t(
            '{by} bu günü siz açtıktan sonra kaydetti (saat {time}). Sizin kaydınız gönderilmedi — yüzdeler dahil hiçbir parça yazılmadı.',
            { by: day?.saved_by || '?', time: day?.saved_at.slice(11, 16) },
          )}
          {'\n\n'}
          {t(
            'Birleştir: onun kaydına sizinkiler eklenir (aynı kişi iki tarafta varsa sizin saatiniz), not alt alta — kontrol edip Kaydet. Benimkini at: onun kaydı açılır.',
          )}
        </AlertBox>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ list: { gap: 8 }, bold: { fontFamily: F.b } });
