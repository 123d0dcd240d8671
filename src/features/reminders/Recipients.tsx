import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import type { Option } from '@/kit/choices';
import { PeopleField } from '@/kit/PeopleField';
import { SelectMany } from '@/kit/SelectMany';
import { WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import type { ReminderForm } from './form';
import { type Reminder, type ReminderList, readList } from './records';

type Props = {
  pid: number;
  form: ReminderForm;
  item?: Reminder;
  onChange: (change: Partial<ReminderForm>) => void;
};

/** Whom a reminder of a project goes to. Whoever has left it still shows, to be taken off. */
export function Recipients({ pid, form: { users, roles }, item, onChange }: Props) {
  const query = useData(
    async () => (pid ? api<ReminderList>(`/api/reminders.php?a=list&pid=${pid}`).then(readList) : null),
    [pid],
  );
  if (!pid) return null;
  return (
    <Gate q={query}>
      {({ members, roles: all }) => {
        const gone = roles.filter(key => !all.some(({ k }) => k === key));
        const options = [
          ...all.map(({ k, l, n }): Option => [k, `${l} (${n})`]),
          ...gone.map((key): Option => [key, wt(`role.${key}`) || key]),
        ];
        const n = members.filter(({ id, role }) => users.includes(id) || roles.includes(role ?? '')).length;
        return (
          <View style={styles.recipients}>
            {options.length ? (
              <SelectMany
                label={wt('rem.f_to_roles')}
                placeholder="—"
                value={roles}
                options={options}
                onChange={roles => onChange({ roles })}
              />
            ) : (
              <TrText style={WT.note}>{wt('rem.no_roles')}</TrText>
            )}
            <PeopleField
              label={wt('rem.f_to_people')}
              people={members.map(({ id, name, role_l }) => ({ id, name, role: role_l }))}
              value={users}
              nameOf={id => item?.rcp_names[item.rcp.indexOf(id)]}
              onChange={users => onChange({ users })}
            />
            <TrText style={WT.note}>{n ? wt('rem.who_n', { n }) : wt('rem.who_none')}</TrText>
          </View>
        );
      }}
    </Gate>
  );
}

const styles = StyleSheet.create({ recipients: { gap: 12 } });
