import { StyleSheet, View } from 'react-native';
import { fmtDT, lateText } from '@/core/dates';
import { dotted, t } from '@/core/texts';
import { Card } from '@/ui/Card';
import { Icon } from '@/ui/Icon';
import { Muted, Txt } from '@/ui/Txt';
import { C, S } from '@/ui/theme';
import type { Inspection } from '../../records';

const STATUS: Record<string, string> = { passed: 'geçti', failed: 'kaldı', cancelled: 'iptal' };

export const statusText = (status: string) => (STATUS[status] ? t(STATUS[status]) : status);

/** What a finished inspection ended with. */
export function DoneCard({ inspection }: { inspection: Inspection }) {
  const { status, done_by, done_at, done_entered_at, late_note, result_note } = inspection;
  const hasPassed = status === 'passed';
  return (
    <Card>
      <View style={styles.row}>
        <Icon name={hasPassed ? 'check-circle' : 'x-circle'} size={24} color={hasPassed ? C.ok : C.red} />
        <View style={styles.texts}>
          <Txt v="bodyB">{dotted(t('Tamamlandı: {s}', { s: statusText(status) }), done_by)}</Txt>
          {!!done_at && <Muted>{dotted(fmtDT(done_at), late_note || lateText(done_at, done_entered_at))}</Muted>}
          {!!result_note && <Txt>{result_note}</Txt>}
        </View>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: S.md },
  texts: { flex: 1, gap: S.hair },
});
