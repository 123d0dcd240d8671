import { Pressable, StyleSheet, View } from 'react-native';
import { f0 } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { ProgBar } from '@/shell/kit/ProgBar';
import { W, WT } from '@/shell/kit/tables';
import { WIcon } from '@/shell/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { PART_LOC_CODES } from '../tables';
import { partText } from '../view';
import type { PieceFacts, PiecePlace } from './pieces';

type Props = {
  name: string;
  piece: number;
  facts: PieceFacts;
  place?: PiecePlace;
  isOpen: boolean;
  onPress: () => void;
};

/** A piece: how far it is, what is being done to it, and where it is. */
export function PieceRow({ name, piece, facts, place, isOpen, onPress }: Props) {
  const total = facts.total(piece);
  const caption = dotted(stateText(facts, piece), place && placeText(place));
  return (
    <Pressable
      role="button"
      aria-expanded={isOpen}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.content}>
        <View style={styles.head}>
          <TrText style={[WT.bodyB, styles.name]}>{name}</TrText>
          <TrText style={WT.bodyB}>{`%${f0(total)}`}</TrText>
        </View>
        <ProgBar pct={total} cap={facts.cap} />
        {!!caption && <TrText style={WT.r}>{caption}</TrText>}
      </View>
      <WIcon name={isOpen ? 'chev-up' : 'chev-down'} color={W.mut} />
    </Pressable>
  );
}

function stateText({ isDone, current }: PieceFacts, piece: number): string {
  if (isDone(piece)) return wt('part.all_done');
  const s = current(piece)?.name;
  return s ? partText('part.pcs_now', 'Şu an: {s}', { s }) : '';
}

const placeText = ({ st, no }: PiecePlace) => dotted(wt(PART_LOC_CODES[st ?? ''] ?? 'part.loc_shop') || st, no);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 16, paddingVertical: 12 },
  pressed: { backgroundColor: W.press },
  content: { flex: 1, gap: 6 },
  head: { flexDirection: 'row', gap: 10 },
  name: { flex: 1 },
});
