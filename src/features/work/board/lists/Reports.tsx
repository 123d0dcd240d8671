import { memo } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { Select } from '@/kit/Select';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { useBusyPress } from '@/ui/useBusyPress';
import type { BoardActions } from '../host';
import type { AwBoard, AwReportRow } from '../records';
import { AW_CHECKS } from '../rules';

type Props = {
  reports: readonly AwReportRow[];
  can: AwBoard['can'];
  /** Which of them to show: a result, a check, "sample", or all when empty. */
  wanted: string;
  onWant: (wanted: string) => void;
  onReport: BoardActions['onReport'];
};

/** What the checks of the workshop were written down as. */
export const Reports = memo(function Reports({ reports, can, wanted, onWant, onReport }: Props) {
  const options: Option[] = [
    ['', wt('common.all')],
    ...(can.sample ? [['sample', wt('hg.sample')] as const] : []),
    ['ret', wt('hg.res.ret')],
    ...AW_CHECKS.filter(check => check !== 'kk').map(check => [check, wt(`hg.ck_s.${check}`)] as const),
  ];
  const rejected = reports.filter(({ res }) => res === 'ret');
  const shown = reports.filter(
    ({ check, smp, res }) => !wanted || check === wanted || (wanted === 'sample' && smp) || res === wanted,
  );
  return (
    <Panel
      title={wt('hg.aw_reports')}
      lead={wt('hg.aw_reports_n', { n: reports.length, r: rejected.length })}
      bodyStyle={styles.body}
    >
      <Select label={wt('hg.aw_report')} value={wanted} options={options} onChange={onWant} />
      {shown.length ? (
        <LongRows
          rows={shown}
          draw={row => <ReportRow key={`${row.key} ${row.k} ${row.check}`} row={row} onReport={onReport} />}
        />
      ) : (
        <EmptyList
          none={wt('hg.aw_no_rep')}
          noMatch={wt('common.empty_filter')}
          done={null}
          hasAny={reports.length > 0}
        />
      )}
    </Panel>
  );
});

type RowProps = { row: AwReportRow; onReport: BoardActions['onReport'] };

export function ReportRow({ row, onReport }: RowProps) {
  const { key, k, check, pos, smp, res, by, date, photos, locked, mine } = row;
  const { isBusy, press } = useBusyPress(() => onReport({ unit: key, k, check }));
  return (
    <Pressable
      role="button"
      aria-busy={isBusy}
      onPress={press}
      style={({ pressed }) => [styles.row, (pressed || isBusy) && { backgroundColor: W.press }]}
    >
      <TrText style={WT.bodyB}>{dotted(pos, wt(`hg.ck_t.${check}`))}</TrText>
      <TrText style={[WT.text, res === 'ret' && { color: W.red }]}>
        {dotted(wt(`hg.res.${res || 'none'}`), by, fmtD(date))}
      </TrText>
      <TrText style={WT.note}>
        {dotted(
          smp && wt('hg.sample'),
          `${wt('hg.aw_photos')}: ${photos || '—'}`,
          wt(locked ? 'hg.aw_locked' : mine ? 'hg.q_can_fix' : 'hg.aw_editable'),
        )}
      </TrText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  body: { gap: 8 },
  row: { minHeight: 48, gap: 2, paddingVertical: 8, borderTopWidth: 1, borderTopColor: W.ln2 },
});
