import { useState } from 'react';
import { confirm } from '@/core/dialogs';
import { isSame } from '@/core/isSame';
import { useLeaveScreen } from '@/core/leaving';
import { mergeRows } from '@/core/mergeRows';
import { wt } from '@/core/server/webDict';
import { refresh as refreshSession } from '@/core/session/session';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Fact } from '@/kit/Fact';
import { Fold } from '@/kit/Fold';
import { NoteBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { useFlash } from '@/kit/useFlash';
import { TrText } from '@/ui/TrText';
import { AccessFields } from './AccessFields';
import { AwayFields, awayForm } from './AwayFields';
import { removeUser, setStatus } from './deeds';
import type { UserRecord } from './records';
import type { UserAdmin } from './requests';
import { companyName, isActive, nameOf } from './rules';
import { UserFields } from './UserFields';
import { ownBody, userBody, userForm } from './userForm';

type Props = {
  admin: UserAdmin;
  user: UserRecord;
  onPassword: () => void;
  onClose: () => void;
};

/** An account in use. */
export function UserSheet({ admin, user, onPassword, onClose }: Props) {
  const { data, look, send, tell } = admin;
  const { id, away, locked } = user;
  const { write, admin: isAdmin } = data.can;
  const stored = userForm(user);
  const draft = useDraft(`user ${id}`, stored);
  const absence = useDraft(`user ${id} away`, awayForm(away));
  const [isAwayOpen, openAway] = useState(absence.isDirty);
  const [saved, tellHere] = useFlash();
  const leave = useLeaveScreen();
  const isOwn = id === data.me;
  const canChange = !!write && !locked;
  const canManage = canChange && !isOwn;
  const find = (now: typeof data) => now.users.find(each => each.id === id);

  const saveAway = () =>
    absence.saveOver({
      look,
      read(now) {
        const user = find(now);
        return user && awayForm(user.away);
      },
      send: form => send('set_away', { id, ...form }),
    });

  const saveUser = () =>
    draft.saveOver({
      look,
      read(now) {
        const user = find(now);
        return user && userForm(user);
      },
      send: (latest, changes, now) =>
        send('update', {
          id,
          ...userBody(latest),
          // Without them, what gave more than the old role goes with it.
          ...(('own' in changes || isSame(latest.own, draft.values.own)) && ownBody(now, latest)),
        }),
      merge: {
        projects: mergeRows,
        // With another role all its levels were chosen anew.
        ...(draft.values.role === stored.role && { own: mergeRows }),
      },
    });

  async function saveAwayAlone() {
    if (await saveAway()) tellHere(wt('deputy.saved'));
  }

  async function save() {
    const isChanged = absence.isDirty || draft.isDirty;
    if (absence.isDirty) await saveAway();
    if (draft.isDirty) await saveUser();
    if (isChanged) tell(wt('common.saved'));
    // The menu shows his name.
    if (isChanged && isOwn) refreshSession().catch(() => {});
    onClose();
  }

  const disable = () =>
    leave(async () => {
      await setStatus(admin, user, 'disabled');
      tell(wt('usr.disabled_ok'));
      onClose();
    });

  async function remove() {
    const question = wt('users.delete_q', { name: nameOf(user) });
    if (!(await confirm(wt('users.delete'), question, wt('users.delete'), true))) return;
    await removeUser(admin, user, 'delete');
    draft.drop();
    absence.drop();
    tell(t('Hesap silindi.'));
    onClose();
  }

  const deputies = data.users
    .filter(each => isActive(each) && each.id !== id)
    .map(each => ({ id: each.id, name: nameOf(each) }));
  return (
    <Sheet
      visible
      title={nameOf(user)}
      sub={dotted(user.username, companyName(data, user.company))}
      onClose={() => leave(onClose)}
      actions={[
        canManage && { label: wt('users.reset_pw'), onPress: () => leave(onPassword) },
        canManage && { label: wt('users.disable'), disabled: !isActive(user), onPress: disable },
        canManage && isAdmin && { label: wt('users.delete'), kind: 'ghost', onPress: remove },
        canChange && { label: wt('common.save'), primary: true, onPress: save },
      ]}
    >
      {!!locked && <NoteBox>{wt('usr.locked')}</NoteBox>}
      <UserFields
        {...{ data, draft, stored }}
        isLocked={!canChange}
        hasFixedRole={isOwn}
        signIn={<TextField label={wt('users.username')} editable={false} value={user.username} />}
      />
      {!!user.person && <TrText style={WT.note}>{wt('usr.pool_linked')}</TrText>}
      <AccessFields {...{ data, draft, stored }} isLocked={!canChange} />
      {write ? (
        <Fold
          title={wt('deputy.title')}
          sub={away?.label}
          isOpen={isAwayOpen || absence.isDirty}
          onToggle={() => openAway(!isAwayOpen)}
        >
          <AwayFields draft={absence} stored={away} people={deputies} />
          <Button title={wt('usr.away_save')} disabled={!absence.isDirty} onPress={saveAwayAlone} />
          {saved}
        </Fold>
      ) : (
        !!away?.label && <Fact label={wt('deputy.title')} value={away.label} />
      )}
    </Sheet>
  );
}
