import { StyleSheet, View } from 'react-native';
import { fmtDT } from '@/core/dates';
import { photoUrl } from '@/core/server/site';
import { dotted, t } from '@/core/texts';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import { usePart } from '../host';
import { Entry } from '../kit';
import type { FieldReport, PartNcr } from '../records';
import { PART_NCR_STATES, stateIn } from '../tables';

/** A defect, or a note from the site. */
export function ReportRow({ report }: { report: FieldReport }) {
  const { pid, data: detail } = usePart();
  const { id, kind, status, body, photos, created_at, created_by, done_at, done_by, done_note } = report;
  const ncr = detail.ncr[`fr:${id}`];
  const isDefect = kind === 'defect';
  const isOpen = status === 'open';
  const photoOf = (photo: number | string) =>
    photoUrl(`/api.php?action=field_photo_get&pid=${pid}&id=${encodeURIComponent(photo)}&size=thumb`);

  function origin() {
    const inspection = detail.inspections.find(each => Number(each.field_report_id) === Number(id));
    if (inspection) return t('D-{n} denetiminden', { n: inspection.seq });
    return ncr?.origin === 'ncr' ? t('NCR kaydı') : t('Mobil uygulama');
  }

  return (
    <Entry
      icon={isDefect ? 'alert' : 'pin'}
      color={!isDefect ? W.indT : isOpen ? W.red : W.ok}
      who={created_by}
      at={fmtDT(created_at)}
      pills={
        <>
          <Tag text={origin()} />
          {isDefect && (
            <Tag tone={isOpen ? 'late' : 'done'} text={isOpen ? t('Eksik — açık') : t('Eksik — giderildi')} />
          )}
          {isDefect && ncr && <NcrTag {...ncr} />}
        </>
      }
    >
      {!!body && <TrText style={WT.body}>{body}</TrText>}
      <Thumbs size={104} photos={photos.map(photo => ({ uri: photoOf(photo.id) }))} />
      {!!done_at && (
        <View style={styles.done}>
          <WIcon name="check" size={16} color={W.ok} />
          <TrText style={[WT.text, styles.doneText]}>
            {dotted(t('Giderildi: {name}', { name: done_by || '?' }), fmtDT(done_at), done_note)}
          </TrText>
        </View>
      )}
    </Entry>
  );
}

/** A non-conformance and how far it is. */
export function NcrTag({ code, status }: PartNcr) {
  const { text, tone } = stateIn(PART_NCR_STATES, status);
  return <Tag tone={tone} text={dotted(code, text)} />;
}

const styles = StyleSheet.create({
  done: { flexDirection: 'row', alignItems: 'flex-start', gap: 6 },
  doneText: { flex: 1 },
});
