import type { ReactNode, Ref } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { tonnesText } from '@/core/quantities';
import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
import { W, WT } from '@/kit/tables';
import { type PackListTotals, pkStatus } from '@/steel/packing';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { lastStep } from './steps';
import type { KnownList } from './waiting';

const ARRIVED = /^(teslim|geldi)$/;
const AWAY = /^(sevk|gonderildi|kaplandi)$/;

type Props = {
  ref?: Ref<View>;
  known: KnownList;
  totals: PackListTotals;
  isOpen: boolean;
  onPress: () => void;
  /** What is under the card while it is open. */
  children?: ReactNode;
};

export function ListCard({ ref, known, totals, isOpen, onPress, children }: Props) {
  const { list, status, isReceiving } = known;
  const shown = isReceiving ? lastStep(list) : status;
  const color = ARRIVED.test(shown) ? W.ok : AWAY.test(shown) ? W.red : W.mut;
  const figures = [
    [numberText(totals.n), t('kalem')],
    [tonnesText(totals.kg), t('ton')],
    [totals.maxLen ? numberText(totals.maxLen / 1000) : '—', t('en uzun m')],
  ];
  return (
    <View ref={ref} style={[styles.card, isOpen && styles.open]}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={onPress}
        style={({ pressed }) => [styles.head, pressed && styles.pressed]}
      >
        <TrText style={WT.bodyB}>{dotted(list.no || '—', list.name)}</TrText>
        <TrText style={WT.note}>
          {dotted(fmtD(list.ship_date) || t('tarih yok'), list.truck)}
          {' · '}
          <TrText style={{ fontFamily: F.sb, color }}>{pkStatus(shown)}</TrText>
        </TrText>
        <View style={styles.figures}>
          {figures.map(([value, caption]) => (
            <View key={caption} style={styles.figure}>
              <TrText style={styles.value}>{value}</TrText>
              <TrText style={styles.caption}>{caption}</TrText>
            </View>
          ))}
        </View>
      </Pressable>
      {isOpen && <View style={styles.detail}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl, backgroundColor: W.pan },
  open: { borderColor: W.acc },
  head: { gap: 3, padding: 12 },
  pressed: { backgroundColor: W.quiet },
  figures: { flexDirection: 'row', gap: 12, marginTop: 6 },
  figure: { flexGrow: 1, flexShrink: 1 },
  value: face(F.cb, 18, 22, W.ink, true),
  caption: { ...face(F.csb, 12.5, 16, W.mut), textTransform: 'uppercase' },
  detail: { paddingHorizontal: 12, paddingBottom: 12, borderTopWidth: 1, borderTopColor: W.ln2 },
});
