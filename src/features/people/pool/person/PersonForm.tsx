/*
 * Edits one person's details in a draft named after his id. Saving compares against a freshly
 * loaded pool and sends the record; if the server answers with namesakes, nothing counts as saved
 * and a sheet asks whether to go on. From there the same save runs again with force set. Without
 * the pool right the fields are locked and the save button is absent. Opening an account is
 * separate from the draft and acts at once.
 */
import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { FactLine } from '@/kit/Fact';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Tag } from '@/kit/Tag';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { newerNotes } from '@/shared/forms/newerNotes';
import { FootBar } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import type { Person } from '../../model/records';
import { type PersonDraft, poolCompany, poolPersonDraft } from '../../model/rules';
import { detailsOf, openAccount } from '../deeds';
import { type PoolHost, personIn } from '../host';
import type { Namesake } from '../requests';
import { companyOptions, tradeOptions } from '../texts';
import { NamesakeSheet } from './NamesakeSheet';
import { TradeSheet } from './TradeSheet';

/**
 * Shares the select with real trade codes, so no trade may have this code. The select's handler
 * catches it and opens the trade sheet, which keeps it out of the draft.
 */
const NEW_TRADE = '+';

export function PersonForm({ host, person }: { host: PoolHost; person: Person }) {
  const { data: list, can } = host;
  const { id } = person;
  // The name holds the id, so drafts of two people don't mix, and deletePerson finds this one by
  // the same name.
  const draft = useDraft(detailsOf(id), poolPersonDraft(person));
  const { values, edit } = draft;
  // Also the switch for the sheet: it shows while there is at least one namesake, and emptying the
  // list closes it.
  const [namesakes, setNamesakes] = useState<Namesake[]>([]);
  const [hasNewTrade, setNewTrade] = useState(false);
  const editable = !!can.pool;

  // Called without an argument from the foot bar and with 1 from the namesake sheet. A name of
  // nothing but spaces throws before anything is sent.
  async function save(force?: 1) {
    if (!values.full_name.trim()) throw new Error(wt('kur.err.full_name'));
    const reply = await draft.saveOver({
      look: host.look,
      // Cuts the fresh pool down to this person in the shape of the draft, so that both can be
      // compared field by field. Undefined when he is no longer in it.
      read(now) {
        const stored = personIn(now, id);
        return stored && poolPersonDraft(stored);
      },
      // The trimmed name is spread last and replaces the typed one: " Ali " is sent as "Ali". When
      // namesakes come back, undefined is returned in place of the reply, which makes the save end
      // without its message.
      async send(record) {
        const full_name = record.full_name.trim();
        const reply = await host.send('person_save', { ...record, full_name, id, force });
        if (!reply?.dup?.length) return reply;
        setNamesakes(reply.dup);
        return undefined;
      },
    });
    // Reached with no reply when namesakes were found. Clearing them before this check would close
    // the sheet that has just been opened.
    if (!reply) return;
    setNamesakes([]);
    host.tell(wt('pl.psaved'));
  }

  // Gives a text field what it needs for one key of the draft: text('phone', 'kur.ct.phone', 40)
  // reads and edits phone and stops at 40 characters. A missing value becomes an empty string,
  // which keeps the field controlled.
  const text = (name: keyof PersonDraft, label: string, maxLength: number) => ({
    label: wt(label),
    maxLength,
    editable,
    value: values[name] ?? '',
    onChangeText: (typed: string) => edit({ [name]: typed }),
  });
  // Company, trade and birth date pass a second function because their stored value is a code or a
  // raw date; it turns that into what the user reads in the field.
  const note = newerNotes(draft);
  // Passport and birth fields are drawn only when the person has sens. A trade just added is put
  // into the draft at once but still has to be saved. Opening a namesake goes through draft.leave
  // first, because host.show takes the user away from this form; its id is the namesake's and
  // hides the outer one.
  return (
    <Panel title={wt('pl.personal')} bodyStyle={{ gap: 12 }}>
      {person.abs_now && <Tag tone="bad" text={wt(person.abs_now.kind === 'sick' ? 'tm2.sick' : 'tm2.leave')} />}
      <TextField {...text('full_name', 'kur.ct.name', 160)} />
      {note('full_name')}
      <Select
        label={wt('pl.company')}
        disabled={!editable}
        value={values.company}
        options={companyOptions(list, person)}
        onChange={company => edit({ company })}
      />
      {note('company', now => now && poolCompany(list, now).short)}
      <Select
        label={wt('tm2.c_trade')}
        disabled={!editable}
        value={values.trade}
        options={[...tradeOptions(list), ...(editable ? [[NEW_TRADE, wt('pl.trade_new')] as const] : [])]}
        placeholder={person.trade_name ?? ''}
        onChange={trade => (trade === NEW_TRADE ? setNewTrade(true) : edit({ trade }))}
      />
      {note('trade', now => now && list.trades.find(({ code }) => code === now)?.name)}
      <Row>
        <TextField {...text('phone', 'kur.ct.phone', 40)} keyboardType="phone-pad" style={half} />
        <TextField
          {...text('email', 'kur.ct.email', 160)}
          keyboardType="email-address"
          autoCapitalize="none"
          style={half}
        />
      </Row>
      {note('phone')}
      {note('email')}
      {!!person.sens && (
        <>
          <TextField {...text('passport_no', 'pl.passport', 60)} />
          {note('passport_no')}
          <Row>
            <DateField
              clear
              past
              min="1900-01-01"
              style={half}
              label={wt('pl.birth_date')}
              disabled={!editable}
              value={values.birth_date ?? ''}
              onChange={birth_date => edit({ birth_date })}
            />
            <TextField {...text('birth_place', 'pl.birth_place', 120)} style={half} />
          </Row>
          {note('birth_date', now => now && fmtD(now))}
          {note('birth_place')}
          {person.apply_missing.length > 0 && <Tag tone="soon" text={wt('pl.apply_missing')} />}
        </>
      )}
      <FactLine label={wt('pl.account')} value={wt(person.user ? 'pl.account_yes' : 'pl.account_no')} />
      {!person.user && !!can.account && (
        <Button icon="user" title={wt('pl.account_open')} onPress={() => openAccount(host, person)} />
      )}
      <TextField {...text('note', 'pl.note', 2000)} multiline />
      {note('note')}
      {editable && <TrText style={WT.note}>{wt('pl.psave_h')}</TrText>}
      {editable && draft.isDirty && (
        <FootBar>
          <Button kind="pri" icon="check" title={wt('pl.psave')} onPress={() => save()} style={{ flexGrow: 1 }} />
        </FootBar>
      )}
      {hasNewTrade && <TradeSheet host={host} onAdded={trade => edit({ trade })} onClose={() => setNewTrade(false)} />}
      {namesakes.length > 0 && (
        <NamesakeSheet
          name={values.full_name}
          namesakes={namesakes}
          onOpen={id => draft.leave(() => host.show(id))}
          onSave={() => save(1)}
          onClose={() => setNamesakes([])}
        />
      )}
    </Panel>
  );
}
