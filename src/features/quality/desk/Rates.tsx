import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText, shortNumber } from '@/core/written';
import { rejectRate } from '@/features/dashboard/summary/rules';
import type { QualityRow } from '@/features/dashboard/summaryRecords';
import { Persons } from '@/features/work/board/lists/Ncrs';
import type { AwNcr } from '@/features/work/board/records';
import { workPercent } from '@/features/work/units/prefs';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { KpiGrid } from '@/kit/KpiGrid';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { AROUND_FACTS, FactRow } from './FactRow';
import type { QualityRates } from './records';
import { qualityRate, qualityTotals } from './rules';

const AREAS = ['shop', 'site'] as const;

/** A higher share of rejections, in %, is bad. */
const MOST_REJECTED = 4;

const WORKS = ['shape', 'measure', 'weld', 'paint', 'mont', 'other'];

type Props = { pid: number; rates: QualityRates; canInspect: boolean };

/** How much is rejected: at which checks, of which work, and whose. */
export const Rates = memo(function Rates({ pid, rates, canInspect }: Props) {
  const { ncr, pending, sample, rate } = rates;
  const { n, bad } = qualityTotals(rates);
  const shown = AREAS.filter(area => rates[area]?.rows.length);
  const figure = (label: string, value: unknown, sub: string) => ({
    label: wt(label),
    main: [[numberText(toNumber(value))]] as const,
    subs: [{ t: sub }],
  });
  return (
    <>
      <KpiGrid
        style={styles.figures}
        items={[
          figure('hg.q_k_checks', n, wt('hg.q_k_reports')),
          figure('hg.res.ret', bad, wt('hg.q_k_rate', { p: workPercent(rejectRate(bad, n) ?? 0) })),
          figure(
            'hg.q_k_open_ncr',
            ncr.open,
            wt('hg.aw_ncrs_n', { n: numberText(ncr.list.length), o: numberText(toNumber(ncr.open)) }),
          ),
          figure('hg.q_k_pending', pending, wt('hg.aw_check')),
          !!sample &&
            figure(
              'hg.sample',
              sample.tot,
              wt('hg.q_k_smp', { n: numberText(toNumber(sample.n)), r: shortNumber(rate) }),
            ),
        ]}
      />
      {shown.map(area => (
        <Panel
          key={area}
          title={wt(`common.${area}`)}
          lead={wt('hg.q_rework', { h: numberText(toNumber(rates[area]?.rework_h), 1) })}
          bodyStyle={AROUND_FACTS}
        >
          <LongRows stretch={12} rows={rates[area]?.rows ?? []} draw={(row, place) => <Rate key={place} row={row} />} />
        </Panel>
      ))}
      {!shown.length && <EmptyList none={wt('hg.aw_no_rep')} noMatch={null} done={null} />}
      <Panel bodyStyle={styles.body}>
        <Persons title="hg.q_by_type" persons={worksIn(ncr.list)} />
        <Persons title="hg.aw_by_doer" counted="hg.aw_err_n" persons={ncr.by_doer} />
        <Persons title="hg.aw_by_qc" persons={ncr.by_qc} />
      </Panel>
      <Panel bodyStyle={styles.readings}>
        <TrText style={WT.bodyB}>{wt('hg.q_meas')}</TrText>
        <TrText style={WT.note}>{wt('hg.q_meas_s')}</TrText>
        {canInspect && <Button title={wt('hg.q_insp')} onPress={() => openHref(`/inspections.php?pid=${pid}`)} />}
      </Panel>
    </>
  );
});

/** How many were found in each kind of work. */
function worksIn(ncrs: readonly AwNcr[]): Record<string, number> {
  const counts = WORKS.map(work => [wt(`hg.ncr_w_${work}`), sum(ncrs, ncr => Number(ncr.work === work))] as const);
  return Object.fromEntries(counts.filter(([, count]) => count));
}

function Rate({ row }: { row: QualityRow }) {
  const { name, n, bad, open } = row;
  const { current, recent, previous } = qualityRate(row);
  const isWorse = previous !== null && recent > previous;
  const before = previous !== null && dotted(workPercent(previous), wt(isWorse ? 'hg.q_up' : 'hg.q_down'));
  return (
    <FactRow
      title={name}
      facts={[
        [wt('hg.q_r_checked'), numberText(n)],
        [wt('hg.q_r_bad'), numberText(bad)],
        [wt('hg.q_r_rate'), workPercent(current), current > MOST_REJECTED],
        [wt('hg.q_r_prev4'), before || '—', isWorse],
        [wt('hg.q_r_ncr'), numberText(open), toNumber(open) > 0],
      ]}
    />
  );
}

const styles = StyleSheet.create({
  figures: { marginBottom: 0 },
  body: { gap: 16 },
  readings: { gap: 8, alignItems: 'flex-start' },
});
