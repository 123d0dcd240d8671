import { StyleSheet, View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { type useWebDict, wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { Button } from '@/shell/kit/Button';
import { AlertBox } from '@/shell/kit/notices';
import { Panel } from '@/shell/kit/Panel';
import { W } from '@/shell/kit/tables';
import { LinkLine } from './LinkLine';
import { ReportButton } from './ReportButton';
import type { ProjectOverview } from './records';

type Props = {
  pid: number;
  dict: ReturnType<typeof useWebDict>;
  overview: DataQuery<ProjectOverview>;
  /** Why there is nothing to show. */
  err: string;
  onRetry: () => unknown;
};

/** In place of the dashboard until its data and texts are there. */
export function Waiting({ pid, dict, overview, err, onRetry }: Props) {
  // Without texts the button would have no name.
  const report = !dict.err && <ReportButton pid={pid} disabled={!overview.data} />;
  const head = <PageHead title={wt('ov.title')} right={report} />;

  if (dict.ready && err) {
    return (
      <Page refreshing={overview.refreshing} onRefresh={onRetry}>
        {head}
        <Panel bodyStyle={styles.column}>
          <AlertBox title={wt('ov.err')}>{err}</AlertBox>
          <Button title={wt('ov.retry')} onPress={onRetry} />
        </Panel>
      </Page>
    );
  }
  return (
    <Page>
      {head}
      {dict.err ? (
        <LinkLine frame={AlertBox} text={dict.err} link={t('Tekrar dene')} onPress={dict.retry} />
      ) : (
        <View aria-busy style={styles.column}>
          <View style={[styles.shadow, styles.tiles]} />
          <Panel bodyStyle={styles.column}>
            {BARS.map(width => (
              <View key={width} style={[styles.shadow, { width }]} />
            ))}
          </Panel>
        </View>
      )}
    </Page>
  );
}

const BARS = ['70%', '55%', '62%'] as const;

const styles = StyleSheet.create({
  column: { gap: 12 },
  shadow: { height: 12, borderRadius: W.r.tag, backgroundColor: W.ln2 },
  tiles: { height: 172, borderRadius: W.r.ctl },
});
