import { useEffect, useRef } from 'react';
import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import { TextField } from '@/kit/TextField';
import { newerNotes } from '@/shared/forms/newerNotes';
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
  const { values, edit } = draft;
  const note = newerNotes(draft);
  // A field that goes with its screen says nothing of it.
  const leave = useRef(onLeave);
  leave.current = onLeave;
  useEffect(() => () => leave.current(), []);

  const field = (name: keyof ReportSignature, placeholder?: string) => (
    <>
      <TextField
        label={wt(`ir.sign_${name}`)}
        placeholder={placeholder}
        value={values[name]}
        maxLength={160}
        editable={report.can.write}
        onChangeText={text => edit({ [name]: text })}
        onBlur={onLeave}
      />
      {note(name)}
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
