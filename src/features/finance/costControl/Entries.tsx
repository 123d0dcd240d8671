import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { dotted, t } from '@/core/texts';
import { money } from '@/core/written';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { FirstRows } from '@/kit/FirstRows';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { TrText } from '@/ui/TrText';
import { Dot } from './Category';
import { ErpSheet } from './ErpSheet';
import type { CostHost } from './host';
import { ItemSheet } from './ItemSheet';
import type { CostControl, CostEntry } from './records';
import { categoryColor, categoryName, entryTitle, shipmentsInTurn } from './rules';
import { ShipmentSheet } from './ShipmentSheet';

const SOURCES = ['buy', 'hours', 'ship', 'erp', 'manual'];

type Open = { sheet: 'item'; entry?: CostEntry } | { sheet: 'ship'; id?: CostEntry['id'] } | { sheet: 'erp' };

/** Every single cost, wherever it was recorded. */
export function Entries(host: CostHost) {
  const { data, look, send, tell, pid } = host;
  const [source, setSource] = useState('');
  const [opened, open, close] = usePageSheet<Open>(`costs ${pid}`);
  const { ship, ship_missing } = data.costs;
  const rows = source ? data.items.filter(({ src }) => src === source) : data.items;
  const canWrite = !!data.can.write;
  const openShipment = (id?: CostEntry['id']) => open({ sheet: 'ship', id });

  async function remove(entry: CostEntry) {
    if (!(await confirm(wt('rk.del'), `${entryTitle(entry)}: ${wt('ml.del_q')}`, wt('rk.del'), true))) return;
    await decide({
      shown: data,
      look,
      find: ({ items }: CostControl) => items.find(({ id, src }) => id === entry.id && src === entry.src),
      wanted: null,
      send: () =>
        entry.src === 'erp' ? send('erp_del', { id: Number(entry.id) }) : send('cost_item_del', { id: entry.id }),
    });
    const { id, src } = entry;
    forgetSheets<{ entry?: CostEntry }>(`costs ${pid}`, ({ entry: each }) => each?.id === id && each.src === src);
    tell(wt('rk.saved'));
  }

  const editOf = (entry: CostEntry) => {
    if (entry.src === 'manual') return () => open({ sheet: 'item', entry });
    return entry.src === 'ship' ? () => openShipment(entry.id) : undefined;
  };

  return (
    <Panel bodyStyle={styles.body}>
      <Select
        label={wt('ml.c.src')}
        options={[['', wt('ml.src.all')], ...SOURCES.map(src => [src, wt(`ml.src.${src}`)] as const)]}
        value={source}
        onChange={setSource}
      />
      {canWrite && (
        <Row>
          <Button kind="pri" icon="plus" title={wt('ml.add_item')} onPress={() => open({ sheet: 'item' })} />
          <Button title={wt('ml.add_erp')} onPress={() => open({ sheet: 'erp' })} />
          {ship.length > 0 && (
            <Button title={wt('ml.add_ship')} onPress={() => openShipment(shipmentsInTurn(ship)[0]?.id)} />
          )}
        </Row>
      )}
      {toNumber(ship_missing) > 0 && <AlertBox>{wt('ml.ship_miss', { n: toNumber(ship_missing) })}</AlertBox>}
      <View>
        <FirstRows
          key={source}
          first={60}
          rows={rows}
          draw={entry => (
            <Entry
              key={`${entry.src} ${entry.id}`}
              {...{ data, entry }}
              onEdit={canWrite ? editOf(entry) : undefined}
              onRemove={canWrite && ['manual', 'erp'].includes(entry.src) ? () => remove(entry) : undefined}
            />
          )}
        />
        {!rows.length && (
          <EmptyList
            none={wt('ml.items_none')}
            noMatch={t('Bu süzgeçle kayıt yok.')}
            done={null}
            hasAny={data.items.length > 0}
          />
        )}
      </View>
      <TrText style={WT.note}>{wt('ml.items_note')}</TrText>
      {opened?.sheet === 'item' && <ItemSheet host={host} opened={opened.entry} onClose={close} />}
      {opened?.sheet === 'erp' && <ErpSheet host={host} onClose={close} />}
      {opened?.sheet === 'ship' && <ShipmentSheet host={host} id={opened.id} onChoose={openShipment} onClose={close} />}
    </Panel>
  );
}

const TONES: Record<string, string> = { erp: 'prog', erp_old: 'mut', expected: 'soon' };

type EntryProps = { data: CostControl; entry: CostEntry; onEdit?: () => void; onRemove?: () => Promise<void> };

function Entry({ data, entry, onEdit, onRemove }: EntryProps) {
  const { kind, cat, src, v, d, supplier, note } = entry;
  const more = src === 'manual' && dotted(supplier, note);
  return (
    <View style={[styles.entry, kind === 'erp_old' && styles.old]}>
      <View style={[styles.line, styles.top]}>
        <TrText style={[WT.body, styles.title]}>{entryTitle(entry)}</TrText>
        <TrText style={WT.bodyB}>{money(v, 'whole')}</TrText>
      </View>
      {!!more && <TrText style={WT.note}>{more}</TrText>}
      <View style={styles.line}>
        <Row style={styles.facts}>
          <View style={[styles.line, styles.category]}>
            <Dot color={categoryColor(data, cat)} />
            <TrText style={[WT.note, styles.category]}>
              {dotted(fmtD(d), categoryName(data, cat), wt(`ml.src.${src}`))}
            </TrText>
          </View>
          <Tag text={wt(`ml.kind.${kind}`, { d: fmtD(d) }) || kind} tone={TONES[kind]} />
        </Row>
        {onEdit && <Button kind="ghost" icon="edit" a11y={wt('kb.edit')} onPress={onEdit} />}
        {onRemove && <Button kind="ghost" icon="trash" a11y={wt('rk.del')} onPress={onRemove} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: 12 },
  entry: { gap: 4, paddingVertical: 10, borderTopWidth: 1, borderTopColor: W.ln2 },
  old: { opacity: 0.6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  top: { alignItems: 'flex-start' },
  title: { flex: 1 },
  facts: { flex: 1, gap: 6 },
  category: { flexShrink: 1 },
});
