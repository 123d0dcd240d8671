import type { ReactNode } from 'react';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { KbCtx, KeyboardSafe, useKeyboardFrame } from './keyboard';
import { usePlaced, WithPlaces } from './places';
import { C, S } from './theme';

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

/** The frame of a screen between the app's header and its bottom bar, which makes room for the system's own bar. */
export function Screen({ children, band, footer, scroll = true, refreshing = false, onRefresh, pad = true }: Props) {
  const { kb, onInset, scrollProps } = useKeyboardFrame();
  const content = (
    <>
      {band}
      <View style={[pad && styles.pad, !scroll && styles.fill]}>{children}</View>
    </>
  );
  return (
    <SafeAreaView edges={['left', 'right']} style={styles.screen}>
      <WithPlaces>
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
            {!kb.kbOpen && <Foot>{footer}</Foot>}
          </KeyboardSafe>
        </KbCtx>
      </WithPlaces>
    </SafeAreaView>
  );
}

/** Apart, so that a button placed there draws nothing else of the page again. */
function Foot({ children }: { children: ReactNode }) {
  const placed = usePlaced('foot');
  if (!children && !placed) return null;
  return (
    <View style={styles.footer}>
      {children}
      {placed}
    </View>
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
