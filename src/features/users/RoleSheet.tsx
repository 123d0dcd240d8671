import { confirm } from '@/core/dialogs';
import { mergeRows } from '@/core/mergeRows';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { AlertBox } from '@/kit/notices';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { TrText } from '@/ui/TrText';
import { levelsIn, levelsText, setLevel } from './levels';
import { PermTable } from './PermTable';
import type { Role } from './records';
import type { UserAdmin } from './requests';
import { type RoleForm, roleBody, roleForm } from './roleForm';
import { isActive, nameOf, roleIn } from './rules';

type Props = {
  admin: UserAdmin;
  /** Missing for a new one. */
  role?: Role;
  onClose: () => void;
};

/** A role: its names, and what its people may read and write. */
export function RoleSheet({ admin, role: opened, onClose }: Props) {
  const { data, send, tell } = admin;
  const store = (typed: RoleForm, role?: Role) => send('role_save', roleBody(typed, role));
  const form = useRecordForm({
    name: 'role',
    host: admin,
    opened,
    rows: ({ roles }) => roles,
    idOf: ({ key }) => key,
    formOf: (role, now) => roleForm(now, role),
    textOf: ({ tr }) => tr,
    create: store,
    change: store,
    merge: { perms: mergeRows },
    onClose,
    onStored: () => tell(wt(opened ? 'usr.role_saved' : 'usr.role_added')),
  });
  const { values, record: role, edit } = form;
  const note = newerNotes(form);
  const isFixed = role?.key === 'field_worker';
  const canEdit = !!data.can.admin && !isFixed;
  const members = data.users.filter(user => isActive(user) && user.role === role?.key).map(nameOf);
  const bases = data.roles.filter(({ key, kind }) => !['admin', 'field_worker'].includes(key) && kind !== 'legacy');

  async function remove({ key, name: n }: Role) {
    if (!(await confirm(wt('users.delete'), t('“{n}” rolü silinsin mi?', { n }), wt('users.delete'), true))) return;
    await form.remove(() => send('role_delete', { key }));
    tell(wt('usr.role_deleted'));
  }

  const field = (key: 'tr' | 'de' | 'en' | 'desc', label: string, more = {}) => (
    <>
      <DraftText draft={form} name={key} label={label} editable={canEdit} {...more} />
    </>
  );

  return (
    <Sheet
      visible
      title={role ? wt('usr.role_edit_t', { n: role.name }) : wt('usr.role_new')}
      onClose={form.close}
      actions={[
        canEdit &&
          role?.kind === 'custom' &&
          !role.n && { label: wt('users.delete'), kind: 'ghost', onPress: () => remove(role) },
        canEdit && { label: wt('common.save'), primary: true, onPress: form.store },
      ]}
    >
      {field('tr', `${wt('usr.role_name')} (TR)`, { placeholder: wt('usr.role_name_ph') })}
      {!role && (
        <Select
          label={wt('usr.role_base')}
          options={bases.map(each => [each.key, each.name] as const)}
          value={values.base}
          onChange={base => edit({ base, perms: roleForm(data, roleIn(data, base)).perms })}
        />
      )}
      {field('de', 'DE')}
      {field('en', 'EN')}
      {field('desc', wt('usr.role_does'), { hint: wt('usr.role_desc_hint') })}
      <TrText style={WT.note}>
        {role
          ? [
              wt('usr.role_people_hint', { n: members.length }),
              members.length > 0 && `${wt('usr.in_role')}: ${members.join(', ')}.`,
            ]
              .filter(Boolean)
              .join(' ')
          : wt('usr.role_new_hint')}
      </TrText>
      {isFixed ? (
        <AlertBox>{wt('usr.field_fixed')}</AlertBox>
      ) : (
        <>
          {note('perms', perms => levelsText(data, perms))}
          <PermTable
            data={data}
            levels={levelsIn(values.perms)}
            disabled={!canEdit}
            onChange={(section, level) => edit({ perms: setLevel(values.perms, section, level) })}
          />
        </>
      )}
    </Sheet>
  );
}
