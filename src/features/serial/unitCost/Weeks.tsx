import { fmtN, seriesEuro } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { productQuantity } from '../base/quantities';
import { unitCost } from '../base/unitCost';
import { Block, blocks, Strong } from './Block';
import { hoursPer, type ProductFigures } from './figures';

/** This week against all weeks so far. */
export const Weeks = ({ figures, rate }: { figures: ProductFigures[]; rate: unknown }) =>
  figures.length > 0 && (
    <Panel bodyStyle={blocks}>
      {figures.map(({ product, week, all }) => {
        const usual = unitCost(all, rate, product);
        const cost = unitCost(week, rate, product);
        const words = (made: typeof all) =>
          `${productQuantity(product, made.n)} · ${wt('p5.ser.h_per')} ${fmtN(hoursPer(made)) || '—'} · ${wt('p5.ser.eur_per')} `;
        return (
          <Block key={product.id} {...product}>
            <TrText style={WT.r}>
              {`${wt('p5.ser.this_week')}: ${words(week)}`}
              {cost !== null && usual !== null ? (
                <Strong color={cost <= usual ? W.ok : W.red}>{seriesEuro(cost)}</Strong>
              ) : (
                seriesEuro(cost)
              )}
            </TrText>
            <TrText style={WT.r}>{`${wt('p5.ser.so_far')}: ${words(all)}${seriesEuro(usual)}`}</TrText>
          </Block>
        );
      })}
    </Panel>
  );
