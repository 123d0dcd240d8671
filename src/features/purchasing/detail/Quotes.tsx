import { StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money } from '@/core/written';
import { Button } from '@/kit/Button';
import { Fact, FactList } from '@/kit/Fact';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { Caption } from '../list/Caption';
import type { PurchaseBoot, PurchaseDetailRecord, PurchaseQuote, PurchaseRow } from '../records';
import { countText } from '../rules/goods';
import { quoteMarks } from '../rules/state';

type QuoteDeeds = Record<'pick' | 'revise' | 'remove', (quote: PurchaseQuote) => unknown>;

type Props = { record: PurchaseDetailRecord; boot: PurchaseBoot; disabled: boolean; deeds: QuoteDeeds };

export function Quotes({ record, boot, disabled, deeds }: Props) {
  const { row, can } = record;
  const { quotes, pick, st } = row;
  const current = quotes.filter(({ old }) => !old);
  // One of them is the main deed: the cheapest.
  const best = current.find(quote => quoteMarks(quotes, quote).cheapest) ?? current[0];
  const hints = [
    !current.length && wt('p5.buy.no_quotes'),
    can?.pick && wt('p5.buy.pick_hint'),
    st === 'appr' && boot.can?.pm && !can?.order && wt('p5.buy.appr_hint'),
  ].filter(hint => typeof hint === 'string');
  return (
    <Panel flush title={dotted(wt('p5.buy.quotes'), `${current.length}`)}>
      {quotes.map((quote, i) => (
        <Sec key={quote.id} last={i === quotes.length - 1 && !hints.length} style={styles.quote}>
          <Quote row={row} quote={quote} />
          {!quote.old && quote.id !== pick && (can?.pick || can?.quote) && (
            <Row>
              {can.pick && (
                <Button
                  kind={quote === best ? 'pri' : undefined}
                  title={wt('p5.buy.pick_btn')}
                  disabled={disabled}
                  onPress={() => deeds.pick(quote)}
                />
              )}
              {can.quote && (
                <>
                  <Button title={wt('p5.buy.q_revise')} disabled={disabled} onPress={() => deeds.revise(quote)} />
                  <Button title={wt('common.delete')} disabled={disabled} onPress={() => deeds.remove(quote)} />
                </>
              )}
            </Row>
          )}
        </Sec>
      ))}
      {hints.map(hint => (
        <TrText key={hint} style={[WT.note, styles.hint]}>
          {hint}
        </TrText>
      ))}
    </Panel>
  );
}

function Quote({ row, quote }: { row: PurchaseRow; quote: PurchaseQuote }) {
  const { sup, old, note, price, extra, extra_note, date } = quote;
  const { cheapest, earliest } = quoteMarks(row.quotes, quote);
  return (
    <>
      <TrText selectable style={WT.bodyB}>
        {dotted(sup, old && wt('p5.buy.q_old'), quote.id === row.pick && wt('p5.buy.picked'))}
      </TrText>
      <FactList>
        <Fact half label={wt('p5.buy.c.price')} value={money(price)}>
          <Caption>{priceNote(row, quote)}</Caption>
          <Caption>{toNumber(extra) > 0 && dotted(wt('p5.buy.extra_incl', { v: money(extra) }), extra_note)}</Caption>
          <Caption>{cheapest && wt('p5.buy.cheapest')}</Caption>
        </Fact>
        <Fact half label={wt(row.rent ? 'p5.buy.c.bring' : 'p5.buy.delivery')} value={fmtD(date)}>
          <Caption>{earliest && wt('p5.buy.earliest')}</Caption>
          <Caption isBad>{!!date && !!row.need && date > row.need && wt('p5.buy.later_than_need')}</Caption>
        </Fact>
        {!!note && <Fact label={wt('p5.buy.note')} value={note} />}
      </FactList>
    </>
  );
}

/** How the price came about. */
function priceNote({ qty, unit }: PurchaseRow, { rent_unit, rent_price, day_mode, unit_price }: PurchaseQuote): string {
  if (rent_unit) {
    const days = rent_unit === 'day' && day_mode && wt(day_mode === 'work' ? 'p5.buy.wd_long' : 'p5.buy.cd_long');
    return dotted(`${money(rent_price, 'price')} / ${wt(`p5.buy.ru.${rent_unit}`)}`, days);
  }
  return unit_price ? `${money(unit_price, 'price')} × ${countText(qty, unit)}` : '';
}

const styles = StyleSheet.create({
  quote: { gap: 8 },
  hint: { paddingHorizontal: 16, paddingVertical: 10 },
});
