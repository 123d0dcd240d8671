import { StyleSheet, View } from 'react-native';
import { fmtDT } from '@/core/dates';
import { dotted, t } from '@/core/texts';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { Dot } from '../kit';
import type { PartEvent } from './events';

export function EventRow({ event }: { event: PartEvent }) {
  const { at, title, tone, who, detail, body, photos } = event;
  const isBad = tone === 'bad';
  return (
    <View style={styles.row}>
      <View style={styles.dot}>
        <Dot color={isBad ? W.red : tone === 'good' ? W.ok : W.indT} />
      </View>
      <View style={styles.texts}>
        <TrText style={[WT.bodyB, isBad && styles.bad]}>{title}</TrText>
        {!!body && <TrText style={WT.text}>{body}</TrText>}
        <TrText style={WT.note}>
          {dotted(fmtDT(at).trim(), who, detail, !!photos && t('{n} fotoğraf', { n: photos }))}
        </TrText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  // On the middle of the title's first line.
  dot: { paddingTop: 5 },
  texts: { flex: 1, gap: 2 },
  bad: { color: W.red },
});
