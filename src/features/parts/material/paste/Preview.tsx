import { useMemo } from 'react';
import { f0, f2, sum } from '@/core/figures';
import { t } from '@/core/texts';
import { ScrollTable } from '@/kit/ScrollTable';
import type { DataColumn } from '@/kit/tableLines';
import { W, WT } from '@/kit/tables';
import { ST } from '@/steel/texts';
import { TrText } from '@/ui/TrText';
import type { NumberField } from './columns';
import type { PastedRow } from './toPos';

/** The pasted rows as they would be saved, all in one assembly if it is given; what is left out or unread is red. */
export function Preview({ rows, assembly }: { rows: readonly PastedRow[]; assembly: string }) {
  const columns = useMemo(() => columnsOf(assembly), [assembly]);
  return <ScrollTable columns={columns} rows={rows} />;
}

/** What becomes of the rows: in view also where there are thousands. */
export function PreviewSummary({ rows }: { rows: readonly PastedRow[] }) {
  const imported = rows.filter(({ skipped }) => !skipped);
  const stored = rows.filter(({ skipped }) => skipped === 'stored').length;
  const skipped = rows.length - imported.length - stored;
  const unread = sum(imported, row => Object.values(row.unread).filter(Boolean).length);
  const red = (text: string) => <TrText style={styles.red}>{text}</TrText>;
  return (
    <TrText style={WT.text}>
      {t('{n} satır aktarılacak', { n: imported.length })}
      {stored > 0 && ` · ${t('{n} satır zaten kayıtlı', { n: stored })}`}
      {skipped > 0 && <> · {red(t('{n} atlanacak', { n: skipped }))}</>} ·{' '}
      {f2(sum(imported, ({ position }) => position.weight_total_kg))} kg
      {unread > 0 && <> · {red(t('{n} hücre okunamadı', { n: unread }))}</>}
    </TrText>
  );
}

const styles = { red: { color: W.red } };

function columnsOf(assembly: string): DataColumn<PastedRow>[] {
  const text = (key: 'assembly' | 'profile' | 'material', width: number, forAll = ''): DataColumn<PastedRow> => ({
    key,
    title: ST(`c_${key}`),
    width,
    render: ({ position }) => forAll || position[key],
  });
  const number = (key: NumberField, title: string, width: number, write: typeof f0): DataColumn<PastedRow> => ({
    key,
    title: ST(title),
    width,
    num: true,
    render: ({ position, unread }) =>
      unread[key] ? <TrText style={[WT.text, styles.red]}>{unread[key]}</TrText> : write(position[key]),
  });
  return [
    { key: 'pos_no', title: ST('c_pos'), width: 122, render: PosNo },
    text('assembly', 106, assembly),
    text('profile', 130),
    text('material', 104),
    number('qty', 'c_qty', 76, f0),
    number('length_mm', 'c_length', 80, value => (value ? f0(value) : '')),
    number('weight_unit_kg', 'c_kg_each', 94, f2),
    number('weight_total_kg', 'c_kg_total', 100, f2),
  ];
}

function PosNo({ position: { pos_no }, skipped }: PastedRow) {
  const reasons = { unnumbered: t('poz no boş'), heading: t('ara başlık'), total: t('toplam satırı') };
  const reason = skipped && { ...reasons, stored: t('zaten kayıtlı') }[skipped];
  return (
    <>
      {/* A heading holds long words. */}
      {!!pos_no && <TrText style={reason ? WT.text : WT.bodyB}>{pos_no}</TrText>}
      {reason && <TrText style={[WT.cap, skipped !== 'stored' && styles.red]}>{reason}</TrText>}
    </>
  );
}
