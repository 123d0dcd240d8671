import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { ask, say } from '@/core/dialogs';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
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

type Added = PersonReply & { isFound?: boolean };

/** Makes somebody responsible: a user, a worker of the pool, or somebody new. */
export function PersonSheet({ pid, data: setup, post, look, send, onCreated, onClose }: Props) {
  const { role } = post;
  const { companies } = setup;
  const people = useData(() => loadSetup<SetupCandidates>(pid, 'resp_people').then(readCandidates), [pid]);
  const form = useRecordForm({
    name: `responsible ${pid} ${role} ${post.area}`,
    host: { data: setup, look },
    rows: ({ resp }) => resp.filter(each => each.role === role),
    formOf: () => ({ who: '', name: '', company: companies[0]?.code ?? 'tavik_tr', area: post.area as string }),
    textOf: ({ who, name }): string => (who ? (choices.find(({ id }) => id === who)?.name ?? '') : name),
    check({ who, name }) {
      if (tab === 'n' && !/\S\s+\S/.test(name.trim())) throw new Error(wt('kur.err.full_name'));
      if (tab !== 'n' && !who) throw new Error(wt('kur.resp.pick'));
    },
    async create({ who, name, company, area }) {
      const typed = name.trim();
      const chosen = who || (await whoIs(typed));
      if (!chosen) return undefined;
      const person = { who: chosen, ...(chosen === 'new' && { name: typed, company }) };
      return send('resp_add', { role, area: hasAreas ? area : post.area, ...person });
    },
    found: ({ name }, now): { text: string; reply: Added } => ({ text: name, reply: { ...now, isFound: true } }),
    question: { title: wt('kur.leave') },
    onClose,
    onStored({ created, isFound }: Added, { who }) {
      if (created) onCreated(created);
      // His password was in the answer that got lost.
      if (!isFound || who.startsWith('u:')) return;
      const news = t(
        'Kişi eklendi, ama yanıt kayboldu. Hesabı yeniyse ona kullanıcı yönetiminde yeni bir şifre verin.',
      );
      return say(wt('kur.resp.acc_t'), news);
    },
  });
  const { values, edit } = form;
  const { who, company, area } = values;
  // Opened again: a name may also stand there from before somebody was chosen.
  const [tab, setTab] = useState(who ? who.slice(0, 1) : values.name ? 'n' : 'u');
  const hasAreas = (SETUP_ROLES.find(({ code }) => code === role)?.areas.length ?? 1) > 1;
  const choices = people.data ? peopleFor(role, people.data, tab === 'p') : [];

  /** Somebody of that name may have an account already: the chosen one's id, "new", or false to stay. */
  async function whoIs(name: string) {
    const known = people.data ?? (await people.look());
    const same = [false, true]
      .flatMap(isPool => peopleFor(role, known, isPool))
      .find(person => foldTr(person.name) === foldTr(name));
    if (!same) return 'new';
    return ask<string | false>({
      title: t('Bu kişi mi?'),
      msg: dotted(same.name, same.role, same.sub),
      buttons: [
        { text: t('Vazgeç'), value: false, kind: 'secondary' },
        { text: t('Başka biri'), value: 'new', kind: 'secondary' },
        { text: t('Evet, bu kişi'), value: same.id },
      ],
    });
  }

  return (
    <Sheet
      visible
      title={wt('kur.resp.dlg', { r: wt(`kur.role.${role}`) })}
      onClose={form.close}
      actions={[{ label: wt('kur.resp.add_btn'), primary: true, onPress: form.store }]}
    >
      <SegTabs
        full
        options={[
          ['u', wt('kur.resp.tab_u')],
          ['p', wt('kur.resp.tab_p')],
          ['n', wt('kur.resp.tab_n')],
        ]}
        value={tab}
        onChange={next => {
          setTab(next);
          edit({ who: '' });
        }}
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
