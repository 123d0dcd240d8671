import { keysOf, recordOf } from '@/core/keys';
import { wt } from '@/core/server/webDict';
import { useRecordForm } from '@/core/useRecordForm';
import { Button } from '@/kit/Button';
import { FootBar } from '@/ui/places';
import { CustomerFields } from './CustomerFields';
import { type CustomerForm, customerForm } from './forms';
import { Opened } from './Opened';
import type { CustomerRow } from './records';
import { load, post, type Register } from './useRegister';

type Props = { register: Register; onBack: () => void; onCreated: (id: number) => void };

export function NewCustomer({ register, onBack, onCreated }: Props) {
  const { list, onChanged } = register;
  const store = (typed: CustomerForm, { id = 0 }: Partial<CustomerRow> = {}) =>
    list.change(() => post('save', { id, ...typed, name: typed.name.trim() }));
  const form = useRecordForm({
    name: 'customer',
    host: list,
    rows: now => now?.customers ?? [],
    formOf: () => customerForm(),
    textOf: ({ name }) => name,
    check({ name }) {
      if (!name.trim()) throw new Error(wt('cu.need_name'));
    },
    create: store,
    // The list says less of a customer than the form: what a colleague has added to him meanwhile stays, and what is
    // missing there is still to be stored. It may be the colleague who has entered him.
    async change(typed, row, { changes }) {
      const stored = customerForm(await load(row.id));
      const missing = keysOf(stored).filter(name => !stored[name]);
      return store({ ...stored, ...recordOf(missing, name => typed[name]), ...changes }, row);
    },
    found: ({ name }) => ({ text: name }),
    onStored({ id }) {
      onChanged();
      onCreated(id);
    },
  });

  return (
    <Opened onBack={onBack}>
      <CustomerFields title={wt('cu.new')} draft={form} canWrite>
        <FootBar>
          <Button kind="pri" icon="check" title={wt('common.save')} onPress={form.store} style={{ flexGrow: 1 }} />
        </FootBar>
      </CustomerFields>
    </Opened>
  );
}
