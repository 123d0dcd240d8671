import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { FootBar } from '@/ui/places';
import { CustomerFields } from './CustomerFields';
import { customerForm } from './forms';
import { Opened } from './Opened';
import type { Customer } from './records';
import { post, type Register } from './useRegister';

const NAME = 'customer new';

type Props = { register: Register; onBack: () => void; onCreated: (id: number) => void };

export function NewCustomer({ register, onBack, onCreated }: Props) {
  const { list, onChanged } = register;
  const draft = useDraft(NAME, customerForm());
  const { values, isDirty } = draft;
  const createOnce = useCreateOnce<number, Customer | undefined>(NAME, isDirty);
  const body = { ...values, name: values.name.trim() };
  const store = (id: number) => list.change(() => post('save', { id, ...body }));

  const create = () =>
    createOnce({
      known: list.data?.customers.map(({ id }) => id) ?? [],
      body,
      send: () => store(0),
      async find(isMine) {
        const stored = (await list.look()).customers.find(({ id, name }) => isMine(id, name));
        return stored && { reply: undefined, amend: () => store(stored.id) };
      },
    });

  async function save() {
    if (!body.name) throw new Error(wt('cu.need_name'));
    const customer = await draft.save(create);
    if (!customer) return;
    onChanged();
    onCreated(customer.id);
  }

  return (
    <Opened onBack={onBack}>
      <CustomerFields title={wt('cu.new')} draft={draft} canWrite>
        <FootBar>
          <Button kind="pri" icon="check" title={wt('common.save')} onPress={save} style={{ flexGrow: 1 }} />
        </FootBar>
      </CustomerFields>
    </Opened>
  );
}
