/*
 * Sets this week's output and hours beside those of the last four weeks, one block for each entry
 * of speedsOf. The ratio decides the verdict: up to 1 it reads as faster in green, above 1 as
 * slower in red.
 */
import { wt } from '@/core/server/webDict';
import { percentText, shortNumber } from '@/core/written';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { quantity, unitName } from '../base/quantities';
import type { SeriesBoot } from '../base/records';
import { Strong } from '../base/Strong';
import { Block, blocks } from './Block';
import { hoursPer, type ProductFigures, speedsOf, unitHours } from './figures';

/** Whether the work goes faster than in the four weeks before. */
export const Speed = ({ boot, figures }: { boot: SeriesBoot; figures: ProductFigures[] }) => (
  <Panel title={wt('p5.ser.speed_t')} bodyStyle={blocks}>
    {speedsOf(figures, boot.types).map(({ key, name, unit, week, lastFour, ratio }) => {
      // An entry has a unit of its own and is not a product, so the amount is written with
      // `quantity` and that unit.
      const words = ({ n, h }: typeof week) => `${quantity(n, unit)} · ${shortNumber(h, 1)} ${wt('p5.ser.h')}`;
      // The percentage is the distance of the ratio from 1: 0.92 gives 8 % faster, 1.25 gives 25 %
      // slower. With a null ratio the line is left out.
      return (
        <Block key={key} code={`${name} · ${unitName(unit)}`}>
          <TrText style={WT.note}>{`${wt('p5.ser.this_week')}: ${words(week)}`}</TrText>
          <TrText style={WT.note}>
            {`${wt('p5.ser.last4')}: ${words(lastFour)} · ${wt('p5.ser.h_unit')}\u00A0${unitHours(hoursPer(lastFour))}`}
          </TrText>
          {ratio !== null && (
            <TrText style={WT.note}>
              {`${wt('p5.ser.vs_prev4')}: `}
              <Strong color={ratio <= 1 ? W.ok : W.red}>
                {wt(ratio <= 1 ? 'p5.ser.faster' : 'p5.ser.slower', {
                  p: percentText(Math.abs(ratio - 1) * 100, 1),
                })}
              </Strong>
            </TrText>
          )}
        </Block>
      );
    })}
  </Panel>
);
