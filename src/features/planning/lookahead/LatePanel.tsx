import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { countText, f0, percentText, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import { Panel, Sec } from '@/kit/Panel';
import { ScrollTable } from '@/kit/ScrollTable';
import { Tag } from '@/kit/Tag';
import type { DataColumn } from '@/kit/tableLines';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { hrefOf, kindText, stageText } from './itemTexts';
import { NoteField } from './NoteField';
import type { LookaheadData } from './records';
import type { LateEntry } from './view';

const MOST = 60;

type Props = { pid: number; data: LookaheadData; late: LateEntry[]; query: DataQuery<LookaheadData> };

/** What should have begun or ended already, and how to catch up. */
export function LatePanel({ pid, data, late, query }: Props) {
  const columns = useMemo(() => columnsOf(data.type_names), [data.type_names, lang()]);
  const rows = useMemo(() => late.slice(0, MOST), [late]);
  return (
    <Panel flush title={wt('la.late_title', { n: f0(late.length) })} lead={wt('la.late_hint')}>
      <ScrollTable
        columns={columns}
        rows={rows}
        keyOf={({ item: { src, kind, phase, id }, ...late }) => [late.kind, src, kind, phase, id].join(' ')}
        onRowPress={({ item }) => openHref(hrefOf(pid, item))}
      />
      <Sec last style={styles.foot}>
        {late.length > MOST && (
          <TrText style={WT.note}>{dotted(`+ ${f0(late.length - MOST)}`, wt('la.more_pdf'))}</TrText>
        )}
        <NoteField
          pid={pid}
          name="strategy"
          label={wt('la.strategy')}
          placeholder={wt('la.strategy_ph')}
          lines={3}
          data={data}
          query={query}
        />
      </Sec>
    </Panel>
  );
}

const columnsOf = (types: LookaheadData['type_names']): DataColumn<LateEntry>[] => [
  {
    key: 'item',
    title: wt('la.c_item'),
    width: 150,
    render: ({ item }) => (
      <>
        <TrText style={styles.label}>{item.label || '—'}</TrText>
        <TrText style={WT.cap}>{dotted(kindText(item, types), stageText(item))}</TrText>
      </>
    ),
  },
  {
    key: 'delay',
    title: wt('la.c_delay_l'),
    width: 96,
    num: true,
    render: ({ days }) => <TrText style={styles.days}>{countText(days)}</TrText>,
  },
  { key: 'start', title: wt('la.c_start'), width: 112, render: ({ item }) => fmtD(item.sd) },
  { key: 'end', title: wt('la.c_end'), width: 112, render: ({ item }) => fmtD(item.ed) },
  { key: 'pct', title: wt('la.c_pct'), width: 120, num: true, render: ({ item }) => percentText(toNumber(item.pct)) },
  {
    key: 'mark',
    title: '',
    width: 130,
    render: ({ kind }) => <Tag tone="late" text={wt(kind === 'finish' ? 'la.late_f' : 'la.late_s')} />,
  },
];

const styles = StyleSheet.create({
  foot: { gap: 12 },
  label: { ...WT.bodyB, textDecorationLine: 'underline' },
  days: { ...WT.bodyB, color: W.red },
});
