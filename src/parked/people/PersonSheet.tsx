import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { lang } from '@/core/texts';
import { trimmed } from '@/core/trimmed';
import { useRecordForm } from '@/core/useRecordForm';
import { Check } from '@/kit/Check';
import { Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { newerNotes } from '@/shared/forms/newerNotes';
import type { PeopleHost } from './host';
import type { PeoplePerson } from './records';
import { nameIn, type PersonForm, personForm } from './rules';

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

type Props = { host: PeopleHost; person?: PeoplePerson; onClose: () => void };

/** Somebody's details; without a person those of a new one. */
export function PersonSheet({ host, person, onClose }: Props) {
  const { data: list, send, tell, show } = host;
  const [hasNewTrade, setNewTrade] = useState(false);

  function store(typed: PersonForm, stored?: PeoplePerson) {
    const isSub = typed.employer === 'sub';
    const full_name = typed.full_name.trim();
    return send('save', { ...typed, id: stored?.id ?? 0, full_name, ...(!isSub && { employer_name: '', sub_of: '' }) });
  }

  const form = useRecordForm({
    name: 'older person',
    host,
    opened: person,
    rows: ({ people }) => people,
    formOf: (stored = NOBODY) => personForm(stored),
    textOf: ({ full_name }) => full_name,
    check({ full_name }) {
      if (!full_name.trim()) throw new Error(wt('common.required'));
    },
    create: store,
    change: store,
    onClose,
    onStored(reply) {
      if (!person && reply.person) show(reply.person.id);
      tell(wt('common.saved'));
    },
  });
  const { values, edit } = form;

  const trade = useRecordForm({
    name: 'older trade',
    isInline: true,
    host,
    rows: ({ trades }) => trades,
    idOf: ({ code }) => code,
    formOf: () => ({ name_tr: '', name_de: '' }),
    // The list has it in his language.
    textOf: ({ name_tr, name_de }) => (lang() !== 'tr' && name_de) || name_tr,
    check({ name_tr }) {
      if (!name_tr.trim()) throw new Error(wt('people.trade_new_q'));
    },
    create: names => send('trade_add', trimmed(names)),
    found: ({ code, name }) => ({ text: name, reply: { code } }),
    onStored({ code }) {
      edit({ trade: code });
      setNewTrade(false);
    },
  });

  const note = newerNotes(form);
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
      title={wt(person ? 'people.edit' : 'people.add')}
      onClose={() => form.leave(() => trade.leave(onClose))}
      actions={[
        hasNewTrade
          ? { label: wt('common.add'), primary: true, onPress: trade.store }
          : { label: wt('common.save'), primary: true, onPress: form.store },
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
