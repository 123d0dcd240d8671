import { StyleSheet, View } from 'react-native';
import { isOff, sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Sec } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { shortHours } from '../../day/dayForm';
import { Mark } from '../Mark';
import type { TimesheetMonth, TimesheetWorkType } from '../records';
import { quantityText, unitName, withHours } from '../texts';
import { assign, hoursOf, typesOf } from '../timesheetModel';
import type { Sheet } from '../useTimesheet';
import { presentOn } from './assignment';

type Props = { sheet: Sheet; onAssign: (type: string) => void };

/** The kinds of work of the selected day, and who worked on them. */
export function Jobs({ sheet, onAssign }: Props) {
  const { month, day, settled, act, isWritable } = sheet;
  const crew = presentOn(month, day).map(worker => ({ ...worker, types: typesOf(month, worker.worker_id, day) }));
  const canAssign = isWritable(day);
  const shown = month.types.filter(
    ({ key, has }) => !isOff(has) || month.work[day]?.[key] || crew.some(({ types }) => key in types),
  );

  async function remove(worker: string, type: string) {
    const people = { [worker]: assign(await settled([day]), worker, day, type, false) };
    return act('assign', { date: day, people });
  }

  return shown.map(type => {
    const { key, name, color } = type;
    const own = crew.filter(({ types }) => key in types);
    return (
      <Sec key={key} style={styles.card}>
        <View style={styles.row}>
          <View style={styles.text}>
            <Mark color={color} text={name} style={WT.bodyB} />
            <TrText style={WT.note}>
              {wt('hg.pj_h', { h: shortHours(sum(own, ({ types }) => toNumber(types[key]))) })} ·{' '}
              {doneText(month, day, type)}
            </TrText>
          </View>
          {canAssign && <Button title={wt('hg.pj_add_p')} onPress={() => onAssign(key)} />}
        </View>
        {own.map(({ worker_id, name: person, types }) => {
          const isSplit = Object.keys(types).length > 1;
          return (
            <View key={worker_id} style={styles.row}>
              <TrText style={[WT.text, styles.text]}>
                {person} · {withHours(toNumber(types[key]))}
                {isSplit && ` / ${shortHours(hoursOf(month, worker_id, day))}`}
              </TrText>
              {canAssign && (
                <Button
                  kind="ghost"
                  icon="x"
                  a11y={wt('hg.pj_rm', { n: person })}
                  onPress={() => remove(worker_id, key)}
                />
              )}
            </View>
          );
        })}
      </Sec>
    );
  });
}

/** What the work has brought. */
function doneText({ work, dem_kg }: TimesheetMonth, day: string, { key, rework, dem, unit }: TimesheetWorkType) {
  if (rework) return wt('hg.d1_rework_h');
  if (dem) return wt(toNumber(dem_kg[day]) ? 'hg.pj_dem_q' : 'hg.pj_dem_none', { kg: quantityText(dem_kg[day], 'kg') });
  const done = work[day]?.[key];
  const own = unit || 'kg';
  return done ? wt('hg.pj_done_q', { q: quantityText(done.q, own), u: unitName(own) }) : wt('hg.pj_no_prog');
}

const styles = StyleSheet.create({
  card: { gap: 4, paddingVertical: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1 },
});
