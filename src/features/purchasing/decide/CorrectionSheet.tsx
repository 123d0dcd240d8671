import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { MoneyField } from '@/kit/MoneyField';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { correctionBody, correctionFacts, correctionFault, correctionOf } from '../rules/correction';
import { typeOptions } from '../rules/order';
import { DecisionSheet } from './DecisionSheet';
import { EtaField } from './EtaField';
import { type DecisionProps, useDecisionForm } from './useDecisionForm';

/** Corrects an order. Fields that the user leaves alone keep what is stored by then. */
export function CorrectionSheet(props: DecisionProps) {
  const { record, boot } = props;
  const { row } = record;
  const draft = useDraft(`purchase correction ${row.id}`, correctionOf(row));
  const decision = useDecisionForm(props, draft, 'order_edit');
  const { values, edit } = draft;
  const isLocked = decision.isBusy;

  function send() {
    if (!draft.isDirty && !decision.unheard()) return props.onClose();
    const fault = correctionFault(values, row, boot.today);
    if (fault) throw new Error(wt(...fault));
    return decision.decide(wt('p5.buy.edit_ok'), typed =>
      decision.change(typed, {
        body: now => correctionBody({ ...correctionOf(now), ...typed }, now),
        wanted: correctionFacts(values, row),
        right: 'edit',
      }),
    );
  }

  return (
    <DecisionSheet
      record={record}
      boot={boot}
      title={wt('p5.buy.edit_h')}
      label={decision.hasChanged ? t('Güncel kayıtla yeniden dene') : wt('p5.buy.edit_save')}
      isOver={!record.can?.edit}
      decision={decision}
      onSend={send}
    >
      {row.st === 'ord' && (
        <EtaField
          label={wt('p5.buy.c.eta')}
          row={row}
          today={boot.today}
          value={values.eta}
          disabled={isLocked}
          onChange={eta => edit({ eta })}
        />
      )}
      <Select
        label={wt('p5.buy.ptype')}
        value={values.ptype}
        options={typeOptions(boot.types, values.ptype)}
        disabled={isLocked}
        onChange={ptype => edit({ ptype })}
      />
      {!row.rent && (
        <MoneyField
          label={wt('p5.buy.price_total')}
          value={values.price}
          editable={!isLocked}
          onChangeText={price => edit({ price })}
        />
      )}
      <TextField
        label={wt('p5.buy.sup_order_no')}
        maxLength={80}
        value={values.order_no}
        editable={!isLocked}
        onChangeText={order_no => edit({ order_no })}
      />
      <TextField
        multiline
        label={wt('p5.buy.edit_why')}
        placeholder={wt('p5.buy.ph.edit_why')}
        maxLength={200}
        value={values.why}
        editable={!isLocked}
        onChangeText={why => edit({ why })}
      />
      <TrText style={WT.cap}>{wt('p5.buy.edit_hint')}</TrText>
    </DecisionSheet>
  );
}
