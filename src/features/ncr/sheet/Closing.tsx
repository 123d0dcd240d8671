import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { FactLine } from '@/kit/Fact';
import { Select } from '@/kit/Select';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { causeName } from '../model/names';
import { NCR_CAUSES } from '../model/tables';
import type { StepProps } from './form';

/** Why it came to this, and what keeps it from coming again. */
export function Closing({ record, draft, canEdit }: Omit<StepProps, 'actions'>) {
  const { root_cause, preventive, closed_by, closed_at, src_done, src_done_at, src_done_by, src_done_note } = record;
  const note = newerNotes(draft);
  return (
    <>
      {canEdit ? (
        <>
          <Select
            label={wt('ncr.root_cause')}
            value={draft.values.root_cause}
            options={[['', '—'], ...NCR_CAUSES.map((cause): Option => [cause, causeName(cause)])]}
            onChange={cause => draft.edit({ root_cause: String(cause) })}
          />
          {note('root_cause', causeName)}
          <DraftText multiline label={wt('ncr.f_prev')} draft={draft} name="preventive" />
        </>
      ) : (
        <>
          <FactLine label={wt('ncr.root_cause')} value={causeName(root_cause) || wt('ncr.rc.none')} />
          <FactLine label={wt('ncr.preventive')} value={preventive} />
        </>
      )}
      {!!closed_by && <FactLine label={wt('ncr.closed_by')} value={dotted(closed_by, fmtD(closed_at))} />}
      {src_done && !!src_done_at && (
        <FactLine label={wt('ncr.src_done')} value={dotted(src_done_by, fmtD(src_done_at), src_done_note)} />
      )}
    </>
  );
}
