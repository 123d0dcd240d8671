import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { mergeRows } from '@/core/mergeRows';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { AlertBox } from '@/kit/notices';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { TrText } from '@/ui/TrText';
import { levelsIn, levelsText, setLevel } from './levels';
import { PermTable } from './PermTable';
import type { Role, UserAdminData } from './records';
import type { UserAdmin } from './requests';
import { roleBody, roleForm } from './roleForm';
import { isActive, nameOf, roleIn } from './rules';

type Props = {
  admin: UserAdmin;
  /** Missing for a new one. */
  role?: Role;
  onClose: () => void;
};

/** A role: its names, and what its people may read and write. */
export function RoleSheet({ admin, role, onClose }: Props) {
  const { data, look, post, tell } = admin;
  const name = `role ${role?.key ?? 'new'}`;
  const draft = useDraft(name, roleForm(data, role));
  const { values, isDirty, edit, save, saveOver, drop, leave } = draft;
  const createOnce = useCreateOnce<string, UserAdminData | undefined>(name, isDirty);
  const note = newerNotes(draft);
  const isFixed = role?.key === 'field_worker';
  const canEdit = !!data.can.admin && !isFixed;
  const members = data.users.filter(user => isActive(user) && user.role === role?.key).map(nameOf);
  const bases = data.roles.filter(({ key, kind }) => !['admin', 'field_worker'].includes(key) && kind !== 'legacy');

  const create = () =>
    createOnce({
      known: data.roles.map(({ key }) => key),
      body: values,
      send: () => post('role_save', roleBody(values)),
      async find(isMine) {
        const now = await look();
        const stored = now.roles.find(({ key, names }) => isMine(key, names[0]));
        return stored && { reply: now, amend: () => post('role_save', roleBody(values, stored)) };
      },
    });

  const update = ({ key }: Role) =>
    saveOver({
      look,
      read(now) {
        const stored = now.roles.find(each => each.key === key);
        return stored && roleForm(now, stored);
      },
      send: (latest, _, now) => post('role_save', roleBody(latest, roleIn(now, key))),
      merge: { perms: mergeRows },
    });

  async function store() {
    if (isDirty || !role) {
      if (!(await (role ? update(role) : save(create)))) return;
      tell(wt(role ? 'usr.role_saved' : 'usr.role_added'));
    }
    onClose();
  }

  async function remove({ key, name: n }: Role) {
    if (!(await confirm(wt('users.delete'), t('“{n}” rolü silinsin mi?', { n }), wt('users.delete'), true))) return;
    await decide({
      shown: data,
      look,
      find: ({ roles }) => roles.find(each => each.key === key),
      wanted: null,
      send: () => post('role_delete', { key }),
    });
    drop();
    tell(wt('usr.role_deleted'));
    onClose();
  }

  const field = (key: 'tr' | 'de' | 'en' | 'desc', label: string, more = {}) => (
    <>
      <DraftText draft={draft} name={key} label={label} editable={canEdit} {...more} />
    </>
  );

  return (
    <Sheet
      visible
      title={role ? wt('usr.role_edit_t', { n: role.name }) : wt('usr.role_new')}
      onClose={() => leave(onClose)}
      actions={[
        canEdit &&
          role?.kind === 'custom' &&
          !role.n && { label: wt('users.delete'), kind: 'ghost', onPress: () => remove(role) },
        canEdit && { label: wt('common.save'), primary: true, onPress: store },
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
