import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LARGE_LETTERS } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { W } from './tables';

/** A big figure: its value, its unit, and whether it is bad (red) or muted (smaller and grey). */
export type KpiValue = readonly [value: string | number, unit?: string | null, bad?: boolean, muted?: boolean];

export type KpiTile = {
  label: string;
  main?: readonly KpiValue[] | null;
  /** The first figure is bad. */
  bad?: boolean;
  /** The first figure is good, or soon won't be; `bad` outdoes both. */
  tone?: 'good' | 'soon';
  /** A small chart under the figures. */
  chart?: ReactNode;
  subs?: readonly { t?: string | null; bad?: boolean; good?: boolean }[] | null;
  onPress?: () => void;
};

type Props = { items: readonly (KpiTile | null | undefined | false)[]; style?: StyleProp<ViewStyle> };

export function KpiGrid({ items, style }: Props) {
  return <View style={[styles.grid, style]}>{items.map((tile, i) => tile && <Tile key={i} tile={tile} />)}</View>;
}

function Tile({ tile }: { tile: KpiTile }) {
  const { label, main, bad, tone, chart, subs, onPress } = tile;
  const content = (
    <>
      {/* "Gesamtfortschritt" fits into half of a small phone. */}
      <TrText maxFontSizeMultiplier={LARGE_LETTERS} style={styles.label}>
        {label}
      </TrText>
      {!!main?.length && (
        <View style={styles.figures}>
          {main.map(([value, unit, isBad, isMuted], i) => (
            <View key={i} style={styles.figure}>
              <TrText
                style={[
                  styles.value,
                  isMuted && styles.muted,
                  i === 0 && tone && styles[tone],
                  (isBad || (bad && i === 0)) && styles.bad,
                ]}
              >
                {value}
              </TrText>
              {!!unit && <TrText style={styles.unit}>{unit}</TrText>}
            </View>
          ))}
        </View>
      )}
      {chart}
      {subs?.map(
        ({ t: text, bad: isBad, good }, i) =>
          !!text && (
            <TrText key={i} style={[styles.sub, good && styles.goodSub, isBad && styles.badSub]}>
              {text}
            </TrText>
          ),
      )}
    </>
  );
  if (!onPress) return <View style={styles.tile}>{content}</View>;
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.tile, pressed && styles.pressed]}>
      {content}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    // The ground shows between the tiles as hairlines.
    gap: 1,
    overflow: 'hidden',
    marginBottom: 16,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.ln,
  },
  tile: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 150,
    gap: 3,
    paddingHorizontal: 14,
    paddingVertical: 11,
    backgroundColor: W.pan,
  },
  pressed: { backgroundColor: W.quiet },
  label: { ...face(F.csb, 13, 17, W.mut), letterSpacing: 0.26 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', rowGap: 2 },
  figure: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', maxWidth: '100%' },
  value: { ...face(F.cb, 22, 25, W.ink, true), marginRight: 6 },
  muted: { fontFamily: F.csb, fontSize: 18, color: W.mut },
  good: { color: W.ok },
  soon: { color: W.soon },
  bad: { color: W.red },
  unit: { ...face(F.cm, 14, 18, W.mut), flexShrink: 1, marginRight: 8 },
  sub: face(F.r, 12.5, 17, W.mut, true),
  goodSub: { fontFamily: F.sb, color: W.ok },
  badSub: { fontFamily: F.sb, color: W.red },
});
