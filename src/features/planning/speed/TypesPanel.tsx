import { StyleSheet, View } from 'react-native';
import { asNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import type { SpeedRow } from '@/features/dashboard/records';
import { Button } from '@/kit/Button';
import { EmptyText } from '@/kit/notices';
import { Panel, Sec } from '@/kit/Panel';
import { SegLine } from '@/kit/ProgBar';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SpeedRecord } from './records';
import { areaName, decimalsOf, ofTarget, unitOf } from './words';

type Props = { record: SpeedRecord; onTarget: (row: SpeedRow) => void };

/** How much of each product type an hour of work brings, with its target. */
export function TypesPanel({ record: { rows, type_names, can_write }, onTarget }: Props) {
  return (
    <Panel flush title={wt('sp.by_type')}>
      {!rows.length && <EmptyText>{wt('sp.no_data')}</EmptyText>}
      {rows.map((row, i) => (
        <Sec key={`${row.type} ${row.area}`} last={i === rows.length - 1} style={styles.row}>
          <TypeSpeed row={row} name={type_names[row.type] || row.type} onTarget={can_write ? onTarget : undefined} />
        </Sec>
      ))}
    </Panel>
  );
}

type RowProps = { row: SpeedRow; name: string; onTarget?: Props['onTarget'] };

function TypeSpeed({ row, name, onTarget }: RowProps) {
  const { area, hours } = row;
  const speed = asNumber(row.speed);
  const target = asNumber(row.target);
  const perHour = wt('sp.per_h', { u: unitOf(row) });
  const write = (value: number | null) => `${numberText(value, decimalsOf(row))} ${perHour}`;
  const isBehind = speed !== null && !!target && speed < target;
  return (
    <>
      <Row style={styles.line}>
        <TrText style={[WT.bodyB, styles.name]}>{name}</TrText>
        <TrText style={speed === null ? WT.note : [WT.bodyB, isBehind && styles.behind]}>
          {speed === null ? wt('sp.no_hours') : write(speed)}
        </TrText>
      </Row>
      <Row style={styles.line}>
        <Row style={styles.name}>
          <SegLine color={W.area[area]} w={8} h={14} />
          <TrText style={WT.note}>{dotted(areaName(area), `${wt('sp.c_h')} ${numberText(hours, 1)}`)}</TrText>
        </Row>
        {onTarget ? (
          <Button
            sm
            icon="edit"
            title={target === null ? wt('sp.set_target') : `${wt('sp.c_target')} ${write(target)}`}
            a11y={`${wt('sp.target_t')}: ${dotted(name, areaName(area))}`}
            onPress={() => onTarget(row)}
          />
        ) : (
          <TrText style={WT.note}>{`${wt('sp.c_target')} ${target === null ? '—' : write(target)}`}</TrText>
        )}
      </Row>
      {speed !== null && !!target && (
        <Row>
          <Bullet value={speed} target={target} isBehind={isBehind} />
          <TrText style={[WT.note, isBehind && styles.behind]}>{ofTarget(speed, target)}</TrText>
        </Row>
      )}
    </>
  );
}

/** A bar for the speed, and a mark where it should reach. */
function Bullet({ value, target, isBehind }: { value: number; target: number; isBehind: boolean }) {
  const place = (of: number) => `${Math.max(0, (100 * of) / (1.15 * Math.max(value, target)))}%` as const;
  return (
    <View style={styles.track}>
      <View style={[styles.bar, { width: place(value) }, isBehind && { backgroundColor: W.red }]} />
      <View style={[styles.mark, { left: place(target) }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8 },
  line: { justifyContent: 'space-between' },
  name: { flexShrink: 1 },
  behind: { color: W.red },
  track: { flex: 1, minWidth: 60, height: 8, marginVertical: 4, borderRadius: 2, backgroundColor: W.ln2 },
  bar: { height: 8, borderRadius: 2, backgroundColor: W.indT },
  mark: { position: 'absolute', top: -4, width: 2, height: 16, backgroundColor: W.ink },
});
