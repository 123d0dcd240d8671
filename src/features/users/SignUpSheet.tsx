import { asSeen } from '@/core/asSeen';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { AccessFields } from './AccessFields';
import { rejectSignUp } from './deeds';
import type { UserAdminData, UserRecord } from './records';
import type { UserAdmin } from './requests';
import { companyName, nameOf } from './rules';
import { UserFields } from './UserFields';
import { opensAll, ownBody, poolChoices, signUpForm, type UserForm, userBody, userForm } from './userForm';

type Props = { admin: UserAdmin; user: UserRecord; onClose: () => void };

/** All that is decided by approving; how somebody gets into the worker pool doesn't stand in his account. */
const factsOf = ({ pool, ...form }: UserForm) => ({
  ...form,
  full_name: form.full_name.trim(),
  email: form.email.trim(),
  all: opensAll(form),
  projects: opensAll(form) ? [] : form.projects,
});

/** Somebody who asks for an account gets his role and projects. */
export function SignUpSheet({ admin, user, onClose }: Props) {
  const { data, look, send, tell } = admin;
  const { id, username, company, person, signup_at } = user;
  const stored = signUpForm(data, user);
  const draft = useDraft<UserForm>(`user ${id} approve`, stored);
  const { values, edit, save, drop, leave } = draft;

  function read({ users }: UserAdminData) {
    const now = users.find(each => each.id === id);
    return now ? { status: now.status, ...factsOf(userForm(now)) } : { status: 'gone' };
  }

  const sendSeen = () =>
    asSeen({
      shown: data,
      look,
      read,
      wanted: { status: 'active', ...factsOf(values) },
      tell: () => t('Bu kaydı bu arada başkası değiştirdi veya karara bağladı.'),
      send: () =>
        send('approve', { id, ...userBody(values), ...ownBody(data, values), pool: person ? 'add' : values.pool }),
    });

  async function approve() {
    if (!values.role) throw new Error(wt('usr.e_role_pick'));
    const reply = await save(sendSeen);
    tell(wt(reply?.mailed ? 'usr.approved_mailed' : 'usr.approved'));
    onClose();
  }

  async function reject() {
    if (!(await rejectSignUp(admin, user))) return;
    drop();
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('usr.approve_t', { n: nameOf(user) })}
      sub={dotted(username, companyName(data, company))}
      onClose={() => leave(onClose)}
      actions={[
        { label: wt('usr.reject'), kind: 'ghost', onPress: reject },
        { label: wt('users.approve'), primary: true, onPress: approve },
      ]}
    >
      <TrText style={WT.text}>{wt('usr.approve_hint', { d: fmtD(signup_at) })}</TrText>
      <UserFields
        data={data}
        draft={draft}
        signIn={<TextField label={wt('users.username')} editable={false} value={username} />}
      />
      {person ? (
        <TrText style={WT.note}>{wt('usr.pool_linked')}</TrText>
      ) : (
        <Select label={wt('usr.pool')} options={poolChoices()} value={values.pool} onChange={pool => edit({ pool })} />
      )}
      <AccessFields data={data} draft={draft} stored={stored} />
    </Sheet>
  );
}
