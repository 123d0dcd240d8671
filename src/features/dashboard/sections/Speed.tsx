import { StyleSheet, View } from 'react-native';
import { isSet, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { percentText } from '@/core/written';
import type { OverviewContext } from '@/features/dashboard/model';
import { Button } from '@/kit/Button';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { SegLine } from '@/kit/ProgBar';
import { ScrollTable } from '@/kit/ScrollTable';
import type { DataColumn } from '@/kit/tableLines';
import { W, WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { areaName, areaOrder } from './areas';
import { keyOfRow, type OverviewSpeedRow, poolNotes, speedCells } from './speedRows';

type Props = { context: OverviewContext; onSettings: () => void };

/** How much of each product type an hour of work brings, against plan. */
export function Speed({ context: { overview, focus }, onSettings }: Props) {
  const { speed } = overview;
  if (!overview.can.track || !speed) return null;

  const [first] = areaOrder(focus);
  const { rows } = speed;
  const ordered = [...rows.filter(({ area }) => area === first), ...rows.filter(({ area }) => area !== first)];
  const notes = poolNotes(speed);
  const controls = (
    <>
      {speed.can_edit && <Button sm icon="gear" title={wt('ov.sp.cfg')} onPress={onSettings} />}
      <MoreLink title={wt('ov.s.more')} href={speed.href} />
    </>
  );
  return (
    <Panel flush title={wt('ov.s.title')} lead={wt('ov.s.lead')} extra={controls}>
      {ordered.length ? (
        <ScrollTable variant="setup" rows={ordered} columns={columns()} keyOf={keyOfRow} />
      ) : (
        <EmptyText>{wt('ov.s.none')}</EmptyText>
      )}
      {notes ? <TrText style={[WT.note, styles.notes]}>{notes}</TrText> : <View style={styles.gap} />}
    </Panel>
  );
}

const columns = (): DataColumn<OverviewSpeedRow>[] => [
  {
    key: 'type',
    title: wt('ov.sp.c_type'),
    width: 150,
    render: row => (
      <View style={styles.type}>
        <SegLine color={W.area[row.area]} w={8} h={14} />
        <TrText style={[WT.text, styles.name]}>{dotted(areaName(row.area), row.name)}</TrText>
      </View>
    ),
  },
  { key: 'plan', title: wt('ov.sp.c_plan'), num: true, width: 110, render: row => speedCells(row).plan },
  {
    key: 'real',
    title: wt('ov.sp.c_real'),
    num: true,
    width: 110,
    render: row => {
      const { real, isSlow } = speedCells(row);
      return <TrText style={[WT.text, styles.real, isSlow && styles.slow]}>{real}</TrText>;
    },
  },
  {
    key: 'ratio',
    title: '%',
    num: true,
    width: 70,
    render: row => (
      <TrText style={[WT.text, speedCells(row).isSlow && styles.slow]}>
        {percentText(isSet(row.ratio) ? toNumber(row.ratio) * 100 : null)}
      </TrText>
    ),
  },
  { key: 'basis', title: wt('ov.sp.c_basis'), num: true, width: 190, render: row => speedCells(row).basis },
];

const styles = StyleSheet.create({
  type: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  name: { flex: 1 },
  real: { fontFamily: F.b },
  slow: { color: W.red },
  notes: { paddingHorizontal: 16, paddingVertical: 10 },
  gap: { height: 8 },
});
