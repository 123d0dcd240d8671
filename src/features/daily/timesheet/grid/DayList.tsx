import { memo, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { W, WT } from '@/kit/tables';
import { useGrow } from '@/kit/useGrow';
import { TrText } from '@/ui/TrText';
import { type Cells, cellId } from '../cells';
import { aboutText, cellText, elsewhereText, withHours } from '../texts';
import { type CellValue, totalOf, valueAt } from '../timesheetModel';
import type { Sheet } from '../useTimesheet';
import { Cell } from './Cell';
import type { Sizes } from './sizes';

/** The crew on one day. */
export const DayList = memo(function DayList({ sheet, sizes }: { sheet: Sheet; sizes: Sizes }) {
  const { month, day, waiting, cells } = sheet;
  const { team, xhours } = month;
  const count = useGrow(team.length, 30, 20);
  const workers = team.map(({ worker_id }) => worker_id);
  return (
    <View style={styles.list}>
      {team.slice(0, count).map(worker => {
        const { worker_id, person_id, name } = worker;
        const lines = [...aboutText(month, worker), elsewhereText(xhours[person_id ?? '']?.[day])];
        const value = valueAt(month, worker_id, day);
        return (
          <Person
            key={worker_id}
            name={name}
            about={lines.filter(Boolean).join('\n')}
            cells={cells}
            worker={worker_id}
            day={day}
            label={`${name} ${fmtD(day)}`}
            text={cellText(value)}
            kind={value.kind}
            isWaiting={waiting.has(cellId(worker_id, day))}
            height={sizes.row - 6}
          />
        );
      })}
      <View style={[styles.row, styles.total]}>
        <TrText style={WT.bodyB}>{`${wt('hg.pj_day_total')}: ${withHours(totalOf(month, workers, [day]))}`}</TrText>
      </View>
    </View>
  );
});

type PersonProps = {
  name: string;
  about: string;
  cells: Cells;
  worker: string;
  day: string;
  label: string;
  text: string;
  kind: CellValue['kind'];
  isWaiting: boolean;
  height: number;
};

const Person = memo(function Person({ name, about, cells, worker, day, ...cell }: PersonProps) {
  const typed = useSyncExternalStore(cells.typed.watch, () => cells.typedDays(worker));
  return (
    <View style={styles.row}>
      <View style={styles.person}>
        <TrText style={WT.bodyB}>{name}</TrText>
        {!!about && <TrText style={WT.note}>{about}</TrText>}
      </View>
      <View style={styles.box}>
        <Cell
          {...cell}
          cells={cells}
          id={cellId(worker, day)}
          isTyped={typed.includes(day)}
          elsewhere=""
          width={1.5 * cell.height}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  list: { backgroundColor: W.pan },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingHorizontal: 12,
    paddingVertical: 5,
    borderBottomWidth: 1,
    borderBottomColor: W.ln,
  },
  person: { flex: 1 },
  box: { overflow: 'hidden', borderWidth: 1, borderColor: W.fld, borderRadius: W.r.ctl },
  total: { justifyContent: 'flex-end', minHeight: 48, backgroundColor: W.quiet },
});
