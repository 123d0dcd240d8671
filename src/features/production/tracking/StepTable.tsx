import { StyleSheet, View } from 'react-native';
import { upper } from '@/core/order';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Panel } from '@/kit/Panel';
import { ScrollTable } from '@/kit/ScrollTable';
import { W } from '@/kit/tables';
import type { StepRow } from './progressFigures';

/** How far each work step is over the whole project. */
export function StepTable({ rows }: { rows: readonly StepRow[] }) {
  'use memo';
  return (
    <Panel flush title={upper(t('İş Adımı Bazında'))}>
      <ScrollTable
        rows={rows}
        keyOf={row => row.step_key}
        columns={[
          { key: 'name', title: t('İş Adımı'), width: 156 },
          { key: 'done', title: t('Yapılan (sa)'), width: 88, num: true, render: row => numberText(row.done, 1) },
          { key: 'all', title: t('Toplam (sa)'), width: 88, num: true, render: row => numberText(row.all, 1) },
          { key: 'pct', title: '%', width: 60, num: true, render: row => numberText(row.pct, 1) },
          { key: 'bar', title: '', render: row => <Bar {...row} /> },
        ]}
      />
    </Panel>
  );
}

const Bar = ({ pct, color }: StepRow) => (
  <View style={styles.track}>
    <View style={[styles.fill, { width: `${Math.min(100, pct)}%`, backgroundColor: color || W.indT }]} />
  </View>
);

const styles = StyleSheet.create({
  track: { height: 8, overflow: 'hidden', borderRadius: 4, backgroundColor: W.ln2 },
  fill: { height: 8 },
});
