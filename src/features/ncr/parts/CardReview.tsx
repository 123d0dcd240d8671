import { useState } from 'react';
import { say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { Heading } from '../sheet/Heading';
import type { PartWork } from './usePart';

/** Accepts a part or sends it back with a reason. While that is written nothing else can be decided. */
export function CardReview({ isAccepted, work }: { isAccepted: boolean; work: PartWork }) {
  const { draft, isBusy, review, undoReview } = work;
  const { answer } = draft.values;
  const [isRejecting, setRejecting] = useState(false);

  async function decide(isOk: boolean) {
    if (!isOk && !answer.trim()) return say(wt('ncr.ck_need_note'));
    await review(isOk);
    setRejecting(false);
    await say(wt(isOk ? 'ncr.ck_ok_t' : 'ncr.ck_no_t'));
  }

  function cancel() {
    draft.drop(['answer']);
    setRejecting(false);
  }

  return (
    <>
      <Heading>{wt('ncr.fl.verified')}</Heading>
      {isAccepted ? (
        <Button kind="ghost" icon="undo" title={wt('ncr.ck_undo')} onPress={undoReview} />
      ) : isRejecting || answer ? (
        <>
          <TextField
            multiline
            maxLength={500}
            label={wt('ncr.ck_no_s')}
            placeholder={wt('ncr.ck_no_ph')}
            value={answer}
            onChangeText={text => draft.edit({ answer: text })}
          />
          <Row>
            <Button kind="pri" disabled={isBusy} title={wt('ncr.ck_no')} onPress={() => decide(false)} />
            <Button kind="ghost" title={wt('common.cancel')} onPress={cancel} />
          </Row>
        </>
      ) : (
        <Row>
          <Button kind="pri" icon="check" disabled={isBusy} title={wt('ncr.ck_ok')} onPress={() => decide(true)} />
          <Button title={wt('ncr.ck_no')} onPress={() => setRejecting(true)} />
        </Row>
      )}
    </>
  );
}
