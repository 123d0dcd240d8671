import { useState } from 'react';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { LANGS } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { AccessFields } from './AccessFields';
import { PasswordField } from './PasswordField';
import type { UserAdminData, UserRecord } from './records';
import type { UserAdmin } from './requests';
import { UserFields } from './UserFields';
import { type NewUser, newUserForm, ownBody, poolChoices, userBody } from './userForm';

type Props = {
  admin: UserAdmin;
  first: NewUser;
  /** The account was there already, after an answer that got lost: nobody can be sure of its password. */
  onFound: (user: UserRecord) => void;
  onClose: () => void;
};

export function NewUserSheet({ admin, first, onFound, onClose }: Props) {
  const { data, look, post, tell } = admin;
  const { person } = first;
  const name = `user new ${person || ''}`;
  const draft = useDraft(name, newUserForm(first));
  const { values, isDirty, edit, save, leave } = draft;
  const [password, setPassword] = useState('');
  const createOnce = useCreateOnce<number, UserAdminData | undefined>(name, isDirty);

  async function create() {
    if (!values.role) throw new Error(wt('usr.e_role_pick'));
    if (password.length < 8) throw new Error(wt('settings.pw_short'));
    const { lang, pool } = values;
    const username = values.username.trim();
    const account = { ...userBody(values), ...ownBody(data, values) };
    const link = person ? { person_id: person } : {};
    let found: UserRecord | undefined;
    let isSent = false;
    const reply = await save(() =>
      createOnce({
        known: data.users.map(({ id }) => id),
        // Kept on the phone until the answer is there: without the password.
        body: { ...account, username: username.toLowerCase(), lang, pool },
        send() {
          isSent = true;
          return post('create', { ...account, username, password, lang, add_person: pool === 'add' ? 1 : 0, ...link });
        },
        async find(isMine) {
          const now = await look();
          // A colleague may have given the same user name to somebody else.
          found = now.users.find(
            ({ id, full_name, username }) => isMine(id, full_name) && isMine(id, username.toLowerCase()),
          );
          return found && { reply: now, amend: () => post('update', { id: found?.id, ...account }) };
        },
      }),
    );
    if (!reply) return;
    tell(wt(reply.mailed ? 'usr.added_mailed' : 'usr.added'));
    onClose();
    if (found && !isSent) onFound(found);
  }

  return (
    <Sheet
      visible
      title={wt('users.add')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: create }]}
    >
      <UserFields
        data={data}
        draft={draft}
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
      <AccessFields data={data} draft={draft} />
    </Sheet>
  );
}
