import { type ReactNode, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { foldTr, sortNatural } from '@/core/order';
import { dotted, t } from '@/core/texts';
import { TrText } from '@/ui/TrText';
import { LongRows } from './LongRows';
import { MANY, tall } from './lists';
import { PickRow } from './PickRow';
import { SearchBox } from './TextField';
import { WT } from './tables';
import { useStable } from './useStable';

export type PersonId = string | number;

export type Person<Id extends PersonId = number> = {
  id: Id;
  name: string;
  /** The heading that he stands under. */
  role?: string | null;
  /** What else tells him from others, such as his company. It is searched too. */
  sub?: string | null;
};

export type PeoplePickerProps<Id extends PersonId = number> = {
  people: readonly Person<Id>[];
  /** The chosen ones. */
  value: readonly Id[];
  onChange: (value: Id[]) => void;
  /** Another choice replaces the first. */
  one?: boolean;
  /** Who stays chosen. */
  lock?: readonly Id[];
  /** Names a chosen one who is no longer among the people. */
  nameOf?: (id: Id) => string | undefined;
  /** Roles and people stand as given, not by their names. */
  inOrder?: boolean;
  /** What stands under a person: his certificates, his hours. */
  more?: (id: Id) => ReactNode;
  /** Of the search. */
  placeholder?: string;
};

/** Without a role. */
const UNKNOWN = '—';

/** By role, and in each by name, with the text in which each is found. */
function byRole<Id extends PersonId>(people: readonly Person<Id>[], inOrder?: boolean) {
  const roles = new Map<string, (Person<Id> & { text: string })[]>();
  for (const person of inOrder ? people : sortNatural(people, ({ name }) => name)) {
    const role = person.role || UNKNOWN;
    const members = roles.get(role) ?? [];
    members.push({ ...person, text: foldTr(`${person.name} ${role} ${person.sub ?? ''}`) });
    roles.set(role, members);
  }
  return inOrder ? [...roles] : sortNatural([...roles], ([role]) => role);
}

/** One or several of up to some thousand people. It scrolls with the sheet or page that it stands in. */
export function PeoplePicker<Id extends PersonId = number>(props: PeoplePickerProps<Id>) {
  const { people, value, onChange, one, lock = [], nameOf, inOrder, more, placeholder } = props;
  const [typed, setTyped] = useState('');
  // Whoever was chosen before stands first, and stays there when he is unticked.
  const [before] = useState(value);
  const roles = useMemo(() => byRole(people, inOrder), [people, inOrder]);
  const known = useMemo(() => new Map(roles.flatMap(([, members]) => members).map(each => [each.id, each])), [roles]);
  const chosen = new Set(value);
  const first = new Set([...before, ...value.filter(id => !known.has(id))]);

  const words = foldTr(typed).split(/\s+/);
  const isFound = ({ text }: { text: string }) => words.every(word => text.includes(word));
  const top = [...first].map(id => {
    const { name, role, sub, text } = known.get(id) ?? { name: nameOf?.(id) ?? '?', sub: t('Artık listede yok') };
    return { id, name, sub: dotted(role, sub), text: text ?? foldTr(name) };
  });
  const groups = [
    [t('Önceden seçilenler'), top.filter(isFound)] as const,
    ...roles.map(([role, members]) => [role, members.filter(each => !first.has(each.id) && isFound(each))] as const),
  ].filter(([, members]) => members.length);
  const hasHeadings = groups.length > 1 || groups[0]?.[0] !== UNKNOWN;

  const press = useStable((pressed: PersonId) => {
    const id = pressed as Id;
    if (one) onChange([id]);
    else onChange(chosen.has(id) ? value.filter(other => other !== id) : [...value, id]);
  });

  return (
    <View style={people.length > MANY && tall}>
      <SearchBox placeholder={placeholder ?? t('Ara…')} value={typed} onChangeText={setTyped} />
      <LongRows
        rows={groups.flatMap(([role, members]) => [...(hasHeadings ? [role] : []), ...members])}
        draw={row =>
          typeof row === 'string' ? (
            <TrText key={`role ${row}`} accessibilityRole="header" style={[WT.h3, styles.role]}>
              {row === UNKNOWN ? t('Diğerleri') : row}
            </TrText>
          ) : (
            <View key={row.id}>
              <PickRow
                id={row.id}
                name={row.name}
                sub={row.sub}
                one={one}
                isOn={chosen.has(row.id) || (!one && lock.includes(row.id))}
                disabled={lock.includes(row.id)}
                onPress={press}
              />
              {more && <View style={styles.more}>{more(row.id)}</View>}
            </View>
          )
        }
      />
      {!groups.length && <TrText style={[WT.text, styles.role]}>{t('Bulunamadı.')}</TrText>}
    </View>
  );
}

const styles = StyleSheet.create({
  role: { paddingTop: 14, paddingBottom: 4 },
  more: { paddingLeft: 28 },
});
