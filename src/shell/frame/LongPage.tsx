import { FlashList } from '@shopify/flash-list';
import type { ReactElement, ReactNode } from 'react';
import { RefreshControl, StyleSheet, View } from 'react-native';
import { W } from '@/kit/tables';
import { Screen } from '@/ui/Screen';
import { FeedbackLink } from './FeedbackLink';
import { ReloadFailed } from './LoadFailed';

type Props<T> = {
  head: ReactNode;
  rows: T[];
  draw: (row: T) => ReactElement;
  /** Ends the rows. */
  foot?: ReactNode;
  /** The key of the row where the page opens; the top without one. */
  start?: string;
  /** Why the last load failed; the rows are older. */
  err?: string;
  refreshing: boolean;
  onRefresh: () => void;
};

/** How far beyond the window rows are drawn, in both directions together: the next one is there when a thumb moves. */
const AHEAD = 60;

// A row like the others: the list would take the room of a header of its own for more rows to draw ahead.
const HEAD = { is: 'head', key: 'head' };

/** A `Page` for any number of rows: only those on screen are drawn, and only their pictures are asked for. */
export function LongPage<T extends { is: string; key: string }>({
  rows,
  head,
  draw,
  foot,
  start,
  err,
  ...refresh
}: Props<T>) {
  const failure = err && (
    <View style={styles.foot}>
      <ReloadFailed err={err} onRetry={refresh.onRefresh} />
    </View>
  );
  return (
    <Screen pad={false} scroll={false} footer={failure}>
      <FlashList<T | typeof HEAD>
        data={[HEAD, ...rows]}
        keyExtractor={row => row.key}
        getItemType={row => row.is}
        renderItem={({ item }) => (item === HEAD ? <View style={styles.head}>{head}</View> : draw(item as T))}
        // With a few of those before it.
        initialScrollIndex={Math.max(0, rows.findIndex(({ key }) => key === start) - 2)}
        drawDistance={AHEAD}
        maintainVisibleContentPosition={{ disabled: true }}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
        ListFooterComponent={
          <>
            {foot}
            <View style={styles.feedback}>
              <FeedbackLink />
            </View>
          </>
        }
        refreshControl={<RefreshControl {...refresh} colors={[W.indT]} progressBackgroundColor={W.pan} />}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 12, paddingBottom: 32 },
  head: { paddingTop: 4 },
  foot: { flex: 1 },
  feedback: { marginTop: 28, marginHorizontal: -12 },
});
