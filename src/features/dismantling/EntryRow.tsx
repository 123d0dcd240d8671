import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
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

/** Only what a reply has changed is drawn again: `onOpen` stays the same. */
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
        <TrText style={WT.bodyB}>{numberText(kg, 1)} kg</TrText>
      </View>
      <TrText style={WT.text}>
        {dotted(lib || profile, `${toNumber(len) ? `${numberText(len)} mm` : '—'} × ${numberText(qty)}`)}
      </TrText>
      <TrText style={[WT.note, checked && styles.checked, check && styles.open]}>{state}</TrText>
      {isWaiting && <TrText style={[WT.note, styles.open]}>{t('Fotoğrafı henüz gönderilmedi')}</TrText>}
    </PressRow>
  );
});

const styles = StyleSheet.create({
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  pos: { flexShrink: 1 },
  checked: { color: W.ok },
  open: { fontFamily: F.sb, color: W.red },
});
