import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { TrText } from '@/ui/TrText';
import { AddPhotos } from './AddPhotos';
import type { FormProps } from './form';
import { Heading } from './Heading';

type Props = FormProps & { onSave(isDone: boolean): unknown };

/** What was done, told by whoever did it. */
export function RepairReport({ record, draft, actions, onSave }: Props) {
  const { can_fix, fix_note, fix_at, fix_by } = record;
  if (!can_fix && !fix_note && !fix_at) return null;
  return (
    <>
      <Heading>{wt('ncr.fix_h')}</Heading>
      {!!fix_at && <TrText style={WT.text}>{wt('ncr.fix_done_by', { n: fix_by, d: fmtD(fix_at) })}</TrText>}
      {can_fix ? (
        <>
          <TrText style={WT.note}>{wt('ncr.fix_hint')}</TrText>
          <DraftText
            multiline
            label={wt('ncr.fix_note')}
            placeholder={wt('ncr.fix_ph')}
            maxLength={4000}
            draft={draft}
            name="fix_note"
          />
          <AddPhotos action="fix_upload" label="ncr.fix_photo" draft={draft} actions={actions} />
          <Row>
            <Button title={wt('ncr.fix_save')} onPress={() => onSave(false)} />
            <Button icon="check" title={wt('ncr.fix_done')} onPress={() => onSave(true)} />
          </Row>
        </>
      ) : (
        !!fix_note && <TrText style={WT.body}>{fix_note}</TrText>
      )}
    </>
  );
}
