import { StyleSheet, View } from 'react-native';
import { daysBetween, fmtD, fmtDM } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { money } from '@/core/written';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { PurchaseBoot, PurchaseRow } from '../records';
import { destinationText, pickedQuote, quantityText } from '../rules/goods';
import { stateText } from '../rules/state';
import type { TabKey } from '../rules/tabs';
import { Caption } from './Caption';

type Field = [label: string, value: string | null | undefined, delay?: number | null];

type Props = { row: PurchaseRow; boot: PurchaseBoot; tab: TabKey };

/** What somebody needs to know of a request for the one thing that he does in this tab. */
export function Fields({ row, boot, tab }: Props) {
  const { quoted_at } = row;
  return (
    <View style={styles.fields}>
      {fieldsOf(row, tab, boot.scope === 'all').map(([label, value, delay]) => (
        <View key={label} style={styles.field}>
          <TrText style={WT.cap}>{wt(`p5.buy.${label}`)}</TrText>
          <TrText selectable style={WT.text}>
            {value || '—'}
          </TrText>
          {toNumber(delay) > 0 && <Caption isBad>{wt('p5.buy.late_need', { n: delay })}</Caption>}
        </View>
      ))}
      {tab === 'sawait' && !!quoted_at && <Caption>{wt('p5.buy.sent_on', { d: fmtDM(quoted_at) })}</Caption>}
    </View>
  );
}

function fieldsOf(row: PurchaseRow, tab: TabKey, isEverywhere: boolean): Field[] {
  const isIn = (...tabs: TabKey[]) => tabs.includes(tab);
  const fields: (Field | false)[] = [
    isEverywhere && ['c.proj', row.project],
    ['c.qty', quantityText(row)],
    ...(tab === 'ord' ? orderFields(row) : []),
    tab !== 'ord' && ['c.need', fmtDM(row.need)],
    isIn('sa', 'sawait') && ['c.quotes', `${row.quotes.filter(({ old }) => !old).length}`],
    ...(tab === 'saord' ? quoteFields(row) : []),
    isIn('sa', 'saord', 'ord') && ['c.dest', destinationText(row)],
    ['c.by', row.by],
    isIn('open', 'ord') && ['c.state', stateText(row)],
  ];
  return fields.filter(field => !!field);
}

const orderFields = ({ ord, total, eta_late }: PurchaseRow): Field[] => [
  ['c.order', ord?.no],
  ['c.sup', ord?.supplier],
  ['c.amount', money(total)],
  ['c.odate', fmtD(ord?.date)],
  ['c.eta', fmtD(ord?.eta), eta_late],
];

function quoteFields(row: PurchaseRow): Field[] {
  const { need, ord, total } = row;
  const { sup, price, date, note } = pickedQuote(row) ?? {};
  const fields: Field[] = [
    ['c.pick', sup || ord?.supplier],
    ['c.amount', money(price ?? total)],
  ];
  if (date) fields.push(['delivery', fmtDM(date), need ? daysBetween(need, date) : 0]);
  if (note) fields.push(['note', note]);
  return fields;
}

const styles = StyleSheet.create({
  fields: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 8 },
  field: { flexGrow: 1, flexBasis: 130 },
});
