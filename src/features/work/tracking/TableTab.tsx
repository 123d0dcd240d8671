import { memo, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { sum } from '@/core/figures';
import { withUnit } from '@/core/quantities';
import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
import { EmptyList } from '@/kit/EmptyList';
import { ScrollTable } from '@/kit/ScrollTable';
import { SegTabs } from '@/kit/SegTabs';
import { WT } from '@/kit/tables';
import type { SteelBase } from '@/steel/model';
import type { TrackingUnit } from '@/steel/units';
import { TrText } from '@/ui/TrText';
import { columnsOf } from './columns';

type Props = {
  base: SteelBase;
  units: readonly TrackingUnit[];
  /** Stays the same function. */
  onPress: (unit: TrackingUnit) => void;
};

/** The parts with how far they are, one row each. */
export const TableTab = memo(function TableTab({ base, units, onPress }: Props) {
  const [isDetailed, setDetailed] = useState(false);
  // A change of progress leaves the steps alone, and with them all rows but one.
  const columns = useMemo(() => columnsOf(base, isDetailed), [base.raw.steps, isDetailed]);
  const total = useMemo(() => totalOf(units), [units]);
  return (
    <View style={styles.table}>
      <View style={styles.head}>
        <TrText style={[WT.text, styles.count]}>
          <TrText style={WT.bodyB}>{numberText(units.length)}</TrText> {t('satır')}
        </TrText>
        <SegTabs
          sm
          value={isDetailed}
          onChange={setDetailed}
          options={[
            [false, t('Sade')],
            [true, t('Ayrıntılı')],
          ]}
        />
      </View>
      {units.length ? (
        <>
          <ScrollTable columns={columns} rows={units} keyOf={({ key }) => key} onRowPress={onPress} />
          <View style={styles.foot}>
            <TrText style={WT.bodyB}>{total}</TrText>
            {base.phases?.length !== 0 && (
              <TrText style={WT.note}>
                {t(
                  'Hızlı giriş: satıra dokunun, adımların yüzdesini yazın. Girilen yüzde toplam (kümülatif) gerçekleşmedir: %30 olan kaynak %50 olduysa 50 yazın.',
                )}
              </TrText>
            )}
          </View>
        </>
      ) : (
        <EmptyList
          none={t('Henüz parça yok.')}
          noMatch={t('Bu süzgeçle parça yok.')}
          done={null}
          hasAny={base.units.length > 0}
        />
      )}
    </View>
  );
});

function totalOf(units: readonly TrackingUnit[]) {
  const amounts = new Map<string, number>();
  for (const { unit, qty } of units) amounts.set(unit, (amounts.get(unit) ?? 0) + qty);
  return dotted(
    t('Toplam · {n} satır', { n: numberText(units.length) }),
    t('{n} adet', { n: numberText(sum(units, ({ count }) => count)) }),
    ...[...amounts].map(([unit, qty]) => withUnit(qty, unit)),
  );
}

const styles = StyleSheet.create({
  table: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12 },
  count: { flex: 1 },
  foot: { gap: 4, padding: 12 },
});
