import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { mergeAs } from '@/core/mergeAs';
import { mergeRows } from '@/core/mergeRows';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { CompactSelect } from '@/kit/CompactSelect';
import { AlertBox } from '@/kit/notices';
import { half, Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { FootBar } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import type { SetupHost } from '../base/host';
import { PAPER_LANGUAGES } from '../base/languages';
import { Contacts } from './Contacts';
import { type ProjectInfo as Info, infoFault, infoOf, infoPayload, NEW_CLIENT, selectCustomer } from './rules';

const KINDS = ['celik', 'boru', 'tank', 'bakim', 'diger'];

/** A project's data: numbers, client, address, and who has to do with it at the client's. */
export function ProjectInfo({ pid, data: setup, look, send }: SetupHost) {
  const stored = infoOf(setup);
  const { values, newer, edit, drop, saveOver } = useDraft<Info>(`project info ${pid}`, stored, {
    question: { title: wt('kur.leave') },
  });
  const [fault, setFault] = useState('');
  const { perm, customers, project } = setup;
  const mayEdit = perm.setup === 'w';
  const mayChoose = mayEdit && perm.cust;

  function change(changed: Partial<Info>) {
    setFault('');
    edit(changed);
  }

  /** A new client has his name once he is stored. */
  const clientName = (name: string) => foldTr(name === NEW_CLIENT ? values.client_new.trim() : name);

  async function save() {
    const found = infoFault(values);
    if (found) return setFault(typeof found === 'string' ? found : wt(...found));
    await saveOver({
      look,
      read: infoOf,
      merge: { contacts: mergeRows, client: mergeAs(clientName) },
      send: (info, changes, now) => send('info_save', infoPayload(info, changes, now.customers)),
    });
  }

  const field = (name: 'number' | 'number_de' | 'name' | 'location', maxLength: number, hint?: string) => (
    <View style={name.startsWith('number') && half}>
      <TextField
        label={wt(`kur.f.${name === 'location' ? 'address' : name}`)}
        hint={hint}
        maxLength={maxLength}
        editable={mayEdit}
        value={values[name]}
        onChangeText={text => change({ [name]: text })}
      />
      <NewerNote text={newer[name]} onDrop={() => drop([name])} />
    </View>
  );

  const clients = [...new Set([values.client, ...customers.map(({ name }) => name)])].filter(
    name => name && name !== NEW_CLIENT,
  );
  const missing = [
    !values.number.trim() && wt('kur.f.number'),
    !clientName(values.client) && wt('kur.f.client'),
    !values.location.trim() && wt('kur.f.address'),
  ].filter(Boolean);
  return (
    <View style={styles.form}>
      <View style={styles.field}>
        <Row>
          {field('number', 50)}
          {field('number_de', 50)}
        </Row>
        <TrText style={WT.cap}>{wt('kur.f.number_h')}</TrText>
      </View>
      {field('name', 200)}
      <CompactSelect
        label={wt('kur.f.client')}
        value={values.client}
        disabled={!mayChoose}
        options={[
          ['', wt('kur.f.client_pick')],
          ...clients.map(name => [name, name] as const),
          [NEW_CLIENT, wt('kur.f.client_new')],
        ]}
        onChange={client => change(selectCustomer(values, client, customers, stored))}
      />
      <NewerNote text={newer.client} onDrop={() => drop(['client', 'client_new'])} />
      {values.client === NEW_CLIENT && (
        <TextField
          label={wt('kur.f.client_new_name')}
          hint={wt('kur.f.client_new_h')}
          maxLength={200}
          editable={mayChoose}
          value={values.client_new}
          onChangeText={client_new => change({ client_new })}
        />
      )}
      {field('location', 200, wt('kur.f.address_h'))}
      <CompactSelect
        label={wt('kur.f.tur')}
        value={values.tur}
        disabled={!mayEdit}
        options={KINDS.filter(kind => ['celik', 'diger', project.tur].includes(kind)).map(kind => [
          kind,
          wt(`kur.tur.${kind}`),
        ])}
        onChange={tur => change({ tur })}
      />
      <NewerNote text={newer.tur && wt(`kur.tur.${newer.tur}`)} onDrop={() => drop(['tur'])} />
      <View style={styles.field}>
        <CompactSelect
          label={wt('kur.f.doc_lang')}
          value={values.doc_lang}
          disabled={!mayEdit}
          options={PAPER_LANGUAGES}
          onChange={doc_lang => change({ doc_lang })}
        />
        <TrText style={WT.cap}>{wt('kur.f.doc_lang_h')}</TrText>
        <NewerNote
          text={PAPER_LANGUAGES.find(([code]) => code === newer.doc_lang)?.[1]}
          onDrop={() => drop(['doc_lang'])}
        />
      </View>
      <Contacts info={values} setup={setup} onChange={contacts => change({ contacts })} />
      <NewerNote
        text={newer.contacts?.map(({ name, title, email, phone }) => dotted(name, title, email, phone)).join('\n')}
        onDrop={() => drop(['contacts'])}
      />
      {!!fault && <AlertBox>{fault}</AlertBox>}
      {mayEdit && setup.remaining.includes('info') && missing.length > 0 && (
        <AlertBox title={`${wt('kur.missing')}:`}>{missing.join(', ')}</AlertBox>
      )}
      {mayEdit && (
        <FootBar>
          <Button kind="pri" icon="check" title={wt('kur.save')} onPress={save} style={{ flexGrow: 1 }} />
        </FootBar>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ form: { gap: 14 }, field: { gap: 4 } });
