import { useState } from 'react';
import { View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Check } from '@/kit/Check';
import { Fold } from '@/kit/Fold';
import { WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { TrText } from '@/ui/TrText';
import { levelsIn, levelsText, setLevel } from './levels';
import { PermTable } from './PermTable';
import type { UserAdminData } from './records';
import { roleIn } from './rules';
import type { UserDraft } from './UserFields';
import { opensAll, projectChoices, projectRows, type UserForm } from './userForm';

type Props = {
  data: UserAdminData;
  draft: UserDraft;
  /** The account as it is: a completed project that was unticked by mistake can be ticked again. */
  stored?: UserForm;
  isLocked?: boolean;
};

/** Which projects somebody may open, and where he may do more or less than his role. */
export function AccessFields({ data, draft, stored, isLocked }: Props) {
  const { values, newer, edit, drop } = draft;
  const { role, projects, own } = values;
  const [isUnfolded, unfold] = useState(own.length > 0);
  const isAdmin = role === 'admin';
  const hasAll = opensAll(values);
  const choices = projectChoices(data.projects, [...projects, ...(stored?.projects ?? [])]);
  const base = roleIn(data, role).perms;
  const has = (id: string | number) => projects.some(({ key }) => Number(key) === Number(id));

  const toggle = (id: string | number) =>
    edit({
      projects: has(id)
        ? projects.filter(({ key }) => Number(key) !== Number(id))
        : projectRows([...projects.map(({ key }) => key), id]),
    });

  return (
    <>
      <View>
        <TrText accessibilityRole="header" style={WT.bodyB}>
          {wt('usr.access')}
        </TrText>
        <TrText style={WT.note}>{wt('usr.access_hint')}</TrText>
      </View>
      <View>
        <Check
          label={wt('usr.all_projects')}
          sub={wt('usr.all_new')}
          value={hasAll}
          disabled={isLocked || isAdmin}
          onChange={all => edit({ all })}
        />
        {choices.map(({ id, number, name }) => (
          <Check
            key={id}
            label={dotted(number || `#${id}`, name)}
            value={hasAll || has(id)}
            disabled={isLocked || hasAll}
            onChange={() => toggle(id)}
          />
        ))}
        {!choices.length && <TrText style={WT.note}>{wt('usr.no_proj')}</TrText>}
      </View>
      {data.can.admin && !!role && !isAdmin && (
        <Fold
          title={wt('usr.own_title')}
          sub={wt('usr.own_hint')}
          isOpen={isUnfolded}
          onToggle={() => unfold(!isUnfolded)}
        >
          <NewerNote text={newer.own && levelsText(data, newer.own)} onDrop={() => drop(['own'])} />
          <PermTable
            data={data}
            levels={{ ...base, ...levelsIn(own) }}
            base={base}
            disabled={isLocked}
            onChange={(section, level) => edit({ own: setLevel(own, section, level, base[section]) })}
          />
        </Fold>
      )}
    </>
  );
}
