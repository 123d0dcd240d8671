/*
 * Draws a block for a product, with this week's quantity, hours per unit and unit cost on one line
 * and those of all weeks on the next. The totals arrive ready-made in `figures`; only the two
 * costs are worked out here, from the same rate and prices, so they differ by the hours alone.
 */
import { wt } from '@/core/server/webDict';
import { money } from '@/core/written';
import { FirstRows } from '@/kit/FirstRows';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { productQuantity } from '../base/quantities';
import { Strong } from '../base/Strong';
import { unitCost } from '../base/unitCost';
import { Block, blocks } from './Block';
import { hoursPerText, type ProductFigures } from './figures';

/** This week against all weeks so far. */
export const Weeks = ({ figures, rate }: { figures: ProductFigures[]; rate: unknown }) => (
  <Panel bodyStyle={blocks}>
    <FirstRows
      rows={figures}
      draw={({ product, week, all }) => {
        // Either cost can be null, and then this week's is drawn without a colour, as there is
        // nothing to compare. An equal cost still gets `W.ok`.
        const usual = unitCost(all, rate, product);
        const cost = unitCost(week, rate, product);
        // Ends in a no-break space, so that the amount put after it stays on the same line.
        const words = (made: typeof all) =>
          `${productQuantity(product, made.n)} · ${hoursPerText(made)} · ${wt('p5.ser.eur_per')}\u00A0`;
        return (
          <Block key={product.id} {...product}>
            <TrText style={WT.note}>
              {`${wt('p5.ser.this_week')}: ${words(week)}`}
              {cost !== null && usual !== null ? (
                <Strong color={cost <= usual ? W.ok : W.red}>{money(cost)}</Strong>
              ) : (
                money(cost)
              )}
            </TrText>
            <TrText style={WT.note}>{`${wt('p5.ser.so_far')}: ${words(all)}${money(usual)}`}</TrText>
          </Block>
        );
      }}
    />
  </Panel>
);
