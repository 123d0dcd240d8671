import { fmtD } from '@/core/dates';
import { useLive } from '@/core/liveStore';
import { wt } from '@/core/server/webDict';
import { PhotoPick } from '@/kit/PhotoPick';
import { half, Row } from '@/kit/Row';
import { Sheet, type SheetAction } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { newerNotes } from '@/shared/forms/newerNotes';
import { preparing } from '@/ui/photos';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import { ProfileField } from './ProfileField';
import { photoOf } from './requests';
import { pastText } from './rules';
import { type EntryProps, useEntry } from './useEntry';
import { WeightField } from './WeightField';

type Props = EntryProps & {
  /** What became of the entry before. */
  news?: string;
  /** Closes the sheet, with what is to be said; or goes on with the next entry. */
  onDone: (news?: string, isNext?: boolean) => void;
};

/** A piece that was taken down: a new one, or one of the log to change, check or delete. */
export function EntrySheet({ news, onDone, ...entry }: Props) {
  const { pid, log, query, row } = entry;
  const { values, newer, edit, drop, photo, setPhoto, leave, store, setChecked, remove } = useEntry(entry);
  const isPreparing = useLive(preparing) > 0;

  async function finish(deed: Promise<string | undefined>, isNext = false) {
    const told = await deed;
    // Undefined when he has thought better of it.
    if (told !== undefined) onDone(told, isNext);
  }

  const actions: SheetAction[] = row
    ? [{ label: wt('dm.del'), kind: 'ghost', onPress: () => finish(remove(row)) }]
    : [{ label: wt('dm.save_next'), onPress: () => finish(store(), true) }];
  if (row?.check || row?.checked) {
    const label = wt(row.check ? 'dm.check_btn' : 'dm.uncheck');
    actions.push({ label, onPress: () => finish(setChecked(row, !!row.check)) });
  }
  actions.push({ label: wt('dm.save'), primary: true, onPress: () => finish(store()) });

  const note = newerNotes({ newer, drop });
  const stored = row?.photo && { uri: photoOf(pid, row) };
  const shownPhoto = photo ? { uri: photo.uri, onRemove: () => setPhoto() } : stored;
  return (
    <Sheet
      visible
      title={wt(row ? 'dm.edit' : 'dm.new')}
      sub={row?.pos ?? news}
      onClose={() => leave(onDone)}
      // While one runs, all wait: otherwise a piece is booked twice.
      actions={actions.map(action => ({ ...action, disabled: query.busy || isPreparing }))}
    >
      <Row>
        <DateField
          past
          style={half}
          label={wt('dm.f_date')}
          max={log.today}
          value={values.d}
          onChange={d => edit({ d })}
        />
        <TextField
          style={half}
          label={wt('dm.f_pos')}
          placeholder={wt('dm.f_pos_ph', { p: row?.pos_auto ? row.pos : log.next_pos })}
          maxLength={40}
          value={values.pos}
          onChangeText={pos => edit({ pos })}
        />
      </Row>
      {note('d', fmtD)}
      {note('pos')}
      <ProfileField value={values.profile} onChange={profile => edit({ profile })} />
      {note('profile')}
      <Row>
        <TextField
          style={half}
          label={wt('dm.f_len')}
          keyboardType="decimal-pad"
          maxLength={9}
          value={values.len}
          onChangeText={len => edit({ len })}
        />
        <TextField
          style={half}
          label={wt('dm.f_qty')}
          keyboardType="number-pad"
          maxLength={6}
          value={values.qty}
          onChangeText={qty => edit({ qty })}
        />
      </Row>
      {note('len')}
      {note('qty')}
      <WeightField form={values} row={row} onChange={kg => edit({ kg })} />
      {note('kg', kg => kg ?? '')}
      <TextField
        multiline
        label={wt('dm.f_note')}
        maxLength={500}
        value={values.note}
        onChangeText={text => edit({ note: text })}
      />
      {note('note')}
      <PhotoPick label={wt('dm.f_photo')} disabled={query.busy} onPicked={([picked]) => setPhoto(picked)} />
      {shownPhoto && <Thumbs photos={[shownPhoto]} />}
      {row && <TrText style={WT.note}>{pastText(row)}</TrText>}
    </Sheet>
  );
}
