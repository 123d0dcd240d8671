import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { usePart } from '../host';
import type { PartArea } from '../records';
import { newestFirst } from '../rules';
import { Composer } from './Composer';
import type { ComposerPlace } from './draft';
import { type Note, NoteList } from './NoteList';
import { useComposer } from './useComposer';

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
  const { data: detail } = usePart();
  const { draft, open } = useComposer();
  const canOpen = detail.can_comment !== false && draft.at !== at;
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
      <NoteList notes={notes} hasArea={hasArea} none={none} />
    </Panel>
  );
}

export const inOrder = (notes: Note[]) => newestFirst(notes, note => note.created_at);

const styles = StyleSheet.create({ body: { gap: 16 } });
