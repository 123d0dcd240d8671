import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Chips } from '@/kit/Chips';
import { History } from '@/kit/History';
import { Panel } from '@/kit/Panel';
import { SearchBox } from '@/kit/TextField';
import { Gate } from '@/ui/Gate';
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
            <History
              lines={rows.map(({ text, by_name, at }) => ({ what: shippingHistory(text), who: by_name, when: at }))}
              empty={wt(asked.search || asked.kind ? 'p5.ship.log_none' : 'p5.recv.log_empty')}
              first={rows.length}
            />
            {more && <Button title={wt('p5.ship.log_more')} onPress={() => loadOlder(rows.length)} />}
          </Panel>
        )}
      </Gate>
    </>
  );
}

const styles = StyleSheet.create({ body: { gap: 12 } });
