import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import type { FollowUpCounts } from './records';

type Props = {
  pid: number;
  fu: FollowUpCounts;
  /** May open the list of remaining points. */
  hasList?: boolean;
};

/** What is still to be done, and where. */
export const FollowUps = ({ pid, fu: { rest, defect, tasks }, hasList = true }: Props) => (
  <View style={styles.column}>
    <TrText style={WT.body}>{wt('kp.fu_p', { a: rest, b: defect, c: tasks })}</TrText>
    <View style={styles.buttons}>
      {hasList && <Button sm title={wt('kp.rest_title')} onPress={() => openHref(`/restpunkte.php?pid=${pid}`)} />}
      <Button sm title={wt('kp.fu_tasks')} onPress={() => openHref('/gorevlerim.php')} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  column: { gap: 10 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
