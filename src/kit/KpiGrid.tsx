import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LARGE_LETTERS } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { SideScroll } from './SideScroll';
import { W } from './tables';
import { WIcon } from './WIcon';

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

type Props = {
  /** The one that matters most comes first. */
  items: readonly (KpiTile | null | undefined | false)[];
  /** Low, and scrolled sideways: above a list, which is what people come for. */
  line?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Two side by side. Of an odd number the first takes both places. */
export function KpiGrid({ items, line, style }: Props) {
  const tiles = items.filter(tile => !!tile);
  if (line) {
    return (
      <SideScroll ground={W.pan} style={[styles.frame, style]} contentStyle={styles.line}>
        {redFirst(tiles).map((tile, i) => (
          <Tile key={i} tile={tile} isLow />
        ))}
      </SideScroll>
    );
  }
  return (
    <View style={[styles.frame, styles.grid, style]}>
      {tiles.map((tile, i) => (
        <Tile key={i} tile={tile} isWide={i === 0 && tiles.length % 2 === 1} />
      ))}
    </View>
  );
}

const isRed = ({ bad, main, subs }: KpiTile) =>
  bad || main?.some(([, , isBad]) => isBad) || subs?.some(({ bad: isBad }) => isBad);

/** After the main figure, so that none of them waits beyond the edge. */
function redFirst([main, ...others]: KpiTile[]): KpiTile[] {
  if (!main) return [];
  return [main, ...others.filter(isRed), ...others.filter(tile => !isRed(tile))];
}

type TileProps = { tile: KpiTile; isWide?: boolean; isLow?: boolean };

function Tile({ tile, isWide, isLow }: TileProps) {
  const { label, main, bad, tone, chart, subs, onPress } = tile;
  const style = [styles.tile, isWide && styles.wide, isLow && styles.low];
  const content = (
    <>
      <View style={styles.head}>
        {/* "Gesamtfortschritt" fits into half of a small phone. */}
        <TrText maxFontSizeMultiplier={LARGE_LETTERS} style={styles.label}>
          {label}
        </TrText>
        {onPress && <WIcon name="next" size={12} color={W.mut} />}
      </View>
      <View style={isLow ? styles.beside : styles.below}>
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
      </View>
    </>
  );
  if (!onPress) return <View style={style}>{content}</View>;
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [style, pressed && styles.pressed]}>
      {content}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // Its ground shows between the tiles as hairlines.
  frame: {
    overflow: 'hidden',
    marginBottom: 16,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.ln,
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 1 },
  line: { gap: 1 },
  tile: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: '40%',
    gap: 3,
    paddingHorizontal: 14,
    paddingVertical: 11,
    backgroundColor: W.pan,
  },
  wide: { flexBasis: '100%' },
  low: { flexBasis: 'auto', flexShrink: 0, gap: 0, paddingHorizontal: 12, paddingVertical: 7 },
  pressed: { backgroundColor: W.quiet },
  below: { gap: 3 },
  beside: { flexDirection: 'row', alignItems: 'baseline', gap: 2 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  label: { ...face(F.csb, 13, 17, W.mut), flexShrink: 1, letterSpacing: 0.26 },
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
