import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/shell/kit/Button';
import { Panel } from '@/shell/kit/Panel';
import { WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import type { FieldReport, PartArea, PartComment } from '../records';
import { usePart } from '../view';
import { CommentRow } from './CommentRow';
import { Composer } from './Composer';
import type { ComposerPlace } from './draft';
import { ReportRow } from './ReportRow';
import { useComposer } from './useComposer';

type Note = PartComment | FieldReport;

type Props = {
  /** The composer's place in this panel, and what is written there is about. */
  at: ComposerPlace;
  area: PartArea;
  title: string;
  lead?: string;
  write?: string;
  notes: Note[];
  hasArea?: boolean;
  none?: string;
  /** Above the notes. */
  children?: ReactNode;
};

/** Notes, check results and reports, with a place to write more. */
export function NotesPanel({ at, area, title, lead, write, notes, hasArea, none, children }: Props) {
  const { D } = usePart();
  const { draft, open } = useComposer();
  const canOpen = D.can_comment !== false && draft.at !== at;
  return (
    <Panel
      title={title}
      lead={lead}
      extra={
        canOpen && (
          <Button sm icon="plus" title={write ?? t('Not / fotoğraf')} onPress={() => open({ at, area, check: '' })} />
        )
      }
      bodyStyle={styles.body}
    >
      {children}
      <Composer at={at} />
      {notes.map(note =>
        'kind' in note ? (
          <ReportRow key={`report ${note.id}`} report={note} />
        ) : (
          <CommentRow key={note.id} comment={note} hasArea={hasArea} />
        ),
      )}
      {!notes.length && <TrText style={WT.r}>{none ?? t('Henüz kayıt yok.')}</TrText>}
    </Panel>
  );
}

/** Newest first. */
export const inOrder = (notes: Note[]) =>
  [...notes].sort((a, b) => (a.created_at === b.created_at ? 0 : a.created_at < b.created_at ? 1 : -1));

const styles = StyleSheet.create({ body: { gap: 16 } });
