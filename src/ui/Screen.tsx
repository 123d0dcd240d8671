import type { ReactNode } from 'react';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { KbCtx, KeyboardSafe, useKeyboardFrame } from './keyboard';
import { C, S } from './theme';

/** Runs whenever a screen is drawn and may give something to show instead of its content. It is used like a hook. */
type ScreenGate = () => ReactNode;

let useGate: ScreenGate = () => null;

/** Installs the one gate of all screens, before the first of them is drawn. */
export function setScreenGate(gate: ScreenGate) {
  useGate = gate;
}

/** For a screen that draws its content without `Screen`: what to show instead of it, or nothing. */
export const useScreenGate = () => useGate();

type Props = {
  children?: ReactNode;
  /** Above the content, from edge to edge. */
  band?: ReactNode;
  /** The buttons at the bottom; they make room for the keyboard. */
  footer?: ReactNode;
  /** Without it the content fills the screen and scrolls by itself. */
  scroll?: boolean;
  refreshing?: boolean;
  onRefresh?: () => void;
  pad?: boolean;
};

/** The frame of a screen below the app's header. */
export function Screen({ children, band, footer, scroll = true, refreshing = false, onRefresh, pad = true }: Props) {
  const refusal = useScreenGate();
  const { kb, onInset, scrollProps } = useKeyboardFrame();
  const content = (
    <>
      {band}
      <View style={[pad && styles.pad, !scroll && styles.fill]}>{refusal || children}</View>
    </>
  );
  return (
    <SafeAreaView edges={['bottom', 'left', 'right']} style={styles.screen}>
      <KbCtx value={kb}>
        <KeyboardSafe onInset={onInset}>
          {scroll ? (
            <ScrollView
              {...scrollProps}
              style={styles.fill}
              contentContainerStyle={styles.scrolled}
              refreshControl={
                onRefresh && (
                  <RefreshControl
                    refreshing={refreshing}
                    onRefresh={onRefresh}
                    colors={[C.indT]}
                    progressBackgroundColor={C.pan}
                  />
                )
              }
            >
              {content}
            </ScrollView>
          ) : (
            <View style={styles.fill}>{content}</View>
          )}
          {footer && !refusal && !kb.kbOpen && <View style={styles.footer}>{footer}</View>}
        </KeyboardSafe>
      </KbCtx>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: C.grd },
  fill: { flex: 1 },
  scrolled: { paddingBottom: 32 },
  pad: { padding: S.lg, gap: S.md },
  footer: {
    flexDirection: 'row',
    gap: S.sm,
    paddingHorizontal: S.lg,
    paddingVertical: S.cy,
    backgroundColor: C.pan,
    borderTopWidth: 1,
    borderColor: C.ln,
  },
});
