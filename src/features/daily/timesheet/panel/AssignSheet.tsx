import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { Sheet as BottomSheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { useGrow } from '@/kit/useGrow';
import { TrText } from '@/ui/TrText';
import { hh } from '../../day/dayForm';
import type { TimesheetWorker } from '../records';
import { longDay } from '../texts';
import { hoursOf, typesOf } from '../timesheetModel';
import type { Sheet } from '../useTimesheet';
import { assigned, type Choice, type Choices, choicesFor, presentOn } from './assignment';

type Props = {
  sheet: Sheet;
  /** The key of the kind of work. */
  type: string;
  /** While another question is open. */
  isHidden: boolean;
  onClose: () => void;
};

/** Who worked on a kind of work on the selected day, and how long. */
export function AssignSheet({ sheet, type, isHidden, onClose }: Props) {
  const { pid, month, day, settled, act } = sheet;
  const key = `assign ${pid} ${month.area} ${month.site} ${day} ${type}`;
  const { values, edit, save, isDirty, leave } = useDraft<Choices>(key, choicesFor(month, day, type));
  const crew = presentOn(month, day);
  const count = useGrow(crew.length, 12, 6);
  const nameOf = (wanted: string) => month.types.find(each => each.key === wanted)?.name ?? wanted;

  async function store() {
    // Only those who were changed: the others may have been assigned anew by someone else.
    async function send(changed: Partial<Choices>) {
      const people = assigned(await settled([day]), day, type, changed as Choices);
      return act('assign', { date: day, people });
    }
    if (isDirty) await save(send);
    onClose();
  }

  function subOf({ worker_id }: TimesheetWorker): string {
    const others = Object.entries(typesOf(month, worker_id, day)).filter(([other]) => other !== type);
    const list = others.map(([other, hours]) => `${nameOf(other)} ${hh(hours)}`).join(', ');
    const worked = wt('hg.pj_worked', { h: hh(hoursOf(month, worker_id, day)) });
    return [worked, list && wt('hg.pj_now_in', { l: list })].filter(Boolean).join(' · ');
  }

  const choose = (worker: string, change: Partial<Choice>) =>
    edit({ [worker]: { ...(values[worker] as Choice), ...change } });

  return (
    <BottomSheet
      visible={!isHidden}
      title={wt('hg.pj_pick_t', { t: nameOf(type), d: longDay(day) })}
      onClose={() => leave(onClose)}
      actions={crew.length ? [{ label: wt('common.save'), primary: true, onPress: store }] : []}
    >
      <TrText style={WT.r}>{wt(crew.length ? 'hg.pj_pick_s' : 'hg.pj_pick_none')}</TrText>
      {crew.length > 0 && (
        <Button
          title={wt('hg.pick_all')}
          onPress={() =>
            edit(
              Object.fromEntries(Object.entries(values).map(([worker, choice]) => [worker, { ...choice, isOn: true }])),
            )
          }
        />
      )}
      {crew.slice(0, count).map(worker => {
        const { worker_id, name } = worker;
        const { isOn, hours } = values[worker_id] as Choice;
        return (
          <View key={worker_id} style={styles.row}>
            <View style={styles.person}>
              <Check label={name} sub={subOf(worker)} value={isOn} onChange={on => choose(worker_id, { isOn: on })} />
            </View>
            <TextField
              style={styles.hours}
              accessibilityLabel={`${name} ${wt('hg.pj_hours')}`}
              keyboardType="decimal-pad"
              selectTextOnFocus
              maxLength={5}
              value={hours}
              editable={isOn}
              onChangeText={text => choose(worker_id, { hours: text })}
            />
          </View>
        );
      })}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  person: { flex: 1 },
  hours: { width: 76 },
});
