import { fmtDM } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Draft } from '@/core/useDraft';
import { money } from '@/core/written';
import { MoneyField } from '@/kit/MoneyField';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import type { PurchaseQuote } from '../records';
import { yearsAround } from '../rules/days';
import { isPriceAsked, NEW_TYPE, type OrderDraft, typeOptions } from '../rules/order';
import { DESTS } from '../rules/request';
import type { ShownPurchase } from './changeAsSeen';
import { EtaField } from './EtaField';

type Props = ShownPurchase & {
  picked?: PurchaseQuote;
  draft: Draft<OrderDraft>;
  isLocked: boolean;
};

type TextName = 'supplier' | 'order_no' | 'new_type' | 'kg' | 'note';

export function OrderForm({ record: { row, can }, boot, picked, draft, isLocked }: Props) {
  const { values, edit } = draft;
  const text = (name: TextName) => ({
    value: values[name],
    editable: !isLocked,
    onChangeText: (typed: string) => edit({ [name]: typed }),
  });
  const newType = [NEW_TYPE, wt('p5.buy.type_new_opt')] as const;
  return (
    <>
      {can?.noappr && <TrText style={[WT.text, { color: W.red }]}>{wt('p5.buy.noappr_h')}</TrText>}
      {isPriceAsked(can, picked) ? (
        <>
          <TextField
            label={wt('p5.buy.c.sup')}
            placeholder={wt('p5.buy.ph.sup')}
            maxLength={160}
            {...text('supplier')}
          />
          <MoneyField
            label={wt('p5.buy.price_total')}
            value={values.price}
            editable={!isLocked}
            onChangeText={price => edit({ price })}
          />
        </>
      ) : (
        <TrText style={WT.bodyB}>{dotted(picked?.sup, money(picked?.price))}</TrText>
      )}
      <DateField
        label={wt('late.order_on')}
        hint={wt('late.when_h')}
        min={yearsAround(boot.today).min}
        max={boot.today}
        value={values.order_date}
        disabled={isLocked}
        onChange={order_date => edit({ order_date })}
      />
      <TextField label={wt('p5.buy.order_no')} maxLength={80} {...text('order_no')} />
      <EtaField
        label={wt('p5.buy.eta_req')}
        hint={picked?.date ? wt('p5.buy.eta_quote', { d: fmtDM(picked.date) }) : undefined}
        row={row}
        today={boot.today}
        value={values.eta}
        disabled={isLocked}
        onChange={eta => edit({ eta })}
      />
      <Select
        label={wt('p5.buy.ptype')}
        hint={wt(row.ptype ? 'p5.buy.ptype_hint' : 'p5.buy.ptype_guess')}
        value={values.ptype}
        options={[...typeOptions(boot.types, values.ptype), ...(boot.can?.sup_w ? [newType] : [])]}
        disabled={isLocked}
        onChange={ptype => edit({ ptype })}
      />
      {values.ptype === NEW_TYPE && (
        <TextField
          label={wt('p5.buy.type_new')}
          placeholder={wt('p5.buy.type_ph')}
          maxLength={80}
          {...text('new_type')}
        />
      )}
      <Select
        label={wt('p5.buy.dest')}
        value={values.dest}
        options={DESTS.map(dest => [dest, wt(`p5.buy.dest.${dest}`)] as const)}
        disabled={isLocked}
        onChange={dest => edit({ dest })}
      />
      <TextField
        label={wt('p5.buy.kg_total')}
        placeholder={wt('p5.buy.ph.kg')}
        keyboardType="decimal-pad"
        {...text('kg')}
      />
      <TextField
        multiline
        label={wt('p5.buy.order_note')}
        placeholder={wt('p5.buy.ph.onote')}
        maxLength={500}
        {...text('note')}
      />
      <TrText style={WT.cap}>{wt('p5.buy.order_info', { who: row.by })}</TrText>
    </>
  );
}
