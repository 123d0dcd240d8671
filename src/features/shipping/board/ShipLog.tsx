import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { dtt } from '@/core/dates';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Chips } from '@/kit/Chips';
import { LongRows } from '@/kit/LongRows';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { SearchBox } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { shippingHistory } from '../model/history';
import { readShippingLog } from '../records';

const KINDS = ['', 'plan', 'pack', 'send', 'recv', 'miss', 'cancel'];

const TYPING_MS = 300;

/** What happened to the plans and packages of a project, the latest first. */
export function ShipLog({ pid }: { pid: number }) {
  const [filter, setFilter] = useState({ search: '', kind: '' });
  const [asked, ask] = useState(filter);
  useEffect(() => {
    const timer = setTimeout(() => ask(filter), TYPING_MS);
    return () => clearTimeout(timer);
  }, [filter]);

  function load(from: number) {
    const { search, kind } = asked;
    const path = `/api/ship.php?a=log_list&pid=${pid}&off=${from}&q=${encodeURIComponent(search)}&t=${kind}`;
    return api(path).then(readShippingLog);
  }
  const query = useData(() => load(0), [pid, asked]);
  const loadOlder = (from: number) =>
    query.change(
      () => load(from),
      (shown, older) => ({ ...older, rows: [...shown.rows, ...older.rows] }),
    );

  return (
    <>
      <SearchBox
        placeholder={wt('p5.ship.log_ph')}
        accessibilityLabel={wt('p5.ship.log_ph')}
        value={filter.search}
        onChangeText={search => setFilter({ ...filter, search })}
      />
      <Chips
        items={KINDS.map(kind => [kind, wt(`p5.ship.lt_${kind || 'all'}`)] as const)}
        value={filter.kind}
        onChange={kind => setFilter({ ...filter, kind })}
      />
      <Gate q={query}>
        {({ rows, more }) => (
          <Panel bodyStyle={styles.body}>
            <LongRows
              rows={rows}
              gap={10}
              draw={({ text, by_name, at }, place) => (
                <View key={place} style={styles.entry}>
                  <TrText style={WT.sm}>{shippingHistory(text)}</TrText>
                  <TrText style={WT.r}>{dotted(by_name, dtt(at))}</TrText>
                </View>
              )}
            />
            {!rows.length && (
              <EmptyText>{wt(asked.search || asked.kind ? 'p5.ship.log_none' : 'p5.recv.log_empty')}</EmptyText>
            )}
            {more && <Button title={wt('p5.ship.log_more')} onPress={() => loadOlder(rows.length)} />}
          </Panel>
        )}
      </Gate>
    </>
  );
}

const styles = StyleSheet.create({ body: { gap: 12 }, entry: { paddingBottom: 10 } });
