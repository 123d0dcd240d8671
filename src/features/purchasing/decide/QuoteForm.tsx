import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import { money } from '@/core/written';
import { Button } from '@/kit/Button';
import { MoneyField } from '@/kit/MoneyField';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import type { PurchaseBoot, PurchaseQuote, PurchaseRow } from '../records';
import { yearsAround } from '../rules/days';
import type { QuoteDraft } from '../rules/quote';
import { quoteTotal } from '../rules/quoteTotal';
import { suggested } from '../rules/supplierNames';
import { PriceFields, RentalPriceFields } from './PriceFields';

type Props = {
  row: PurchaseRow;
  boot: PurchaseBoot;
  revised?: PurchaseQuote;
  draft: Draft<QuoteDraft>;
  isLocked: boolean;
};

export function QuoteForm({ row, boot, revised, draft, isLocked }: Props) {
  const { values, edit } = draft;
  const total = quoteTotal(row, values);
  const names = revised ? [] : suggested(boot.suppliers, values.supplier);
  const Price = row.rent ? RentalPriceFields : PriceFields;
  return (
    <>
      {revised && <TrText style={WT.text}>{wt('p5.buy.q_rev_h', { s: revised.sup, p: money(revised.price) })}</TrText>}
      <TextField
        label={wt('p5.buy.c.sup')}
        placeholder={wt('p5.buy.ph.sup')}
        maxLength={160}
        value={values.supplier}
        editable={!isLocked && !revised}
        onChangeText={supplier => edit({ supplier })}
      />
      {names.length > 0 && (
        <Row>
          {names.map(name => (
            <Button key={name} sm title={name} disabled={isLocked} onPress={() => edit({ supplier: name })} />
          ))}
        </Row>
      )}
      <Price row={row} draft={draft} isLocked={isLocked} />
      <MoneyField
        label={wt('p5.buy.extra')}
        value={values.extra}
        editable={!isLocked}
        onChangeText={extra => edit({ extra })}
      />
      <TextField
        label={wt('p5.buy.extra_note')}
        placeholder={wt('p5.buy.ph.extra')}
        maxLength={120}
        value={values.extra_note}
        editable={!isLocked}
        onChangeText={extra_note => edit({ extra_note })}
      />
      {!!total && <TrText style={WT.bodyB}>{total}</TrText>}
      <DateField
        clear
        label={wt(row.rent ? 'p5.buy.c.bring' : 'p5.buy.delivery')}
        {...yearsAround(boot.today)}
        value={values.date}
        disabled={isLocked}
        onChange={date => edit({ date })}
      />
      {!!row.need && values.date > row.need && (
        <TrText style={[WT.note, { color: W.red }]}>{wt('p5.buy.later_than_need')}</TrText>
      )}
      <TextField
        multiline
        label={wt('p5.buy.note')}
        placeholder={wt('p5.buy.ph.qnote')}
        maxLength={500}
        value={values.note}
        editable={!isLocked}
        onChangeText={note => edit({ note })}
      />
    </>
  );
}
