import { StyleSheet, View } from 'react-native';
import type { Figure } from '@/core/data/reader';
import { asNumber } from '@/core/figures';
import { percentText } from '@/core/written';
import { PressRow } from '@/kit/PressRow';
import { ProgBar } from '@/kit/ProgBar';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';

type Props = {
  title: string;
  /** Null when there is nothing to do. */
  pct?: Figure;
  /** What counts as finished. */
  cap?: number;
  /** In place of the percentage. */
  value?: string;
  hint: string;
  isBad?: boolean;
  /** For a row that opens in place instead of leading elsewhere. */
  isOpen?: boolean;
  onPress: () => void;
  /** No rule above it. */
  first?: boolean;
};

/** How far something is, with the way to more about it. */
export function ProgressRow({ title, pct, cap, value, hint, isBad, isOpen, onPress, first }: Props) {
  const share = asNumber(pct);
  return (
    <PressRow isFirst={first} aria-expanded={isOpen} onPress={onPress} style={styles.row}>
      <View style={styles.content}>
        <View style={styles.head}>
          <TrText style={[WT.bodyB, styles.title]}>{title}</TrText>
          <TrText style={WT.bodyB}>{value ?? (share === null ? '—' : percentText(share))}</TrText>
        </View>
        {share !== null && <ProgBar pct={share} cap={cap} />}
        {!!hint && (
          <TrText numberOfLines={2} style={[WT.note, isBad && styles.bad]}>
            {hint}
          </TrText>
        )}
      </View>
      {isOpen !== undefined && <WIcon name={isOpen ? 'chev-up' : 'chev-down'} color={W.mut} />}
    </PressRow>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  content: { flex: 1, gap: 6 },
  head: { flexDirection: 'row', gap: 10 },
  title: { flex: 1 },
  bad: { fontFamily: F.sb, color: W.red },
});
