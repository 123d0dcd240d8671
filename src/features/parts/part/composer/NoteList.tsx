import { memo } from 'react';
import { t } from '@/core/texts';
import { LongRows } from '@/kit/LongRows';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { FieldReport, PartComment } from '../records';
import { CommentRow } from './CommentRow';
import { ReportRow } from './ReportRow';

export type Note = PartComment | FieldReport;

type Props = { notes: readonly Note[]; hasArea?: boolean; none?: string };

/** Apart from the panel, which is drawn again with every letter that is written there. */
export const NoteList = memo(function NoteList({ notes, hasArea, none }: Props) {
  if (!notes.length) return <TrText style={WT.note}>{none ?? t('Henüz kayıt yok.')}</TrText>;
  return (
    <LongRows
      gap={16}
      rows={notes}
      draw={note =>
        'kind' in note ? (
          <ReportRow key={`report ${note.id}`} report={note} />
        ) : (
          <CommentRow key={note.id} comment={note} hasArea={hasArea} />
        )
      }
    />
  );
});
