import { StyleSheet } from 'react-native';
import { fmtD, fmtDT } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { W, WT } from '@/kit/tables';
import type { SteelBase } from '@/steel/model';
import { TrText } from '@/ui/TrText';
import type { ProgressChange } from '../records';
import { changeNamer, sourceOf } from './changes';
import { TablePanel } from './TablePanel';

/** Who changed which progress, the latest first. */
export function HistoryPanel({ base, rows }: { base: SteelBase; rows: readonly ProgressChange[] }) {
  'use memo';
  const { partOf, stepsOf } = changeNamer(base);
  return (
    <TablePanel
      title={t('İLERLEME GEÇMİŞİ')}
      lead={t('Kim, ne zaman, hangi yüzdeyi değiştirdi. Gerçekleşme tarihi ile sisteme kayıt tarihi ayrı tutulur.')}
      empty={t('Henüz ilerleme kaydı yok.')}
      rows={rows}
      columns={[
        { key: 'changed_at', title: t('KAYIT ZAMANI'), width: 100, render: ({ changed_at }) => fmtDT(changed_at) },
        { key: 'work_date', title: t('GERÇEKLEŞME'), render: row => fmtD(row.work_date) },
        { key: 'part', title: t('PARÇA (GRUP / POZ)'), width: 150, render: partOf },
        { key: 'steps', title: t('İŞ ADIMI'), width: 170, render: stepsOf },
        { key: 'old_pct', title: t('ESKİ'), width: 80, num: true, render: row => numberText(row.old_pct, 1) },
        { key: 'new_pct', title: t('YENİ'), width: 80, num: true, render: row => <NewPct row={row} /> },
        { key: 'source', title: t('KAYNAK'), width: 170, render: sourceOf },
        { key: 'changed_by', title: t('KİM'), width: 150 },
        { key: 'reason', title: t('AÇIKLAMA'), width: 220 },
      ]}
    />
  );
}

function NewPct({ row: { old_pct, new_pct } }: { row: ProgressChange }) {
  const isLower = toNumber(new_pct) < toNumber(old_pct);
  return <TrText style={[WT.text, styles.newPct, isLower && styles.lower]}>{numberText(new_pct, 1)}</TrText>;
}

const styles = StyleSheet.create({
  newPct: { fontFamily: WT.bodyB.fontFamily },
  lower: { color: W.red },
});
