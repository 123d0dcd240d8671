import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { createOnce, useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Check } from '@/kit/Check';
import { Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { asTrimmed } from '@/shared/forms/asTrimmed';
import { DateField } from '@/shared/forms/calendar/DateField';
import { newerNotes } from '@/shared/forms/newerNotes';
import type { PeopleHost, Reply } from './host';
import type { PeoplePerson } from './records';
import { nameIn, type PersonForm, personForm, personIn } from './rules';

const NEW_TRADE = '+';
const NOBODY: PeoplePerson = {
  id: 0,
  full_name: '',
  active: 1,
  birth_date: '',
  apply_missing: [],
  certs: [],
  projects: [],
};
const NO_NAMES = { name_tr: '', name_de: '' };

type Props = { host: PeopleHost; person?: PeoplePerson; onClose: () => void };

/** Somebody's details; without a person those of a new one. */
export function PersonSheet({ host, person = NOBODY, onClose }: Props) {
  const { data: list, look, send, tell, show } = host;
  const { id } = person;
  const form = `older person ${id}`;
  const draft = useDraft<PersonForm>(form, personForm(person));
  const { values, edit } = draft;
  const createPerson = useCreateOnce<number, Reply | undefined>(form, draft.isDirty);
  const trade = useDraft('older new trade', NO_NAMES);
  const [hasNewTrade, setNewTrade] = useState(false);

  async function addTrade() {
    const names = { name_tr: trade.values.name_tr.trim(), name_de: trade.values.name_de.trim() };
    if (!names.name_tr) throw new Error(wt('people.trade_new_q'));
    const reply = await trade.save(() =>
      createOnce<string, Reply | undefined>('older new trade', {
        known: list.trades.map(({ code }) => code),
        body: names,
        send: () => send('trade_add', names),
        async find(isMine) {
          const stored = (await look()).trades.find(({ code, name }) => isMine(code, name));
          return stored && { reply: { code: stored.code } };
        },
      }),
    );
    if (!reply?.code) return;
    trade.drop();
    edit({ trade: reply.code });
    setNewTrade(false);
  }

  function store(record: PersonForm) {
    const isSub = record.employer === 'sub';
    const full_name = record.full_name.trim();
    return send('save', { ...record, id, full_name, ...(!isSub && { employer_name: '', sub_of: '' }) });
  }

  const create = () =>
    createPerson({
      known: list.people.map(each => each.id),
      body: { ...values, full_name: values.full_name.trim() },
      send: () => store(values),
      async find(isMine) {
        const stored = (await look()).people.find(each => isMine(each.id, each.full_name));
        return stored && { reply: { person: stored } };
      },
    });

  async function save() {
    if (!values.full_name.trim()) throw new Error(wt('common.required'));
    const reply = id
      ? await draft.saveOver({
          look,
          read(now) {
            const stored = personIn(now, id);
            return stored && personForm(stored);
          },
          merge: { full_name: asTrimmed },
          send: store,
        })
      : await draft.save(create);
    if (!reply) return;
    onClose();
    if (!id && reply.person) show(reply.person.id);
    tell(wt('common.saved'));
  }

  const note = newerNotes(draft);
  const text = (name: Exclude<keyof PersonForm, 'active'>, label: string, maxLength: number, more = {}) => (
    <>
      <TextField
        {...{ label, maxLength, ...more }}
        value={values[name] ?? ''}
        onChangeText={typed => edit({ [name]: typed })}
      />
      {note(name)}
    </>
  );
  const employers = ['tavik_tr', 'tavik_de', 'sub'].map(code => [code, wt(`people.emp.${code}`)] as const);
  return (
    <Sheet
      visible
      title={wt(id ? 'people.edit' : 'people.add')}
      onClose={() => draft.leave(() => trade.leave(onClose))}
      actions={[
        hasNewTrade
          ? { label: wt('common.add'), primary: true, onPress: addTrade }
          : { label: wt('common.save'), primary: true, onPress: save },
      ]}
    >
      {text('full_name', `${wt('people.name')} *`, 160)}
      <Select
        label={wt('people.employer')}
        value={values.employer}
        options={employers}
        onChange={employer => edit({ employer })}
      />
      {note('employer', now => now && wt(`people.emp.${now}`))}
      {values.employer === 'sub' && (
        <>
          {text('employer_name', wt('people.sub_name'), 160)}
          <Select
            label={wt('people.sub_of')}
            hint={wt('people.sub_of_hint')}
            value={values.sub_of}
            options={[['', wt('people.sub_of_none')], ...employers.slice(0, 2)]}
            onChange={sub_of => edit({ sub_of })}
          />
          {note('sub_of', now => now && wt(`people.emp.${now}`))}
        </>
      )}
      <Select
        label={wt('people.trade')}
        value={hasNewTrade ? NEW_TRADE : values.trade}
        placeholder={values.trade}
        options={[
          ['', '—'],
          ...list.trades.map(({ code, name }) => [code, name] as const),
          ...(list.can_add_trade ? [[NEW_TRADE, wt('people.trade_new')] as const] : []),
        ]}
        onChange={code => {
          setNewTrade(code === NEW_TRADE);
          if (code !== NEW_TRADE) edit({ trade: code });
        }}
      />
      {note('trade', now => now && nameIn(list.trades, now))}
      {hasNewTrade && (
        <>
          <TextField
            label={wt('people.trade_new_q')}
            value={trade.values.name_tr}
            onChangeText={name_tr => trade.edit({ name_tr })}
          />
          <TextField
            label={wt('people.trade_new_de')}
            value={trade.values.name_de}
            onChangeText={name_de => trade.edit({ name_de })}
          />
        </>
      )}
      {text('phone', wt('people.phone'), 40, { keyboardType: 'phone-pad' })}
      {text('email', wt('people.email'), 160, { keyboardType: 'email-address', autoCapitalize: 'none' })}
      {values.birth_date !== undefined && (
        <>
          <DateField
            clear
            past
            min="1900-01-01"
            label={wt('people.birth_date')}
            value={values.birth_date}
            onChange={birth_date => edit({ birth_date })}
          />
          {note('birth_date', now => now && fmtD(now))}
          {text('birth_place', wt('people.birth_place'), 120)}
          {text('passport_no', wt('people.passport'), 60)}
        </>
      )}
      {text('note', wt('common.note'), 2000, { multiline: true })}
      <Row>
        <Check
          label={wt('people.active')}
          value={!!values.active}
          onChange={active => edit({ active: active ? 1 : 0 })}
        />
      </Row>
      {note('active', now => wt(now ? 'people.active' : 'people.inactive'))}
    </Sheet>
  );
}
