import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { Mark } from './Mark';
import type { Sheet } from './useTimesheet';

/** How the grid is read and filled in. */
export function Legend({ month, view }: Sheet) {
  const types = month.types.filter(({ has }) => has !== false);
  return (
    <Panel bodyStyle={styles.body}>
      <TrText style={WT.text}>{wt(view === 'day' ? 'hg.pj_lead_day' : 'hg.pj_lead')}</TrText>
      {month.approver && <TrText style={WT.text}>{month.approver.text}</TrText>}
      <Row>
        {types.map(({ key, name, color }) => (
          <Mark key={key} color={color} text={name} />
        ))}
      </Row>
      <Row>
        <TrText style={WT.note}>{wt('hg.pj_lg_days')}</TrText>
        <Mark color={W.wbg} text={wt('hg.d1_miss')} />
        <Mark color={W.ln2} text={wt('hg.d1_future_s')} />
      </Row>
    </Panel>
  );
}

const styles = StyleSheet.create({ body: { gap: 10 } });
