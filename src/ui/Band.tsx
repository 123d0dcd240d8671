import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { letterScale } from './letterScale';
import { Txt } from './Txt';
import { C, DARK, S } from './theme';

type Props = { kicker?: string; title?: string; sub?: string; right?: ReactNode; children?: ReactNode };

/** The dark strip at the top of a screen. */
export const Band = ({ kicker, title, sub, right, children }: Props) => (
  <View style={styles.band}>
    <View style={styles.head}>
      <View style={styles.titles}>
        {kicker && (
          <Txt v="label" numberOfLines={1} style={styles.kicker}>
            {kicker}
          </Txt>
        )}
        {title && (
          <Txt v="h" numberOfLines={3} accessibilityRole="header" style={{ color: C.onInd }}>
            {title}
          </Txt>
        )}
        {sub && (
          <Txt v="meta" style={styles.sub}>
            {sub}
          </Txt>
        )}
      </View>
      {right}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  band: { gap: S.md, paddingHorizontal: S.lg, paddingTop: S.sm, paddingBottom: 18, backgroundColor: C.ind },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: S.md, rowGap: S.xs },
  // What stands beside goes below where letters are large.
  titles: { flexGrow: 1, flexShrink: 1, flexBasis: 200 * letterScale() },
  // The dark theme's band colour can't be read on the band.
  kicker: { color: DARK ? C.onInd2 : C.band },
  sub: { marginTop: 2, color: C.onInd2 },
});
