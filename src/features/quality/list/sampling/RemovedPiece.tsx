import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import type { InspectionSample } from './records';
import { PieceLine, reasonOf } from './SamplePiece';

type Props = { piece: InspectionSample['removed'][number]; onBack?: () => Promise<void> };

export const RemovedPiece = ({ piece: { label, prof, stage_name, cls }, onBack }: Props) => (
  <View style={styles.row}>
    <View style={styles.text}>
      <PieceLine label={label} about={dotted(prof, stage_name, reasonOf(cls))} />
    </View>
    {onBack && <Button sm title={wt('in.smp_back')} onPress={onBack} />}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 6 },
  text: { flex: 1 },
});
