import { StyleSheet, View } from 'react-native';
import { addDays, fmtD, fmtDM } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { usePageSheet } from '@/kit/useSheet';
import { AbsSheet } from '@/shared/forms/team/AbsSheet';
import { useDayHost } from '../host';
import { type CrewDeeds, earlierCrew } from './crewDeeds';
import { missingOn, othersOf } from './hours';

const ABSENCE = {
  title: 'day.abs_add',
  who: 'day.abs_who',
  kind: 'day.m_kind',
  sick: 'day.abs_sick',
  leave: 'day.abs_leave',
  from: 'day.abs_from',
  to: 'day.abs_to',
  hint: 'day.abs_hint',
  need: 'day.no_team',
};

/** What fills in the whole crew at once, and absences. */
export function CrewTools({ deeds }: { deeds: CrewDeeds }) {
  const host = useDayHost();
  const { pid, record, crew, form, reload, tell } = host;
  const { date, prev_crew } = record;
  const [absence, openAbsence, closeAbsence] = usePageSheet(`absence ${pid}`);
  const n = earlierCrew(host).length;
  const day = prev_crew?.date ?? '';
  const people = [...crew, ...othersOf(record, crew)].flatMap(({ worker_id, name, person_id }) =>
    person_id ? [[worker_id, name, person_id] as const] : [],
  );
  return (
    <View style={styles.tools}>
      {n > 0 && (
        <Button
          title={day === addDays(date, -1) ? wt('day.copy_yday', { n }) : wt('day.copy_prev', { d: fmtDM(day), n })}
          onPress={deeds.copyEarlier}
        />
      )}
      {crew.some(({ worker_id }) => !(worker_id in form.work)) && (
        <Button icon="check" title={wt('day.all_present')} onPress={deeds.allPresent} />
      )}
      {form.items.length > 1 && missingOn(form).length > 0 && (
        <Button title={wt('day.assign_all')} onPress={deeds.allOnAll} />
      )}
      <Button kind="ghost" icon="plus" title={wt('day.abs_add')} onPress={() => openAbsence({})} />
      <AbsSheet
        visible={!!absence}
        onClose={closeAbsence}
        T={wt}
        L={ABSENCE}
        who={people}
        date={date}
        sub={fmtD(date)}
        pid={pid}
        onSaved={({ hours_days }) => {
          tell(toNumber(hours_days) ? wt('day.abs_saved_h', { n: toNumber(hours_days) }) : wt('common.saved'));
          reload();
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  tools: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 8 },
});
