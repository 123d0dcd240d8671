import { useState } from 'react';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { TrText } from '@/ui/TrText';
import { Heading } from '../sheet/Heading';
import type { PartWork } from './usePart';

type Props = { note?: string | null; mayWrite: boolean; work: PartWork };

export function CardNote({ note, mayWrite, work }: Props) {
  const { draft, hasNote, saveNote, removeNote } = work;
  const [isWriting, setWriting] = useState(false);

  async function save() {
    await saveNote();
    setWriting(false);
  }

  function cancel() {
    draft.drop(['note']);
    setWriting(false);
  }

  return (
    <>
      <Heading>{wt('ncr.note_h')}</Heading>
      {mayWrite && (isWriting || hasNote) ? (
        <>
          <DraftText draft={draft} name="note" multiline accessibilityLabel={wt('ncr.note_h')} maxLength={2000} />
          <Row>
            <Button kind="pri" title={wt('common.save')} onPress={save} />
            <Button kind="ghost" title={wt('common.cancel')} onPress={cancel} />
          </Row>
        </>
      ) : (
        <>
          <TrText style={WT.body}>{note || '—'}</TrText>
          {mayWrite && (
            <Row>
              <Button title={wt(note ? 'ncr.note_edit' : 'ncr.note_add')} onPress={() => setWriting(true)} />
              {!!note && <Button kind="ghost" title={wt('common.delete')} onPress={removeNote} />}
            </Row>
          )}
        </>
      )}
    </>
  );
}
