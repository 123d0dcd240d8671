import { StyleSheet, View } from 'react-native';
import { daysBetween, fmtDM } from '@/core/dates';
import { isSet, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money } from '@/core/written';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { PurchaseBoot, PurchaseRow } from '../records';
import { destinationText, pickedQuote, quantityText } from '../rules/goods';
import { stateText } from '../rules/state';
import type { TabKey } from '../rules/tabs';
import { Caption } from './Caption';
import { Track } from './Track';

type Props = { row: PurchaseRow; boot: PurchaseBoot; tab: TabKey };

/** A request on its way from the first wish to the delivery. */
export function Summary({ row, boot, tab }: Props) {
  const { by, project, need, st, late, eta_late, esc, wait_days, deputy_for, ord, total } = row;
  const quote = pickedQuote(row);
  const supplier = ord?.supplier || quote?.sup;
  const amount = total ?? quote?.price;
  const quantity = quantityText(row);
  const days = need ? daysBetween(boot.today, need) : 0;
  return (
    <>
      <View>
        {!!quantity && <TrText style={WT.text}>{quantity}</TrText>}
        <Caption>{dotted(tab !== 'mine' && by, boot.scope === 'all' && project, destinationText(row))}</Caption>
        <Caption>{wt('p5.buy.need_short', { d: fmtDM(need) || '—' })}</Caption>
      </View>
      <Track row={row} />
      <View>
        {tab === 'up' && !!need && (
          <Caption isBad={days < 0}>
            {wt(days < 0 ? 'p5.buy.d_over' : days ? 'p5.buy.d_left' : 'p5.buy.d_today', { n: Math.abs(days) })}
          </Caption>
        )}
        <TrText style={[WT.text, (late || st === 'rej') && styles.bad]}>{stateText(row)}</TrText>
        {toNumber(eta_late) > 0 && (st === 'ord' || st === 'recv') && (
          <Caption isBad>{wt('p5.buy.late_need', { n: eta_late })}</Caption>
        )}
        {st === 'quote' && (
          <>
            <Caption isBad={esc}>
              {esc ? wt('p5.buy.esc_tag') : toNumber(wait_days) > 0 && wt('p5.buy.wait_wd', { n: wait_days })}
            </Caption>
            <Caption>{!!deputy_for && wt('p5.buy.dep_tag', { n: deputy_for })}</Caption>
          </>
        )}
        {!!supplier && <TrText style={WT.text}>{dotted(supplier, isSet(amount) && money(amount))}</TrText>}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  bad: { color: W.red },
});
