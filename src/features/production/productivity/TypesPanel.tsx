import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { percentText } from '@/core/written';
import type { SteelBase } from '@/steel/model';
import { amount } from './OutputPanel';
import { Result, TablePanel } from './TablePanel';

/** How far each product type is, and what that adds to the project. */
export function TypesPanel({ base }: { base: SteelBase }) {
  'use memo';
  return (
    <TablePanel
      title={t('İŞ TÜRÜ BAZINDA İLERLEME')}
      rows={base.typeRows}
      columns={[
        { key: 'name', title: t('İŞ TÜRÜ'), width: 120, render: ({ name }) => name || t('Türsüz') },
        { key: 'qty', title: t('MİKTAR'), num: true, render: ({ qty, unit }) => amount(qty, unit) },
        { key: 'pct', title: t('İLERLEME'), num: true, render: row => percentText(row.pct, 1) },
        { key: 'weight', title: t('PROJE AĞIRLIĞI'), num: true, render: ({ weight }) => percentText(weight) },
        {
          key: 'points',
          title: t('PROJEYE KATKI'),
          num: true,
          render: row => <Result>{points((row.pct * row.weight) / 100)}</Result>,
        },
      ]}
    >
      <View style={styles.total}>
        <Result>{`${t('TOPLAM')} ${points(base.progress)}`}</Result>
      </View>
    </TablePanel>
  );
}

/** Always with decimals, so that the column adds up. */
const points = (value: number) => percentText(value, 2);

const styles = StyleSheet.create({ total: { alignItems: 'flex-end', paddingHorizontal: 12, paddingVertical: 10 } });
