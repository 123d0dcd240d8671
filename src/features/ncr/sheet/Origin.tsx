import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { openInspectionReport } from '@/shared/report/inspectionReport';
import type { SiteHref } from '@/shell/nav/records';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { NcrCheckItem, NcrRecord } from '../records';
import { Heading } from './Heading';

type Props = { record: NcrRecord; openLink(href: SiteHref): unknown };

/** The part, and the inspection that found the defect. */
export function Origin({ record: { part_url, inspection }, openLink }: Props) {
  return (
    <>
      <Row>
        {!!part_url && <Button icon="ext" title={wt('ncr.part_page')} onPress={() => openLink(part_url)} />}
        {inspection && (
          <Button
            icon="list"
            title={wt('ncr.insp_rep', { n: inspection.seq })}
            onPress={() => openInspectionReport(inspection.id)}
          />
        )}
      </Row>
      {!!inspection?.checklist.length && (
        <View>
          <Heading>{dotted(wt('in.checklist'), `D-${inspection.seq}`)}</Heading>
          {inspection.checklist.map((item, i) => (
            <Item key={i} item={item} />
          ))}
        </View>
      )}
    </>
  );
}

function Item({ item }: { item: NcrCheckItem }) {
  const { text, note, meas, value_txt, limit_txt, ok } = item;
  const limit = !!limit_txt && `${wt('ncr.d1_limit')} ${limit_txt}`;
  return (
    <View style={styles.item}>
      <View style={styles.texts}>
        <TrText style={WT.body}>{text}</TrText>
        {meas && <TrText style={WT.note}>{`${wt('ncr.d1_measured')}: ${dotted(value_txt || '—', limit)}`}</TrText>}
        {!!note && <TrText style={WT.note}>{note}</TrText>}
      </View>
      <TrText style={[WT.text, ok === false && styles.failed]}>{resultOf(item)}</TrText>
    </View>
  );
}

function resultOf({ na, ok }: NcrCheckItem) {
  if (na) return wt('in.na');
  return ok == null ? '—' : wt(ok ? 'in.ok' : 'in.nok');
}

const styles = StyleSheet.create({
  item: { flexDirection: 'row', gap: 12, paddingVertical: 8, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  texts: { flex: 1 },
  failed: { fontFamily: F.sb, color: W.red },
});
