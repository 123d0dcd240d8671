import { useState } from 'react';
import { View } from 'react-native';
import { useLive } from '@/core/liveStore';
import { messageOf } from '@/core/messageOf';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { AlertBox } from '@/kit/notices';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { PickedFiles } from '@/shared/forms/PickedFiles';
import { preparing } from '@/ui/photos';
import { TrText } from '@/ui/TrText';
import type { ReceiptDraft } from './draft';

type Props = {
  draft: ReceiptDraft;
  isService: boolean;
  today: string;
  onEdit: (change: Partial<ReceiptDraft>) => void;
  onBook: () => Promise<unknown>;
  onCancel: () => unknown;
  disabled: boolean;
};

/** What goes for a whole delivery: its day, its papers, and the way to book it. */
export function ReceiptForm({ draft, isService, today, onEdit, onBook, onCancel, disabled }: Props) {
  const [error, setError] = useState('');
  const isPreparing = useLive(preparing) > 0;

  async function book() {
    setError('');
    await onBook().catch(failure => setError(messageOf(failure)));
  }

  return (
    <>
      <DateField
        label={wt(isService ? 'p5.recv.svc_date' : 'p5.buy.recv_date')}
        past
        max={today}
        value={draft.date}
        onChange={date => onEdit({ date })}
        disabled={disabled}
      />
      <TextField
        label={wt('p5.buy.note_no')}
        placeholder={wt('p5.buy.ph.noteno')}
        maxLength={80}
        value={draft.note_no}
        onChangeText={note_no => onEdit({ note_no })}
        editable={!disabled}
      />
      <PickedFiles
        label={wt('p5.recv.photo')}
        files={draft.photos}
        onChange={photos => onEdit({ photos })}
        disabled={disabled}
      />
      <TextField
        multiline
        label={wt('p5.buy.note')}
        placeholder={wt('p5.buy.ph.recvnote')}
        maxLength={500}
        value={draft.note}
        onChangeText={note => onEdit({ note })}
        editable={!disabled}
      />
      {!!error && (
        <View accessible role="alert">
          <AlertBox>{error}</AlertBox>
        </View>
      )}
      <Row>
        <Button
          kind="pri"
          icon="check"
          title={wt(isService ? 'p5.recv.done_btn' : 'p5.buy.recv_btn')}
          busy={isPreparing}
          onPress={book}
          style={{ flexGrow: 1 }}
        />
        <Button title={wt('common.cancel')} disabled={disabled} onPress={onCancel} />
      </Row>
      {!isService && <TrText style={WT.cap}>{wt('p5.recv.short_hint')}</TrText>}
    </>
  );
}
