import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isNewRow } from '@/core/mergeRows';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { CompactSelect } from '@/kit/CompactSelect';
import { Fold } from '@/kit/Fold';
import { half, Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SetupRecord } from '../base/records';
import { type ContactRow, copied, emptyContact, NEW_CLIENT, type ProjectInfo, remainingContacts } from './rules';

type Props = { info: ProjectInfo; setup: SetupRecord; onChange: (contacts: ContactRow[]) => void };

/** Who has to do with the project at the client's. */
export function Contacts({ info, setup, onChange }: Props) {
  const { perm, customers } = setup;
  const { client, contacts } = info;
  const [open, setOpen] = useState('');
  const mayEdit = perm.setup === 'w';
  const mayAdd = mayEdit && perm.cust_add;
  const left = mayAdd ? remainingContacts(info, customers) : [];
  const hint = client === NEW_CLIENT ? wt('kur.ct.h_new') : client && wt('kur.ct.h', { c: client });
  const nameOf = ({ name, branch }: { name: string; branch: string }) => dotted(name, branch);

  function add() {
    const contact = emptyContact();
    onChange([...contacts, contact]);
    setOpen(contact.key);
  }

  return (
    <View style={styles.contacts}>
      <View>
        <TrText accessibilityRole="header" style={WT.h3}>
          {wt('kur.ct.title')}
        </TrText>
        {!!hint && <TrText style={WT.note}>{hint}</TrText>}
        {!contacts.length && <TrText style={WT.note}>{wt('kur.ct.none')}</TrText>}
      </View>
      {contacts.map(contact => (
        <Contact
          key={contact.key}
          contact={contact}
          mayEdit={mayEdit && (perm.cust || (isNewRow(contact) && perm.cust_add))}
          isOpen={open === contact.key}
          onToggle={() => setOpen(open === contact.key ? '' : contact.key)}
          onChange={change =>
            onChange(contacts.map(each => (each.key === contact.key ? { ...each, ...change } : each)))
          }
          onRemove={() => onChange(contacts.filter(({ key }) => key !== contact.key))}
        />
      ))}
      {left.length > 0 && (
        <CompactSelect
          inline
          label={wt('kur.ct.saved', { n: left.length })}
          value={-1}
          options={left.map((contact, i) => [i, nameOf(contact)])}
          onChange={i => onChange([...contacts, ...copied(left.slice(i, i + 1))])}
        />
      )}
      <Row>
        {mayAdd && <Button icon="plus" title={wt('kur.ct.add')} onPress={add} />}
        {left.length > 1 && (
          <Button
            title={wt('kur.ct.all', { n: left.length })}
            onPress={() => onChange([...contacts, ...copied(left)])}
          />
        )}
      </Row>
    </View>
  );
}

type ContactProps = {
  contact: ContactRow;
  mayEdit: boolean;
  isOpen: boolean;
  onToggle: () => void;
  onChange: (change: Partial<ContactRow>) => void;
  onRemove: () => void;
};

function Contact({ contact, mayEdit, isOpen, onToggle, onChange, onRemove }: ContactProps) {
  const { name, title, phone, is_signer } = contact;
  const field = (key: 'name' | 'branch' | 'title' | 'email' | 'phone', maxLength: number, isWide = false) => (
    <TextField
      label={wt(`kur.ct.${key === 'title' ? 'role' : key}`)}
      maxLength={maxLength}
      editable={mayEdit}
      keyboardType={key === 'email' ? 'email-address' : key === 'phone' ? 'phone-pad' : undefined}
      autoCapitalize={key === 'email' ? 'none' : undefined}
      value={contact[key]}
      onChangeText={text => onChange({ [key]: text })}
      style={!isWide && half}
    />
  );
  return (
    <Fold
      boxed
      title={name || '—'}
      sub={dotted(title, phone, is_signer && wt('kur.ct.signer'))}
      isOpen={isOpen}
      onToggle={onToggle}
    >
      {field('name', 160, true)}
      <Row>
        {field('branch', 120)}
        {field('title', 120)}
      </Row>
      {field('email', 190, true)}
      {field('phone', 60, true)}
      <Check
        label={wt('kur.ct.signer')}
        value={is_signer}
        disabled={!mayEdit}
        onChange={on => onChange({ is_signer: on })}
      />
      {mayEdit && <Button sm icon="trash" title={wt('kur.del')} onPress={onRemove} />}
    </Fold>
  );
}

const styles = StyleSheet.create({
  contacts: { gap: 10 },
});
