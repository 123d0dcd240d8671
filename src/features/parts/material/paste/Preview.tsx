import { useMemo } from 'react';
import { sum } from '@/core/figures';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { ScrollTable } from '@/kit/ScrollTable';
import type { DataColumn } from '@/kit/tableLines';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { NumberField } from './columns';
import { PASTE_FIELDS } from './columns';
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
      {numberText(
        sum(imported, ({ position }) => position.weight_total_kg),
        2,
      )}{' '}
      kg
      {unread > 0 && <> · {red(t('{n} hücre okunamadı', { n: unread }))}</>}
    </TrText>
  );
}

const styles = { red: { color: W.red } };

function columnsOf(assembly: string): DataColumn<PastedRow>[] {
  const text = (key: 'assembly' | 'profile' | 'material', width: number, forAll = ''): DataColumn<PastedRow> => ({
    key,
    title: PASTE_FIELDS[key](),
    width,
    render: ({ position }) => forAll || position[key],
  });
  const number = (key: NumberField, width: number, decimals = 0): DataColumn<PastedRow> => ({
    key,
    title: PASTE_FIELDS[key](),
    width,
    num: true,
    render: ({ position, unread }) =>
      unread[key] ? (
        <TrText style={[WT.text, styles.red]}>{unread[key]}</TrText>
      ) : (
        numberText(position[key] || null, decimals)
      ),
  });
  return [
    { key: 'pos_no', title: t('Poz (sütun)'), width: 122, render: PosNo },
    text('assembly', 106, assembly),
    text('profile', 130),
    text('material', 104),
    number('qty', 76),
    number('length_mm', 80),
    number('weight_unit_kg', 94, 2),
    number('weight_total_kg', 100, 2),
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
