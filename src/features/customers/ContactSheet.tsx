import type { ComponentProps } from 'react';
import { View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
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
  /** Empty for a new one. */
  opened: Partial<Contact>;
  customer: Customer;
  query: DataQuery<Customer>;
  onChanged: () => void;
  onClose: () => void;
};

/** Somebody who speaks for a customer. */
export function ContactSheet({ opened, customer, query, onChanged, onClose }: Props) {
  const { id = 0 } = opened;
  const find = ({ contacts }: Customer) => contacts.find(each => each.id === id);
  const contact = find(customer) ?? opened;
  const draftName = `customer ${customer.id} contact ${id || 'new'}`;
  const draft = useDraft(draftName, contactForm(contact));
  const { values, isDirty, edit, drop, leave } = draft;
  const createOnce = useCreateOnce<number, Customer | undefined>(draftName, isDirty);

  const store = (form: ContactForm, contact_id = id) =>
    query.change(() => post('contact_save', { id: customer.id, contact_id, ...contactBody(form) }), 'reply');

  const add = () =>
    createOnce({
      known: customer.contacts.map(each => each.id),
      body: contactBody(values),
      send: () => store(values),
      async find(isMine) {
        const stored = (await query.look()).contacts.find(each => isMine(each.id, each.name));
        return stored && { reply: undefined, amend: () => store(values, stored.id) };
      },
    });

  const update = () =>
    draft.saveOver({
      look: query.look,
      read(now) {
        const stored = find(now);
        return stored && contactForm(stored);
      },
      send: latest => store(latest),
    });

  function done() {
    onChanged();
    onClose();
  }

  async function save() {
    if (!values.name.trim()) throw new Error(wt('cu.need_cname'));
    if (await (id ? update() : draft.save(add))) done();
  }

  async function remove() {
    const question = wt('cu.ct_del_q', { n: contact.name });
    if (!(await confirm(wt('cu.ct_del'), question, wt('cu.ct_del'), true))) return;
    await decide({
      shown: customer,
      look: query.look,
      find,
      wanted: null,
      send: () => query.change(() => post('contact_del', { id: customer.id, contact_id: id }), 'reply'),
    });
    drop();
    done();
  }

  return (
    <Sheet
      visible
      title={wt(id ? 'cu.ct_edit' : 'cu.ct_new', { n: customer.name })}
      onClose={() => leave(onClose)}
      actions={[
        ...(id ? [{ label: wt('cu.ct_del'), kind: 'ghost' as const, onPress: remove }] : []),
        { label: wt(id ? 'common.save' : 'common.add'), primary: true, onPress: save },
      ]}
    >
      {FIELDS.map(([name, { placeholder, ...input }]) => (
        <View key={name}>
          <DraftText
            draft={draft}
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
