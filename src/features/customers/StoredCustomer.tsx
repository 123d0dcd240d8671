import { type DataQuery, useData } from '@/core/data/useData';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { FootBar } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import { Contacts } from './Contacts';
import { CustomerFields } from './CustomerFields';
import { customerForm } from './forms';
import { Opened } from './Opened';
import type { Customer } from './records';
import { archive, load, post, type Register } from './useRegister';

type Props = {
  id: number;
  register: Register;
  onBack: () => void;
  /** He is in the archive. */
  onGone: () => void;
};

/** A customer of the register and his people. */
export function StoredCustomer({ id, register, onBack, onGone }: Props) {
  const query = useData(() => load(id), [id, register.pulls], { focus: true, key: `customer ${id}` });
  const canWrite = !!register.list.data?.can_write;
  return (
    <Opened isReady={!!query.data} onBack={onBack}>
      <Gate q={query}>
        {customer => (
          <>
            <MasterData {...{ customer, query, register, canWrite, onGone }} />
            <Contacts {...{ customer, query, canWrite }} onChanged={register.onChanged} />
          </>
        )}
      </Gate>
    </Opened>
  );
}

type MasterDataProps = Pick<Props, 'register' | 'onGone'> & {
  customer: Customer;
  query: DataQuery<Customer>;
  canWrite: boolean;
};

function MasterData({ customer, query, register, canWrite, onGone }: MasterDataProps) {
  const { id, name, projects } = customer;
  const { list, onChanged } = register;
  const draft = useDraft(`customer ${id}`, customerForm(customer));

  async function save() {
    if (!draft.values.name.trim()) throw new Error(wt('cu.need_name'));
    const reply = await draft.saveOver({
      look: query.look,
      read: customerForm,
      send: form => query.change(() => post('save', { id, ...form }), 'reply'),
    });
    if (reply) onChanged();
  }

  async function remove() {
    if (!(await confirm(wt('cu.archive'), wt('cu.del_q', { n: name }), wt('cu.archive'), true))) return;
    await decide({
      shown: customer as Customer | undefined,
      // Only the list tells that he is in the archive.
      async look() {
        const { customers } = await list.look();
        return customers.some(each => each.id === id) ? query.look() : undefined;
      },
      find: now => now,
      wanted: null,
      send: () => archive(id),
    });
    draft.drop();
    forgetSheets(`contacts ${id}`);
    onChanged();
    onGone();
  }

  return (
    <CustomerFields title={name} draft={draft} canWrite={canWrite}>
      {canWrite && (
        <>
          <FootBar>
            <Button kind="pri" icon="check" title={wt('common.save')} onPress={save} style={{ flexGrow: 1 }} />
          </FootBar>
          {projects.length ? (
            <TrText style={WT.note}>{wt('cu.archive_no')}</TrText>
          ) : (
            <Button kind="ghost" title={wt('cu.archive')} onPress={remove} />
          )}
        </>
      )}
    </CustomerFields>
  );
}
