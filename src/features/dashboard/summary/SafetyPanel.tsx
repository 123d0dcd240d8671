import { Fragment } from 'react';
import { fmtDM } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import type { SummaryContext } from '@/features/dashboard/model';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import { TrText } from '@/ui/TrText';
import { Rows, Strong } from './Rows';

/** Health and safety: this month beside the one before. */
export function SafetyPanel({ context: { summary, pid } }: { context: SummaryContext }) {
  const title = wt('hg.ov_h_title');
  return (
    <Panel title={title} lead={wt('hg.ov_h_lead')} extra={<MoreLink title={title} href={`/hse.php?pid=${pid}`} />}>
      <Rows>
        {summary.hse?.rows.map(({ key, month, open, prev, last }) => (
          <Fragment key={key}>
            <TrText style={WT.bodyB}>{wt(`hg.ov_h_r_${key}`)}</TrText>
            <TrText style={WT.text}>
              {`${wt('hg.ov_h_c_month')}: ${numberText(month)} · ${wt('hg.ov_h_c_open')}: `}
              <Strong tone={open > 0 && 'red'}>{numberText(open)}</Strong>
              {` · ${wt('hg.ov_h_c_prev')}: ${numberText(prev)} · ${wt('hg.ov_h_c_last')}: ${fmtDM(last) || '—'}`}
            </TrText>
          </Fragment>
        ))}
      </Rows>
    </Panel>
  );
}
