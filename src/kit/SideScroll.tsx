import { type ReactNode, type Ref, useContext, useRef, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SheetCtx } from '@/ui/keyboard';
import { W } from './tables';
import { WIcon } from './WIcon';

type Props = {
  children?: ReactNode;
  ref?: Ref<ScrollView>;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /** What it stands on, unless that is the page or a sheet: a part that goes on fades into that colour. */
  ground?: string;
  /** From its top, where an arrow in the middle would be far away. */
  arrowTop?: number;
};

/** What is too wide scrolls sideways, and each edge beyond which there is more says so. */
export function SideScroll({ children, ref, style, contentStyle, ground, arrowTop }: Props) {
  const isInSheet = useContext(SheetCtx);
  const color = ground ?? (isInSheet ? W.pan : W.grd);
  const size = useRef({ at: 0, window: 0, content: 0 });
  const [hidden, setHidden] = useState('');

  function look(change: Partial<typeof size.current>) {
    const { at, window, content } = Object.assign(size.current, change);
    const edges = [at > SOME && 'left', at + window < content - SOME && 'right'];
    setHidden(window ? edges.filter(Boolean).join(' ') : '');
  }

  const edge = (side: 'left' | 'right') =>
    hidden.includes(side) && (
      <View style={[styles.edge, styles[side]]}>
        {FADE.map(opacity => (
          <View key={opacity} style={[styles.fade, { backgroundColor: color, opacity }]} />
        ))}
        <View style={[styles.sign, { backgroundColor: color }, arrowTop !== undefined && styles.high]}>
          <WIcon name={side === 'left' ? 'prev' : 'next'} size={14} style={{ marginTop: arrowTop }} />
        </View>
      </View>
    );
  return (
    <View style={style}>
      <ScrollView
        ref={ref}
        horizontal
        // Else a tap on what was searched for would only put the keyboard away.
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={50}
        onLayout={({ nativeEvent: { layout } }) => look({ window: layout.width })}
        onContentSizeChange={content => look({ content })}
        onScroll={({ nativeEvent: { contentOffset } }) => look({ at: contentOffset.x })}
        contentContainerStyle={[styles.content, contentStyle]}
      >
        {children}
      </ScrollView>
      {edge('left')}
      {edge('right')}
    </View>
  );
}

/** Less than that is the rounding of a width. */
const SOME = 4;

const FADE = [0.3, 0.6, 0.85];

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  edge: { position: 'absolute', top: 0, bottom: 0, pointerEvents: 'none' },
  left: { left: 0, flexDirection: 'row-reverse' },
  right: { right: 0, flexDirection: 'row' },
  fade: { width: 5 },
  sign: { width: 15, alignItems: 'center', justifyContent: 'center' },
  high: { justifyContent: 'flex-start' },
});
