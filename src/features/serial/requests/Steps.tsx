import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Row } from '@/kit/Row';
import { W } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { REQUEST_STATES, type RequestState } from '../base/records';

/** How far a request is on its way from the workshop to the site. */
export function Steps({ state }: { state: RequestState }) {
  const now = REQUEST_STATES.indexOf(state);
  return (
    <Row style={styles.row}>
      {REQUEST_STATES.map((step, place) => {
        const isNow = place === now;
        const isPast = place < now;
        return (
          <View key={step} aria-current={isNow} style={[styles.chip, isPast && styles.past, isNow && styles.now]}>
            <TrText style={[styles.text, isPast && styles.pastText, isNow && styles.nowText]}>
              {wt(`p5.ser.q.${step}`)}
            </TrText>
          </View>
        );
      })}
    </Row>
  );
}

const styles = StyleSheet.create({
  row: { gap: 6 },
  chip: {
    paddingHorizontal: 9,
    paddingVertical: 3,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.chip,
    backgroundColor: W.pan,
  },
  past: { borderColor: W.indT, backgroundColor: W.sel },
  now: { borderColor: W.pri, backgroundColor: W.pri },
  text: face(F.r, 13, 18, W.mut),
  pastText: { color: W.indT },
  nowText: { fontFamily: F.sb, color: W.onPri },
});
