import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { PeoplePicker } from '@/kit/PeoplePicker';
import { Sheet as BottomSheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { shortHours } from '../../day/dayForm';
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
    const list = others.map(([other, hours]) => `${nameOf(other)} ${shortHours(hours)}`).join(', ');
    const worked = wt('hg.pj_worked', { h: shortHours(hoursOf(month, worker_id, day)) });
    return dotted(worked, list && wt('hg.pj_now_in', { l: list }));
  }

  const choose = (worker: string, change: Partial<Choice>) =>
    edit({ [worker]: { ...(values[worker] as Choice), ...change } });
  const chooseOnly = (wanted: readonly string[]) =>
    edit(
      Object.fromEntries(
        Object.entries(values).map(([worker, choice]) => [worker, { ...choice, isOn: wanted.includes(worker) }]),
      ),
    );

  const people = crew.map(worker => ({
    id: worker.worker_id,
    name: worker.name,
    role: worker.trade,
    sub: subOf(worker),
  }));
  const ids = people.map(({ id }) => id);
  return (
    <BottomSheet
      visible={!isHidden}
      title={wt('hg.pj_pick_t', { t: nameOf(type), d: longDay(day) })}
      onClose={() => leave(onClose)}
      actions={crew.length ? [{ label: wt('common.save'), primary: true, onPress: store }] : []}
    >
      <TrText style={WT.note}>{wt(crew.length ? 'hg.pj_pick_s' : 'hg.pj_pick_none')}</TrText>
      {crew.length > 0 && (
        <>
          <Button title={wt('hg.pick_all')} onPress={() => chooseOnly(ids)} />
          <PeoplePicker
            inOrder
            people={people}
            value={ids.filter(id => values[id]?.isOn)}
            onChange={chooseOnly}
            more={id =>
              values[id]?.isOn && (
                <TextField
                  style={styles.hours}
                  accessibilityLabel={`${people.find(person => person.id === id)?.name} ${wt('hg.pj_hours')}`}
                  keyboardType="decimal-pad"
                  selectTextOnFocus
                  maxLength={5}
                  value={values[id].hours}
                  onChangeText={hours => choose(id, { hours })}
                />
              )
            }
          />
        </>
      )}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ hours: { width: 96, marginBottom: 8 } });
