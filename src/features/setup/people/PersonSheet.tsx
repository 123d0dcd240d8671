import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { CompactSelect } from '@/kit/CompactSelect';
import { PeoplePicker } from '@/kit/PeoplePicker';
import { SegTabs } from '@/kit/SegTabs';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import type { NewAccount } from '@/shared/forms/AccountSheet';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import type { SetupHost } from '../base/host';
import type { SetupResponsible } from '../base/records';
import { loadSetup } from '../base/requests';
import { type PersonReply, readCandidates, type SetupCandidates } from './records';
import { peopleFor, SETUP_ROLES } from './rules';

/** What somebody is wanted for. */
export type Post = { role: string; area: SetupResponsible['area'] };

type Props = SetupHost & {
  post: Post;
  /** He got an account by it. */
  onCreated: (account: NewAccount) => void;
  onClose: () => void;
};

/** Makes somebody responsible: a user, a worker of the pool, or somebody new. */
export function PersonSheet({ pid, data: setup, post, look, send, onCreated, onClose }: Props) {
  const { role } = post;
  const { companies, resp } = setup;
  const name = `responsible ${pid} ${role} ${post.area}`;
  const first = { tab: 'u', who: '', name: '', company: companies[0]?.code ?? 'tavik_tr', area: post.area as string };
  const { values, isDirty, edit, leave, save } = useDraft(name, first, {
    proposed: true,
    question: { title: wt('kur.leave') },
  });
  const people = useData(() => loadSetup<SetupCandidates>(pid, 'resp_people').then(readCandidates), [pid]);
  const createOnce = useCreateOnce<SetupResponsible['id'], PersonReply | undefined>(name, isDirty);
  const [isFound, setFound] = useState(false);
  const { tab, who, company, area } = values;
  const hasAreas = (SETUP_ROLES.find(({ code }) => code === role)?.areas.length ?? 1) > 1;
  const choices = people.data ? peopleFor(role, people.data, tab === 'p') : [];

  async function add() {
    const isNew = tab === 'n';
    const typed = values.name.trim();
    if (isNew && !/\S\s+\S/.test(typed)) throw new Error(wt('kur.err.full_name'));
    if (!isNew && !who) throw new Error(wt('kur.resp.pick'));
    const person = isNew ? typed : (choices.find(({ id }) => id === who)?.name ?? '');
    const body = {
      role,
      area: hasAreas ? area : post.area,
      who: isNew ? 'new' : who,
      ...(isNew && { name: typed, company }),
    };
    let wasFound = false;
    const reply = await save(() =>
      createOnce({
        known: resp.map(({ id }) => id),
        body: { ...body, name: person },
        send: () => send('resp_add', body),
        async find(isMine) {
          const now = await look();
          wasFound = now.resp.some(each => each.role === role && isMine(each.id, each.name));
          return wasFound ? { reply: now } : undefined;
        },
      }),
    );
    if (!reply) return;
    if (reply.created) onCreated(reply.created);
    // His password was in the answer that got lost.
    if (wasFound && tab !== 'u') setFound(true);
    else onClose();
  }

  if (isFound) {
    return (
      <Sheet visible title={wt('kur.resp.acc_t')} onClose={onClose}>
        <TrText style={WT.body}>
          {t('Kişi eklendi, ama yanıt kayboldu. Hesabı yeniyse ona kullanıcı yönetiminde yeni bir şifre verin.')}
        </TrText>
      </Sheet>
    );
  }
  return (
    <Sheet
      visible
      title={wt('kur.resp.dlg', { r: wt(`kur.role.${role}`) })}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('kur.resp.add_btn'), primary: true, onPress: add }]}
    >
      <SegTabs
        full
        options={[
          ['u', wt('kur.resp.tab_u')],
          ['p', wt('kur.resp.tab_p')],
          ['n', wt('kur.resp.tab_n')],
        ]}
        value={tab}
        onChange={tab => edit({ tab, who: '' })}
      />
      {hasAreas && (
        <CompactSelect
          label={wt('kur.resp.area')}
          value={area}
          options={['shop', 'site', 'both'].map(code => [code, wt(`kur.area.${code}`)])}
          onChange={area => edit({ area })}
        />
      )}
      <TrText style={WT.note}>{wt('kur.resp.acc_rule')}</TrText>
      {tab === 'n' ? (
        <>
          <TextField
            label={wt('kur.resp.new_name')}
            placeholder={wt('kur.resp.new_ph')}
            maxLength={120}
            autoCapitalize="words"
            value={values.name}
            onChangeText={name => edit({ name })}
          />
          <CompactSelect
            label={wt('kur.resp.new_co')}
            value={company}
            options={companies.map(({ code, short }) => [code, short])}
            onChange={company => edit({ company })}
          />
        </>
      ) : (
        <Gate q={people}>
          {() =>
            choices.length ? (
              <PeoplePicker
                key={tab}
                one
                inOrder
                people={choices}
                value={who ? [who] : []}
                onChange={([who = '']) => edit({ who })}
              />
            ) : (
              <TrText style={WT.body}>{wt(tab === 'p' ? 'kur.resp.empty_p' : 'kur.resp.empty_u')}</TrText>
            )
          }
        </Gate>
      )}
    </Sheet>
  );
}
