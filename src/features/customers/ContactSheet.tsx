import type { ComponentProps } from 'react';
import { View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { useRecordForm } from '@/core/useRecordForm';
import { Check } from '@/kit/Check';
import { Sheet } from '@/kit/Sheet';
import type { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { TrText } from '@/ui/TrText';
import { type ContactForm, contactBody, contactForm } from './forms';
import type { Contact, Customer } from './records';
import { post } from './useRegister';

type Input = Omit<ComponentProps<typeof TextField>, 'placeholder'> & { placeholder?: () => string };

const FIELDS: [name: Exclude<keyof ContactForm, 'is_signer'>, input: Input][] = [
  ['name', { maxLength: 160, autoCapitalize: 'words', placeholder: () => wt('cu.ph_name') }],
  ['title', { maxLength: 120, placeholder: () => wt('cu.ph_title') }],
  [
    'email',
    {
      maxLength: 190,
      keyboardType: 'email-address',
      autoCapitalize: 'none',
      autoCorrect: false,
      placeholder: () => 'name@firma.de',
    },
  ],
  ['phone', { maxLength: 60, keyboardType: 'phone-pad', placeholder: () => '+49 …' }],
  ['branch', { maxLength: 120, placeholder: () => wt('cu.ph_branch') }],
];

type Props = {
  /** Missing for a new one. */
  opened?: Contact;
  customer: Customer;
  query: DataQuery<Customer>;
  onChanged: () => void;
  onClose: () => void;
};

/** Somebody who speaks for a customer. */
export function ContactSheet({ opened, customer, query, onChanged, onClose }: Props) {
  const store = (typed: ContactForm, { id: contact_id = 0 }: Partial<Contact> = {}) =>
    query.change(() => post('contact_save', { id: customer.id, contact_id, ...contactBody(typed) }), 'reply');

  const form = useRecordForm({
    name: `customer ${customer.id} contact`,
    host: { data: customer, look: query.look },
    opened,
    rows: ({ contacts }) => contacts,
    formOf: contactForm,
    textOf: ({ name }) => name,
    check({ name }) {
      if (!name.trim()) throw new Error(wt('cu.need_cname'));
    },
    create: store,
    change: store,
    onClose,
    onStored: onChanged,
  });
  const { values, record: contact, edit } = form;

  async function remove({ id, name }: Contact) {
    if (!(await confirm(wt('cu.ct_del'), wt('cu.ct_del_q', { n: name }), wt('cu.ct_del'), true))) return;
    await form.remove(() => query.change(() => post('contact_del', { id: customer.id, contact_id: id }), 'reply'));
    onChanged();
  }

  return (
    <Sheet
      visible
      title={wt(contact ? 'cu.ct_edit' : 'cu.ct_new', { n: customer.name })}
      onClose={form.close}
      actions={[
        contact && { label: wt('cu.ct_del'), kind: 'ghost', onPress: () => remove(contact) },
        { label: wt(contact ? 'common.save' : 'common.add'), primary: true, onPress: form.store },
      ]}
    >
      {FIELDS.map(([name, { placeholder, ...input }]) => (
        <View key={name}>
          <DraftText
            draft={form}
            name={name}
            label={name === 'name' ? `${wt('cu.c_name')} *` : wt(`cu.c_${name}`)}
            placeholder={placeholder?.()}
            {...input}
          />
        </View>
      ))}
      <Check label={wt('cu.signer')} value={values.is_signer} onChange={is_signer => edit({ is_signer })} />
      <TrText style={WT.cap}>{wt('cu.email_h')}</TrText>
    </Sheet>
  );
}
