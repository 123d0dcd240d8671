import { StyleSheet, View } from 'react-native';
import { num } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { Entry } from './Entry';
import type { WorkLogReply } from './records';

type Props = { log: WorkLogReply; isFiltered: boolean; onPage: (page: number) => void };

/** A page of the log, and the way to the others above and below it. */
export function Entries({ log, isFiltered, onPage }: Props) {
  const { rows, pages } = log;
  return (
    <>
      <Paging log={log} onPage={onPage} />
      {rows.map(entry => (
        <Entry key={entry.id} entry={entry} />
      ))}
      {!rows.length && (
        <Panel>
          <EmptyText>{wt(isFiltered ? 'common.empty_filter' : 'hg.wl_empty')}</EmptyText>
        </Panel>
      )}
      {pages > 1 && <Paging log={log} onPage={onPage} />}
    </>
  );
}

function Paging({ log: { total, page, pages }, onPage }: Omit<Props, 'isFiltered'>) {
  const count = wt('hg.wl_count', { n: num(total) });
  return (
    <View style={styles.paging}>
      <TrText style={WT.sm}>{dotted(count, pages > 1 && wt('hg.wl_page', { p: page, n: pages }))}</TrText>
      {pages > 1 && (
        <Row>
          <Button
            title={wt('hg.wl_prev')}
            disabled={page <= 1}
            onPress={() => onPage(page - 1)}
            style={styles.button}
          />
          <Button
            title={wt('hg.wl_next')}
            disabled={page >= pages}
            onPress={() => onPage(page + 1)}
            style={styles.button}
          />
        </Row>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ paging: { gap: 8 }, button: { flex: 1 } });
