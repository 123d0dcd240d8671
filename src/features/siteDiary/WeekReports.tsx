import { StyleSheet, View } from 'react-native';
import { fmtDT } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { FirstRows } from '@/kit/FirstRows';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { openSite } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { useDiary } from './host';
import { reportsOf, weekLabel } from './rules';

/** What has gone out of each week. */
export function WeekReports({ onPdf }: { onPdf: (yr: number, kw: number) => void }) {
  const { pid, data: week } = useDiary();
  const openLegacy = (id: number | string) =>
    openSite(`/reports.php?action=sr_view&pid=${pid}&id=${encodeURIComponent(id)}&print=1`);
  return (
    <Panel flush title={wt('dy.rep_h')} lead={wt('dy.rep_hint')}>
      <FirstRows
        rows={week.weeks}
        first={8}
        draw={entry => {
          const { yr, kw } = entry;
          const { report, legacy } = reportsOf(week.reports, entry);
          return (
            <View key={`${yr} ${kw}`} style={styles.row}>
              <View style={styles.texts}>
                <TrText style={WT.bodyB}>{weekLabel(entry)}</TrText>
                <Row>
                  {report ? (
                    <Tag tone={report.status === 'sent' ? 'done' : 'prog'} text={wt(`dy.rs.${report.status}`)} />
                  ) : (
                    <TrText style={WT.note}>{wt('dy.rs.none')}</TrText>
                  )}
                  {legacy && <Tag tone="mut" text={wt('dy.rs.legacy')} />}
                </Row>
                {report && (
                  <TrText style={WT.note}>
                    {dotted(fmtDT(report.at), report.to || '—', report.lang?.toUpperCase(), report.by)}
                  </TrText>
                )}
              </View>
              <View style={styles.buttons}>
                <PdfButton sm a11y={`PDF ${weekLabel(entry)}`} onPress={() => onPdf(yr, kw)} />
                {legacy && (
                  <Button sm kind="ghost" title={wt('dy.legacy_open')} onPress={() => openLegacy(legacy.id)} />
                )}
              </View>
            </View>
          );
        }}
      />
    </Panel>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: 10,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  texts: { flex: 1, gap: 3 },
  buttons: { alignItems: 'flex-end', gap: 6 },
});
