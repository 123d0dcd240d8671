import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { W, WT } from '@/shell/kit/tables';
import { useGrow } from '@/shell/kit/useGrow';
import { TrText } from '@/ui/TrText';
import { cellId } from '../cells';
import { cellText, elsewhereText, withHours } from '../texts';
import { totalOf, valueAt } from '../timesheetModel';
import type { Sheet } from '../useTimesheet';
import { Cell } from './Cell';

/** The crew on one day. */
export function DayList({ month, day, cells }: Sheet) {
  const { team, xproj, xhours } = month;
  const count = useGrow(team.length, 30, 20);
  const total = totalOf(
    month,
    team.map(({ worker_id }) => worker_id),
    [day],
  );
  return (
    <View style={styles.list}>
      {team.slice(0, count).map(({ worker_id, person_id, name, trade, inactive }) => {
        const value = valueAt(month, worker_id, day);
        const projects = xproj[person_id ?? ''];
        const lines = [
          [trade, inactive && wt('hg.pj_inactive')].filter(Boolean).join(' · '),
          projects?.length && wt('hg.pj_also', { l: projects.join(', ') }),
          elsewhereText(xhours[person_id ?? '']?.[day]),
        ];
        return (
          <View key={worker_id} style={styles.row}>
            <View style={styles.person}>
              <TrText style={WT.bodyB}>{name}</TrText>
              {lines.map(
                (line, i) =>
                  !!line && (
                    <TrText key={i} style={WT.r}>
                      {line}
                    </TrText>
                  ),
              )}
            </View>
            <View style={styles.box}>
              <Cell
                cells={cells}
                id={cellId(worker_id, day)}
                label={`${name} ${fmtD(day)}`}
                text={cellText(value)}
                kind={value.kind}
                elsewhere=""
                width={74}
                height={50}
              />
            </View>
          </View>
        );
      })}
      <View style={[styles.row, styles.total]}>
        <TrText style={WT.bodyB}>{`${wt('hg.pj_day_total')}: ${withHours(total)}`}</TrText>
      </View>
    </View>
  );
}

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
