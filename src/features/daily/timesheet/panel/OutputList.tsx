import { StyleSheet, View } from 'react-native';
import { isOff } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { Sec } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { Mark } from '../Mark';
import { quantityText, unitName, withHours } from '../texts';
import type { Sheet } from '../useTimesheet';
import { type Output, outputOf, type TypeOutput } from './output';

/** What an hour of work brought. */
export function OutputList({ month, day, days }: Sheet) {
  const types = outputOf(month, day, days);
  const isUnset = isOff(month.kg_steps?.set);
  return (
    <Sec last title={wt('hg.pj_speed_t')} style={styles.list}>
      {types.map(type => (
        <TypeOutputs key={type.type} {...type} />
      ))}
      {!types.length && <TrText style={WT.text}>{wt('hg.pj_no_data')}</TrText>}
      <TrText style={WT.note}>
        {[wt('hg.pj_speed_s'), isUnset && wt('hg.pj_kg_unset')].filter(Boolean).join(' ')}
      </TrText>
    </Sec>
  );
}

function TypeOutputs({ name, color, unit, day, month }: TypeOutput) {
  const u = unitName(unit);
  const rate = ({ hours, quantity }: Output) =>
    hours > 0 && quantity > 0 ? `${quantityText(quantity / hours, unit)} ${u}/${wt('hg.pj_hs')}` : '—';
  const figures = [
    ['hg.pj_c_h', withHours(day.hours)],
    ['hg.pj_c_q', day.quantity ? `${quantityText(day.quantity, unit)} ${u}` : '—'],
    ['hg.pj_c_rate', rate(day)],
    ['hg.pj_c_month', rate(month)],
  ] as const;
  const oddity = day.quantity && !day.hours ? 'hg.pj_w_noperson' : day.hours && !day.quantity ? 'hg.pj_w_noprog' : '';
  return (
    <View>
      <Mark color={color} text={name} style={WT.bodyB} />
      {oddity && <TrText style={WT.note}>{wt(oddity)}</TrText>}
      <View style={styles.figures}>
        {figures.map(([label, value]) => (
          <TrText key={label} style={[WT.text, styles.figure]}>
            <TrText style={WT.note}>{wt(label)}: </TrText>
            {value}
          </TrText>
        ))}
      </View>
      {month.hours > 0 && month.quantity > 0 && <TrText style={WT.note}>{effortText(month, unit)}</TrText>}
    </View>
  );
}

/** How long a tonne takes, or any other unit. */
const effortText = ({ hours, quantity }: Output, unit: string) =>
  unit === 'kg'
    ? wt('hg.pj_per_t', { u: unitName(unit), h: numberText((1000 * hours) / quantity, 1) })
    : wt('hg.pj_per_u', { u: unitName(unit), h: numberText(hours / quantity, 2) });

const styles = StyleSheet.create({
  list: { gap: 12 },
  figures: { flexDirection: 'row', flexWrap: 'wrap' },
  figure: { width: '50%' },
});
