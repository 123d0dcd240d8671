import { mergeAs } from '@/core/mergeAs';
import { amountText, decimalParse, moneyParse } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import type { Option } from '@/kit/choices';
import { MoneyField } from '@/kit/MoneyField';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import type { ManagementHost } from '../host';
import type { ViewState } from '../records';

type Contract = NonNullable<ViewState['kar']>[number];

const formOf = ({ bed, pay, tur }: Contract) => ({ bed: amountText(bed || null), pay: amountText(pay), tur });

const TYPES = ['celik', 'boru', 'tank'];

type Props = { host: ManagementHost; contract: Contract; of?: string; onClose: () => void };

/** What a project is worth, and how much of that its work may cost. */
export function ContractSheet({ host, contract, of, onClose }: Props) {
  const { id } = contract;
  const draft = useDraft(`contract in view ${id}`, formOf(contract));
  const { values, isDirty, edit, leave, saveOver } = draft;
  const types = TYPES.map((type): Option => [type, wt(`yn.tur.${type}`)]);

  async function store() {
    if (!isDirty) return onClose();
    if (!((moneyParse(values.bed) ?? 0) >= 0)) throw new Error(wt('yn.e.bed'));
    const share = decimalParse(values.pay) ?? 0;
    if (!(share >= 0 && share <= 100)) throw new Error(wt('yn.e.pay'));
    const reply = await saveOver({
      look: host.look,
      read({ js }) {
        const now = js.kar?.find(each => each.id === id);
        return now && formOf(now);
      },
      merge: { bed: mergeAs(moneyParse), pay: mergeAs(decimalParse) },
      send: ({ bed, pay, tur }) =>
        host.send<{ budget?: string | null }>('kar', {
          pid: id,
          bed: moneyParse(bed) ?? 0,
          pay: decimalParse(pay) ?? 0,
          tur,
        }),
    });
    if (!reply) return;
    host.tell(reply.budget ? wt('yn.j.k_saved_b', { n: reply.budget }) : wt('common.saved'));
    onClose();
    await host.reload();
  }

  const note = newerNotes(draft);
  return (
    <Sheet
      visible
      title={wt('yn.kar.edit')}
      sub={of}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: store }]}
    >
      <MoneyField
        label={wt('yn.kar.bed')}
        placeholder={wt('yn.kar.none')}
        read={moneyParse}
        value={values.bed}
        onChangeText={bed => edit({ bed })}
      />
      {note('bed')}
      <DraftText draft={draft} name="pay" label={`${wt('yn.kar.pay')} %`} keyboardType="decimal-pad" />
      <Select label={wt('yn.done.tur')} options={types} value={values.tur} onChange={tur => edit({ tur })} />
      {note('tur', now => now && wt(`yn.tur.${now}`))}
    </Sheet>
  );
}
