import { View } from 'react-native';
import { fmtD } from '@/core/dates';
import { isSet } from '@/core/figures';
import { mergeAs } from '@/core/mergeAs';
import { amountText, moneyParse, numCheck } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { money } from '@/core/written';
import { MoneyField } from '@/kit/MoneyField';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { TrText } from '@/ui/TrText';
import type { CostHost } from './host';
import type { CostControl, Shipment } from './records';
import { shipmentsInTurn } from './rules';

const shipmentForm = (shipment?: Shipment) => ({ amount: amountText(isSet(shipment?.v) ? Number(shipment?.v) : null) });

const shipmentLabel = ({ no, name, d, gone, v }: Shipment) =>
  dotted(
    no,
    name,
    fmtD(d),
    wt(gone ? 'ml.ship.gone' : 'ml.ship.wait'),
    isSet(v) ? money(v, 'whole') : wt('ml.ship.no_v'),
  );

type Props = {
  host: CostHost;
  /** The page knows which one it is: what is entered for it and waits opens again with that. */
  id?: Shipment['id'];
  onChoose: (id: Shipment['id']) => void;
  onClose: () => void;
};

/** What a truck has cost. */
export function ShipmentSheet({ host, id: opened, onChoose, onClose }: Props) {
  const { pid, data, look, send, tell } = host;
  const shipments = shipmentsInTurn(data.costs.ship);
  // The list of costs may write the same number as text.
  const find = ({ costs }: CostControl) => costs.ship.find(each => String(each.id) === String(opened));
  const id = find(data)?.id ?? opened;
  const draft = useDraft(`cost shipment ${pid} ${id}`, shipmentForm(find(data)));
  const { values, newer, isDirty, edit, drop, leave } = draft;
  const label = wt('ml.f.amt');

  async function save() {
    if (!isDirty && !values.amount) throw new Error(t('Bir tutar yazın.'));
    numCheck([[label, values.amount]], moneyParse);
    const reply = await draft.saveOver({
      look,
      read(now) {
        const shipment = find(now);
        return shipment && shipmentForm(shipment);
      },
      send: ({ amount }) => send('ship_cost_save', { id, amount: moneyParse(amount) }),
      merge: { amount: mergeAs(moneyParse) },
    });
    if (!reply) return;
    tell(wt('rk.saved'));
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('ml.add_ship')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: save }]}
    >
      <TrText style={WT.note}>{wt('ml.f.ship_h')}</TrText>
      <Select
        label={wt('ml.f.ship')}
        options={shipments.map(each => [each.id, shipmentLabel(each)])}
        value={id}
        onChange={next => leave(() => onChoose(next))}
      />
      <View>
        <MoneyField
          {...{ label }}
          maxLength={14}
          read={moneyParse}
          value={values.amount}
          onChangeText={amount => edit({ amount })}
        />
        <NewerNote text={newer.amount} onDrop={() => drop()} />
      </View>
    </Sheet>
  );
}
