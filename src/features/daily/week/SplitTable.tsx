import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { hoursOr } from './names';
import type { SplitRow } from './records';

type Props = {
  title: string;
  lead: string;
  /** Hours of the whole project. */
  rows: readonly SplitRow[];
  ofWeek: readonly SplitRow[];
  nameOf: (row: SplitRow) => string;
};

const NOTHING = { shop: 0, site: 0 };

const both = ({ shop, site }: typeof NOTHING) => toNumber(shop) + toNumber(site);

/** Hours by stage or by phase, of the week and in all. The names stand above their figures, so that all of it is seen. */
export function SplitTable({ title, lead, rows, ofWeek, nameOf }: Props) {
  const heads = [wt('common.shop'), wt('common.site'), wt('day.ph_week'), wt('day.ph_proj')];
  return (
    <Panel flush title={title} lead={lead}>
      <View style={[styles.row, styles.figures, styles.head]}>
        {heads.map(head => (
          <TrText key={head} style={[WT.note, styles.figure]}>
            {head}
          </TrText>
        ))}
      </View>
      {rows.map(row => {
        const week = ofWeek.find(({ key }) => key === row.key) ?? NOTHING;
        return (
          <View key={row.key} style={styles.row}>
            <TrText style={WT.text}>{nameOf(row)}</TrText>
            <View style={styles.figures}>
              {[week.shop, week.site, both(week), both(row)].map((hours, i) => (
                <TrText key={heads[i]} style={[i === 2 ? WT.bodyB : WT.text, styles.figure]}>
                  {hoursOr(hours)}
                </TrText>
              ))}
            </View>
          </View>
        );
      })}
    </Panel>
  );
}

const styles = StyleSheet.create({
  row: { gap: 2, paddingHorizontal: 16, paddingVertical: 8, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  head: { alignItems: 'flex-end', backgroundColor: W.quiet },
  figures: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  figure: { flex: 1, textAlign: 'right' },
});
