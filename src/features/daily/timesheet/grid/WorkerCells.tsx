import { memo, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { sum } from '@/core/figures';
import { isSame } from '@/core/isSame';
import { W } from '@/kit/tables';
import { shortHours } from '../../day/dayForm';
import { type Cells, cellId } from '../cells';
import type { TimesheetMonth, TimesheetWorker } from '../records';
import { cellText } from '../texts';
import { valueAt } from '../timesheetModel';
import { Cell } from './Cell';

type Props = {
  worker: TimesheetWorker;
  month: TimesheetMonth;
  days: readonly string[];
  waiting: ReadonlySet<string>;
  cells: Cells;
  /** Of a day. */
  width: number;
  /** With the line below. */
  height: number;
};

/** The cells of a member of the crew. */
export const WorkerCells = memo(function WorkerCells({ worker, month, days, waiting, cells, width, height }: Props) {
  const { worker_id, name } = worker;
  const typed = useSyncExternalStore(cells.typed.watch, () => cells.typedDays(worker_id));
  const elsewhere = month.xhours[worker.person_id ?? ''] ?? {};
  return (
    <View style={styles.row}>
      {days.map(day => {
        const value = valueAt(month, worker_id, day);
        const others = elsewhere[day];
        return (
          <Cell
            key={day}
            id={cellId(worker_id, day)}
            label={`${name} ${fmtD(day)}`}
            text={cellText(value)}
            kind={value.kind}
            elsewhere={others ? shortHours(sum(others, ([, hours]) => Number(hours))) : ''}
            isTyped={typed.includes(day)}
            isWaiting={waiting.has(cellId(worker_id, day))}
            cells={cells}
            width={width}
            height={height - 1}
          />
        );
      })}
    </View>
  );
}, isSameRow);

/** The month is made anew with each change and each answer, mostly with the same records. */
function isSameRow(before: Props, now: Props) {
  const recordsOf = ({ worker, month, days, waiting, width, height }: Props) => [
    worker,
    days,
    width,
    height,
    days.map(day => waiting.has(cellId(worker.worker_id, day))),
    month.hours[worker.worker_id],
    month.absent[worker.worker_id],
    month.xhours[worker.person_id ?? ''],
  ];
  const next = recordsOf(now);
  return before.cells === now.cells && recordsOf(before).every((record, i) => isSame(record, next[i]));
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: W.ln },
});
