import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { FactLine } from '@/kit/Fact';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { openInspectionReport } from '@/shared/report/inspectionReport';
import { TrText } from '@/ui/TrText';
import type { StepProps } from './form';

/** Who has seen that it is repaired, and the inspection that proves it. */
export function Proof({ record, draft, canEdit }: Omit<StepProps, 'actions'>) {
  const { status, verify_opts, verify_insp_id, verify_note, verified_by, verified_at } = record;
  const proof = verify_opts.find(({ id }) => id === verify_insp_id);
  const options = verify_opts.map(({ id, seq, at, by }): Option<number> => [id, dotted(`D-${seq}`, fmtD(at), by)]);
  const isOpen = canEdit && status === 'verified';
  return (
    <>
      {isOpen && (
        <>
          <Select
            label={wt('ncr.d1_verify_insp')}
            value={draft.values.verify_insp_id}
            options={[[0, '—'], ...options]}
            onChange={id => draft.edit({ verify_insp_id: id })}
          />
          <DraftText multiline label={wt('ncr.d1_verify_note')} maxLength={500} draft={draft} name="verify_note" />
        </>
      )}
      {!!verified_by && (
        <>
          <FactLine label={wt('ncr.verified_by')} value={dotted(verified_by, fmtD(verified_at))} />
          {proof && (
            <Button
              icon="list"
              title={wt('ncr.d1_verified_by_insp', { n: proof.seq })}
              onPress={() => openInspectionReport(proof.id)}
            />
          )}
          {!!verify_note && !isOpen && <TrText style={WT.body}>{verify_note}</TrText>}
        </>
      )}
    </>
  );
}
