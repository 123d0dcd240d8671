import { useEffect, useRef } from 'react';
import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import { DraftText } from '@/shared/forms/DraftText';
import { Box } from './Box';
import type { ProgressReportData, ReportKind, ReportSignature } from './records';

type Props = {
  report: ProgressReportData;
  kind: ReportKind;
  draft: Draft<ReportSignature>;
  /** A field, or the whole block, was left. */
  onLeave: () => void;
};

/** Who signs the printed report. */
export function Signatures({ report, kind, draft, onLeave }: Props) {
  // A field that goes with its screen says nothing of it.
  const leave = useRef(onLeave);
  leave.current = onLeave;
  useEffect(() => () => leave.current(), []);

  const field = (name: keyof ReportSignature, placeholder?: string) => (
    <>
      <DraftText
        draft={draft}
        name={name}
        label={wt(`ir.sign_${name}`)}
        placeholder={placeholder}
        maxLength={160}
        editable={report.can.write}
        onBlur={onLeave}
      />
    </>
  );
  return (
    <Box title={wt('ir.sign_h')} hint={wt('ir.sign_hint')}>
      {field('our_co', report.party?.name || 'TAVIK')}
      {field('our_name', report.pm)}
      {kind === 'ext' && field('cl_co', report.project.client)}
      {kind === 'ext' && field('cl_name')}
    </Box>
  );
}
