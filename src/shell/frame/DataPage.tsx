import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import type { TextsQuery } from '@/ui/Gate';
import { Loading } from '@/ui/Loading';
import { LoadFailed, ReloadFailed } from './LoadFailed';
import { NoAccess } from './NoAccess';
import { Page } from './Page';
import { RefusedCtx } from './PageHead';

type Props<T> = {
  /** The page's `PageHead`: it stands also while there is nothing else. */
  head: ReactNode;
  q: Pick<DataQuery<T>, 'data' | 'err' | 'status' | 'refreshing' | 'refresh'>;
  /** The server's texts of the page: the content waits for them too. */
  dict?: TextsQuery;
  /** For a page of several requests: what pull to refresh and another try load. */
  onRefresh?: () => unknown;
  footer?: ReactNode;
  feedback?: boolean;
  /** Missing where the page is another one once its data is there, such as a `LongPage`. */
  children?: (data: NonNullable<T>) => ReactNode;
};

/** A page around its data: still loading, failed with a way to try again, refused, or there. */
export function DataPage<T>({ head, q, dict, onRefresh = q.refresh, footer, feedback, children }: Props<T>) {
  const isRefused = q.status === 403;
  const data = isRefused || dict?.ready === false ? null : (q.data ?? null);
  const err = q.err || dict?.err;
  const isOld = !!err && data !== null;

  function retry() {
    if (dict?.err) dict.retry();
    if (q.err) return onRefresh();
  }

  const foot = !isRefused && (isOld || footer) && (
    <View style={styles.foot}>
      {isOld && <ReloadFailed err={err} onRetry={retry} />}
      {!!footer && <View style={styles.footer}>{footer}</View>}
    </View>
  );
  return (
    <Page refreshing={q.refreshing} onRefresh={onRefresh} footer={foot} feedback={feedback}>
      <RefusedCtx value={isRefused}>{head}</RefusedCtx>
      {isRefused ? (
        <NoAccess />
      ) : (
        <View style={styles.panels}>
          {data !== null ? children?.(data) : err ? <LoadFailed err={err} onRetry={retry} /> : <Loading />}
        </View>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  panels: { gap: 10 },
  foot: { flex: 1, gap: 8 },
  footer: { flexDirection: 'row', gap: 8 },
});
