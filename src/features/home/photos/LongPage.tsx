import { FlashList } from '@shopify/flash-list';
import type { ReactElement, ReactNode } from 'react';
import { RefreshControl, StyleSheet, View } from 'react-native';
import { FeedbackLink } from '@/shell/frame/FeedbackLink';
import { W } from '@/shell/kit/tables';
import { Screen } from '@/ui/Screen';

type Props<T> = {
  head: ReactNode;
  rows: T[];
  draw: (row: T) => ReactElement;
  /** Ends the rows. */
  foot?: ReactNode;
  refreshing: boolean;
  onRefresh: () => void;
};

/** How far beyond the window rows are drawn: the next one is there when a thumb begins to move. */
const AHEAD = 60;

/** A `Page` for any number of rows: only those on screen are drawn, and only their pictures are asked for. */
export function LongPage<T extends { is: string; key: string }>({
  head,
  rows,
  draw,
  foot,
  refreshing,
  onRefresh,
}: Props<T>) {
  return (
    <Screen pad={false} scroll={false}>
      <FlashList
        data={rows}
        keyExtractor={row => row.key}
        getItemType={row => row.is}
        renderItem={({ item }) => draw(item)}
        drawDistance={AHEAD}
        maintainVisibleContentPosition={{ disabled: true }}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
        ListHeaderComponent={<View>{head}</View>}
        ListFooterComponent={
          <>
            {foot}
            <View style={styles.feedback}>
              <FeedbackLink />
            </View>
          </>
        }
        refreshControl={
          <RefreshControl
            refreshing={refreshing}
            onRefresh={onRefresh}
            colors={[W.indT]}
            progressBackgroundColor={W.pan}
          />
        }
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 12, paddingTop: 4, paddingBottom: 32 },
  feedback: { marginTop: 28, marginHorizontal: -12 },
});
