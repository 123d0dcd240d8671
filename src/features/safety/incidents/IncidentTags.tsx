import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { shortNumber } from '@/core/written';
import { Tag } from '@/kit/Tag';
import type { HseIncident } from '../records';

export const IncidentTags = ({ incident: { lti, lost_days, status, late_actions } }: { incident: HseIncident }) => (
  <>
    {!!lti && <Tag tone="bad" text={wt('hse.st_lti', { n: shortNumber(lost_days) })} />}
    <Tag tone={status === 'closed' ? 'done' : 'prog'} text={wt(`hse.st.${status}`)} />
    {toNumber(late_actions) > 0 && <Tag tone="late" text={wt('hse.st_late', { n: late_actions })} />}
  </>
);
