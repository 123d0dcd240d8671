import { useState } from 'react';
import { wt } from '@/core/server/webDict';
import { dotted, LANGS } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { AccessFields } from './AccessFields';
import { PasswordField } from './PasswordField';
import type { UserAdminData, UserRecord } from './records';
import type { UserAdmin } from './requests';
import { UserFields } from './UserFields';
import { type NewUser, type NewUserForm, newUserForm, ownBody, poolChoices, userBody, userForm } from './userForm';

type Props = {
  admin: UserAdmin;
  first: NewUser;
  /** The account was there already, after an answer that got lost: nobody can be sure of its password. */
  onFound: (user: UserRecord) => void;
  onClose: () => void;
};

/** `found` was there already. */
type Made = UserAdminData & { found?: UserRecord };

export function NewUserSheet({ admin, first, onFound, onClose }: Props) {
  const { data, send, tell } = admin;
  const { person } = first;
  // Never in the form: the phone would keep it.
  const [password, setPassword] = useState('');

  const accountOf = (typed: NewUserForm) => ({ ...userBody(typed), ...ownBody(data, typed) });

  const form = useRecordForm({
    name: `user of ${person}`,
    isFilled: person > 0,
    host: admin,
    rows: ({ users }) => users,
    formOf: user => ({ ...newUserForm(first), ...(user && { ...userForm(user), username: user.username }) }),
    // A colleague may have given the same user name to somebody else.
    textOf: ({ full_name, username }) => dotted(full_name.trim(), username.trim().toLowerCase()),
    check({ role }) {
      if (!role) throw new Error(wt('usr.e_role_pick'));
      if (password.length < 8) throw new Error(wt('settings.pw_short'));
    },
    create: (typed): Promise<Made | undefined> =>
      send('create', {
        ...accountOf(typed),
        username: typed.username.trim(),
        password,
        lang: typed.lang,
        add_person: typed.pool === 'add' ? 1 : 0,
        ...(person && { person_id: person }),
      }),
    async change(typed, user) {
      const reply = await send('update', { id: user.id, ...accountOf(typed) });
      return reply && { ...reply, found: user };
    },
    onClose,
    onStored({ mailed, found }) {
      tell(wt(mailed ? 'usr.added_mailed' : 'usr.added'));
      if (found) onFound(found);
    },
  });
  const { values, edit } = form;

  return (
    <Sheet
      visible
      title={wt('users.add')}
      onClose={form.close}
      actions={[{ label: wt('common.save'), primary: true, onPress: form.store }]}
    >
      <UserFields
        data={data}
        draft={form}
        signIn={
          <>
            <TextField
              label={`${wt('users.username')} *`}
              maxLength={50}
              autoCapitalize="none"
              autoCorrect={false}
              value={values.username}
              onChangeText={username => edit({ username })}
            />
            <PasswordField
              label={`${wt('users.password')} *`}
              hint={wt('usr.pw_first')}
              value={password}
              onChange={setPassword}
            />
          </>
        }
      />
      <Select
        label={wt('usr.pool')}
        options={poolChoices(!!person)}
        value={values.pool}
        onChange={pool => edit({ pool })}
      />
      <Select label={wt('settings.language')} options={LANGS} value={values.lang} onChange={lang => edit({ lang })} />
      <AccessFields data={data} draft={form} />
    </Sheet>
  );
}
