import { Pressable, StyleSheet, View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { MailLink, PhoneLink } from '@/shared/rich/ContactLinks';
import { TrText } from '@/ui/TrText';
import { ContactSheet } from './ContactSheet';
import type { Contact, Customer } from './records';

type Props = { customer: Customer; query: DataQuery<Customer>; canWrite: boolean; onChanged: () => void };

/** Whom to call or write to, and who signs. */
export function Contacts({ customer, query, canWrite, onChanged }: Props) {
  const { contacts } = customer;
  const [opened, open, close] = usePageSheet<{ contact?: Contact }>(`contacts ${customer.id}`);
  return (
    <Panel title={wt('cu.contacts')} lead={wt('cu.contacts_hint')}>
      {contacts.map((contact, place) => (
        <ContactRow
          key={contact.id}
          contact={contact}
          isFirst={!place}
          onEdit={canWrite ? () => open({ contact }) : undefined}
        />
      ))}
      {!contacts.length && <EmptyList none={wt('cu.no_contacts')} noMatch={null} done={null} />}
      {canWrite && (
        <Row style={styles.add}>
          <Button icon="plus" title={wt('cu.add_contact')} onPress={() => open({})} />
        </Row>
      )}
      {opened && <ContactSheet opened={opened.contact} {...{ customer, query, onChanged }} onClose={close} />}
    </Panel>
  );
}

type RowProps = { contact: Contact; isFirst: boolean; onEdit?: () => void };

function ContactRow({ contact, isFirst, onEdit }: RowProps) {
  const { name, title, branch, email, phone, is_signer } = contact;
  const role = dotted(branch, title);
  return (
    <View style={[styles.row, !isFirst && styles.line]}>
      <Pressable
        role="button"
        disabled={!onEdit}
        onPress={onEdit}
        style={({ pressed }) => [styles.head, pressed && styles.pressed]}
      >
        <View style={styles.texts}>
          <TrText style={WT.bodyB}>{dotted(name, toNumber(is_signer) !== 0 && wt('cu.c_signs'))}</TrText>
          {!!role && <TrText style={WT.note}>{role}</TrText>}
        </View>
        {onEdit && <TrText style={WT.link}>{wt('cu.edit')}</TrText>}
      </Pressable>
      {!!email && <MailLink email={email} />}
      {!!phone && <PhoneLink phone={phone} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 14, paddingVertical: 10 },
  line: { borderTopWidth: 1, borderTopColor: W.ln2 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  pressed: { backgroundColor: W.press },
  texts: { flex: 1, gap: 2 },
  add: { marginTop: 8 },
});
