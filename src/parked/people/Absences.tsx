import { StyleSheet, View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { useData } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { type AbsenceList, type PersonAbsence, readAbsences } from './records';

/** When somebody was or will be away. */
export function Absences({ person, onAdd }: { person: number; onAdd: () => void }) {
  const query = useData(() => api(`/api/people.php?a=absences&person_id=${person}`).then(readAbsences), [person]);

  async function remove(shown: AbsenceList, { id }: PersonAbsence) {
    if (!(await confirm(wt('people.abs_del'), wt('people.abs_del_q'), wt('common.delete'), true))) return;
    await asSeen({
      shown,
      look: query.look,
      read: ({ absences }) => ({ absence: absences.find(each => each.id === id) }),
      wanted: { absence: undefined },
      send: () => query.change(() => api('/api/people.php?a=absence_delete', { id })),
    });
  }

  return (
    <View style={styles.lines}>
      <TrText accessibilityRole="header" style={WT.h3}>
        {wt('people.abs_t')}
      </TrText>
      <Gate q={query}>
        {list => (
          <>
            {list.absences.map(absence => {
              const { id, kind, date_from, date_to, note, created_by } = absence;
              const period = [...new Set([fmtD(date_from), fmtD(date_to)])].filter(Boolean).join(' – ');
              return (
                <View key={id} style={styles.absence}>
                  <View style={styles.text}>
                    <TrText style={WT.body}>
                      {dotted(wt(kind === 'sick' ? 'people.abs_sick' : 'people.abs_leave'), period)}
                    </TrText>
                    {!!(note || created_by) && <TrText style={WT.note}>{dotted(note, created_by)}</TrText>}
                  </View>
                  {list.can_write && (
                    <Button
                      icon="trash"
                      a11y={`${wt('people.abs_del')}: ${period}`}
                      onPress={() => remove(list, absence)}
                    />
                  )}
                </View>
              );
            })}
            {!list.absences.length && <TrText style={WT.note}>{wt('people.abs_none')}</TrText>}
            {list.can_write && <Button icon="plus" title={wt('people.abs_add')} onPress={onAdd} />}
          </>
        )}
      </Gate>
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { gap: 8 },
  absence: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1, gap: 2 },
});
