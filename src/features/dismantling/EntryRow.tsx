import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { isSame } from '@/core/isSame';
import { num } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { PressRow } from '@/kit/PressRow';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { DismantlingRow } from './records';
import { stateText } from './rules';

type Props = {
  row: DismantlingRow;
  /** Its photo is still to be sent. */
  isWaiting: boolean;
  onOpen: (row: DismantlingRow) => void;
};

/** Every reply brings all entries anew, and only those that read otherwise are drawn again; `onOpen` stays the same. */
export const EntryRow = memo(function EntryRow({ row, isWaiting, onOpen }: Props) {
  const { pos, pos_auto, profile, lib, len, qty, kg, check, checked, photo } = row;
  const state = dotted(stateText(row), photo && wt('dm.photo'));
  return (
    <PressRow onPress={() => onOpen(row)}>
      <View style={styles.head}>
        <TrText style={[WT.id, styles.pos]}>
          {pos}
          {!!pos_auto && <TrText style={WT.note}>{`  ${wt('dm.pos_auto')}`}</TrText>}
        </TrText>
        <TrText style={WT.bodyB}>{num(kg, 1)} kg</TrText>
      </View>
      <TrText style={WT.text}>
        {dotted(lib || profile, `${toNumber(len) ? `${num(len)} mm` : '—'} × ${num(qty)}`)}
      </TrText>
      <TrText style={[WT.note, checked && styles.checked, check && styles.open]}>{state}</TrText>
      {isWaiting && <TrText style={[WT.note, styles.open]}>{t('Fotoğrafı henüz gönderilmedi')}</TrText>}
    </PressRow>
  );
}, isSame);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  pos: { flexShrink: 1 },
  checked: { color: W.ok },
  open: { fontFamily: F.sb, color: W.red },
});
