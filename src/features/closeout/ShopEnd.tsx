import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { shortNumber } from '@/core/written';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { CloseOutData } from './records';

type Props = {
  sh: NonNullable<CloseOutData['sh']>;
  canChange: boolean;
  /** Keeps the workshop open, or releases it. */
  onKeep: (keep: boolean) => Promise<unknown>;
};

/** Whether the workshop has done its part. It may be kept open for work that follows. */
export const ShopEnd = ({ sh: { done, keep, pct, wait }, canChange, onKeep }: Props) => (
  <Panel title={wt('kp.shop_end_h')} bodyStyle={styles.column}>
    <TrText style={WT.body}>{wt('kp.shop_end_p')}</TrText>
    <TrText style={WT.bodyB}>
      {done ? wt(keep ? 'kp.shop_kept' : 'kp.shop_done') : wt('kp.shop_now', { p: shortNumber(pct, 1), n: wait })}
    </TrText>
    {canChange && (done || keep) && (
      <Button
        title={wt(keep ? 'kp.shop_release' : 'kp.shop_keep')}
        onPress={() => onKeep(!keep)}
        style={styles.button}
      />
    )}
  </Panel>
);

const styles = StyleSheet.create({ column: { gap: 10 }, button: { alignSelf: 'flex-start' } });
