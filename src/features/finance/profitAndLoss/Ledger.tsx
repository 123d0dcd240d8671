import { StyleSheet, View } from 'react-native';
import { dotted, t } from '@/core/texts';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { dayText } from '../cashPlan/rules';
import type { PnlHost } from './host';
import type { LedgerRow } from './model';
import { moveStyles } from './moveStyles';

/** Every movement, and what is left after it. */
export function Ledger({ host: { ledger, money } }: { host: PnlHost }) {
  return (
    <Panel
      flush
      title={t('Hareketler')}
      lead={t(
        'Her satır bakiyeden düşer ya da ekler. Beklenen giderler en altta ayrı gösterilir — kesinleşince rozetini değiştir.',
      )}
    >
      <LongRows rows={ledger.rows} draw={row => <Move key={row.id} row={row} money={money} />} />
    </Panel>
  );
}

function Move({ row, money }: { row: LedgerRow; money: PnlHost['money'] }) {
  const { text, day, category, moved, balance, isExpected } = row;
  return (
    <View style={moveStyles.row}>
      <View style={moveStyles.texts}>
        <TrText style={WT.bodyB}>{text}</TrText>
        <TrText style={WT.note}>{dotted(day && dayText(day), category)}</TrText>
        {isExpected && <Tag tone="soon" text={t('Beklenen')} />}
      </View>
      <View style={styles.amounts}>
        <TrText style={[WT.text, { color: moved < 0 ? W.red : W.ok }]}>
          {`${moved < 0 ? '−' : '+'} ${money(Math.abs(moved))}`}
        </TrText>
        <TrText style={WT.bodyB}>{money(balance)}</TrText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  amounts: { alignItems: 'flex-end', marginLeft: 'auto' },
});
