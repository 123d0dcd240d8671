import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { percentText } from '@/core/written';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { nameIn } from '../base/names';
import { isActive, scopeActive, scopeNumber, stepsIn } from './model';
import type { ScopeModel } from './records';

/** What will be recorded of each part, at a glance. */
export const Preview = ({ model }: { model: ScopeModel }) => (
  <Panel title={wt('kur.st.prev')} lead={wt('kur.st.prev_h')} bodyStyle={styles.body}>
    {scopeActive(model).map(area => {
      const steps = stepsIn(model, area.key).filter(isActive);
      return (
        <View key={area.key} style={styles.area}>
          <TrText style={WT.bodyB}>{nameIn(area)}</TrText>
          {!steps.length && <TrText style={WT.note}>{wt('kur.st.no_steps')}</TrText>}
          <Row>
            {steps.map(step => (
              <View key={step.key} style={[styles.step, { borderColor: step.color || W.ln }]}>
                <TrText style={WT.cap}>{dotted(nameIn(step), percentText(scopeNumber(step.w), 1))}</TrText>
              </View>
            ))}
          </Row>
        </View>
      );
    })}
  </Panel>
);

const styles = StyleSheet.create({
  body: { gap: 12 },
  area: { gap: 6 },
  step: { maxWidth: '100%', paddingHorizontal: 8, paddingVertical: 4, borderWidth: 1.5, borderRadius: W.r.tag },
});
