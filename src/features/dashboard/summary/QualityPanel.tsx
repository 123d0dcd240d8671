import { hoursText } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { numberText, percentText } from '@/core/written';
import type { SummaryContext } from '@/features/dashboard/model';
import type { QualityRow } from '@/features/dashboard/summaryRecords';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import type { Area } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { Rows, Strong } from './Rows';
import { rejectRate } from './rules';

/** A higher share of rejections, in %, is bad. */
const MOST_REJECTED = 4;

/** What was checked in an area, and how much of it was rejected. */
export function QualityPanel({ context: { summary, pid }, area }: { context: SummaryContext; area: Area }) {
  const { rows = [], rework_h } = summary.qual?.[area] ?? {};
  return (
    <Panel
      title={wt(`hg.ov_qual_t_${area}`)}
      lead={wt('hg.ov_qual_lead')}
      extra={
        summary.view.links.quality && <MoreLink title={wt('hg.nav_kalite')} href={`/quality.php?pid=${pid}#rates`} />
      }
    >
      {rows.length ? (
        <Rows>
          {rows.map(row => (
            <Checks key={row.name} row={row} />
          ))}
          <TrText style={WT.text}>{wt('hg.q_rework', { h: hoursText(rework_h) })}</TrText>
        </Rows>
      ) : (
        <TrText style={WT.note}>{wt('hg.aw_no_rep')}</TrText>
      )}
    </Panel>
  );
}

function Checks({ row: { name, n, bad, n4, bad4, np, badp, open = 0 } }: { row: QualityRow }) {
  const rate = rejectRate(bad, n) ?? 0;
  const before = rejectRate(badp, np);
  const isWorse = before !== null && (rejectRate(bad4, n4) ?? 0) > before;
  return (
    <>
      <TrText style={WT.bodyB}>{name}</TrText>
      <TrText style={WT.text}>
        {`${wt('hg.q_r_checked')}: ${numberText(n)} · ${wt('hg.q_r_bad')}: ${numberText(bad)} · ${wt('hg.q_r_rate')}: `}
        <Strong tone={rate > MOST_REJECTED && 'red'}>{percentText(rate, 1)}</Strong>
      </TrText>
      <TrText style={WT.text}>
        {`${wt('hg.q_r_prev4')}: ${percentText(before, 1)}`}
        {before !== null && ' '}
        {before !== null && <Strong tone={isWorse ? 'red' : 'ok'}>{isWorse ? wt('hg.q_up') : wt('hg.q_down')}</Strong>}
        {` · ${wt('hg.q_r_ncr')}: `}
        <Strong tone={open > 0 && 'red'}>{open}</Strong>
      </TrText>
    </>
  );
}
