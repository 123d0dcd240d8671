import { type ReactNode, useMemo } from 'react';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { W } from '@/kit/tables';
import { FeedbackLink } from '@/shell/frame/FeedbackLink';
import { KbCtx, useKb, useKeyboardFrame } from '@/ui/keyboard';
import { Screen } from '@/ui/Screen';

type Props = {
  head: ReactNode;
  /** Stays in view as long as any of the body does. */
  bar: ReactNode;
  /** From edge to edge, like the bar. */
  body: ReactNode;
  foot: ReactNode;
  refreshing: boolean;
  onRefresh: () => void;
};

/** A `Page` with a table whose head stays in view. */
export const StickyPage = (props: Props) => (
  <Screen pad={false} scroll={false}>
    <Content {...props} />
  </Screen>
);

function Content({ head, bar, body, foot, ...refresh }: Props) {
  const { kb, scrollProps } = useKeyboardFrame();
  const { kbOpen } = useKb();
  // A new value would have every cell looked at.
  const own = useMemo(() => ({ ...kb, kbOpen }), [kbOpen]);
  return (
    <KbCtx value={own}>
      <ScrollView
        {...scrollProps}
        stickyHeaderIndices={[1, 3]}
        refreshControl={<RefreshControl {...refresh} colors={[W.indT]} progressBackgroundColor={W.pan} />}
      >
        <View style={styles.inset}>{head}</View>
        <View style={styles.bar}>{bar}</View>
        <View>{body}</View>
        {/* On a phone it pushes the bar away; in a browser the foot covers it. */}
        <View />
        <View style={[styles.inset, styles.foot]}>
          {foot}
          <FeedbackLink />
        </View>
      </ScrollView>
    </KbCtx>
  );
}

const styles = StyleSheet.create({
  inset: { gap: 12, paddingHorizontal: 12, paddingVertical: 4 },
  bar: { backgroundColor: W.pan },
  foot: { zIndex: 11, paddingTop: 12, paddingBottom: 32, backgroundColor: W.grd },
});
