import { asNumber } from '@/core/figures';
import { mergeAs } from '@/core/mergeAs';
import { amountParse, amountText, numCheck } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { MoneyField } from '@/kit/MoneyField';
import { Sheet } from '@/kit/Sheet';
import { NewerNote } from '@/shared/forms/NewerNote';
import type { SeriesHost } from './host';
import type { SeriesBoot } from './records';

const rateForm = ({ rate_own }: SeriesBoot) => ({ rate: amountText(asNumber(rate_own)) });

/** What an hour of work on this series costs. Left empty, it is what an hour costs in its workshop. */
export function RateSheet({ host, onClose }: { host: SeriesHost; onClose: () => void }) {
  const { sid, data: boot, look, send } = host;
  const { rate, rate_own } = boot;
  const { values, newer, isDirty, edit, drop, leave, saveOver } = useDraft(`series ${sid} rate`, rateForm(boot));
  const label = wt('p5.ser.rate_q');

  async function save() {
    numCheck([[label, values.rate]], amountParse);
    if (isDirty) {
      await saveOver({
        look,
        read: rateForm,
        send: ({ rate }) => send('rate_save', { rate: amountParse(rate) }),
        merge: { rate: mergeAs(amountParse) },
      });
    }
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('p5.ser.set_rate')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: save }]}
    >
      <MoneyField
        label={label}
        placeholder={amountText(asNumber(rate_own) === null ? asNumber(rate) : null)}
        maxLength={8}
        value={values.rate}
        onChangeText={text => edit({ rate: text })}
      />
      <NewerNote text={newer.rate} onDrop={() => drop(['rate'])} />
    </Sheet>
  );
}
