import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import { MoneyField } from '@/kit/MoneyField';
import { Select } from '@/kit/Select';
import { incomingUnit } from '../receipt/units';
import type { PurchaseRow } from '../records';
import type { QuoteDraft } from '../rules/quote';
import { isRentedByPiece } from '../rules/quoteTotal';

type Props = { row: PurchaseRow; draft: Draft<QuoteDraft>; isLocked: boolean };

/** In all, or by the piece. */
export const PriceFields = ({ row, draft: { values, edit }, isLocked }: Props) => (
  <>
    <MoneyField
      label={`${wt('p5.buy.c.price')} (€)`}
      value={values.price}
      editable={!isLocked}
      onChangeText={price => edit({ price })}
    />
    {toNumber(row.qty) > 0 && (
      <Select
        label={wt('p5.buy.pm_l')}
        value={values.mode}
        options={[
          ['total', wt('p5.buy.pm.total')],
          ['unit', wt('p5.buy.pm.unit', { u: incomingUnit(row.unit) })],
        ]}
        disabled={isLocked}
        onChange={mode => edit({ mode })}
      />
    )}
  </>
);

/** For each period of a rental. */
export const RentalPriceFields = ({ row, draft: { values, edit }, isLocked }: Props) => (
  <>
    <MoneyField
      label={wt(isRentedByPiece(row) ? 'p5.buy.rent_price_pc' : 'p5.buy.rent_price')}
      value={values.price}
      editable={!isLocked}
      onChangeText={price => edit({ price })}
    />
    <Select
      label={wt('p5.buy.rent_unit_l')}
      value={values.rent_unit}
      options={(['day', 'week', 'month'] as const).map(unit => [unit, wt(`p5.buy.ru.${unit}`)])}
      disabled={isLocked}
      onChange={rent_unit => edit({ rent_unit })}
    />
    {values.rent_unit === 'day' && (
      <Select
        label={wt('p5.buy.day_mode')}
        value={values.day_mode}
        options={[
          ['work', wt('p5.buy.wd_long')],
          ['cal', wt('p5.buy.cd_long')],
        ]}
        disabled={isLocked}
        onChange={day_mode => edit({ day_mode })}
      />
    )}
  </>
);
