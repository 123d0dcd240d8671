import { memo, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { foldTr, sortNatural } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Check } from '@/kit/Check';
import { SearchBox } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { NcrUsers } from '../replies';

type User = NcrUsers['users'][number];

type Props = {
  users: readonly User[];
  /** The chosen ones, by id. */
  value: readonly number[];
  /** The same function each time spares the list a redraw with every key typed beside it. */
  onChange: (value: number[]) => void;
  /** Stays chosen: the user himself. */
  lock?: number;
};

const NOBODY = '—';

const roleOf = ({ role_name, role }: User) => role_name || role || NOBODY;

/** By role, and in each by name. */
function byRole(users: readonly User[], typed: string): [role: string, users: User[]][] {
  const wanted = foldTr(typed.trim());
  const roles = new Map<string, User[]>();
  for (const user of sortNatural(users, ({ name }) => name)) {
    const role = roleOf(user);
    if (foldTr(`${user.name} ${role}`).includes(wanted)) roles.set(role, [...(roles.get(role) ?? []), user]);
  }
  return sortNatural([...roles], ([role]) => role);
}

/** Who follows a non-conformance. */
export const FolPick = memo(function FolPick({ users, value, onChange, lock }: Props) {
  const [typed, setTyped] = useState('');
  const roles = useMemo(() => byRole(users, typed), [users, typed]);
  return (
    <View style={{ gap: 8 }}>
      <SearchBox placeholder={wt('ncr.fol_q')} value={typed} onChangeText={setTyped} />
      <ScrollView
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        aria-label={wt('ncr.fol_h')}
        style={styles.list}
        contentContainerStyle={styles.rows}
      >
        {roles.map(([role, members]) => (
          <View key={role}>
            <TrText style={[WT.h3, styles.role]}>{role}</TrText>
            {members.map(({ id, name }) => (
              <Check
                key={id}
                label={dotted(name, id === lock && wt('ncr.fol_you'))}
                value={value.includes(id)}
                disabled={id === lock}
                onChange={isOn => onChange(isOn ? [...value, id] : value.filter(other => other !== id))}
              />
            ))}
          </View>
        ))}
        {!roles.length && <TrText style={WT.r}>{NOBODY}</TrText>}
      </ScrollView>
    </View>
  );
});

const styles = StyleSheet.create({
  list: { flexGrow: 0, maxHeight: 288, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
  rows: { paddingHorizontal: 12, paddingVertical: 10 },
  role: { paddingTop: 4 },
});
