import { useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { fmtD, isoWeekOf } from '@/core/dates';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { photoUrl } from '@/core/server/site';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Check } from '@/kit/Check';
import { Sheet } from '@/kit/Sheet';
import { W, WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { timeCheck } from '@/shared/forms/calendar/when';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { openSite } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { useDiary } from './host';
import { PartField } from './PartField';
import type { DiaryDay, DiaryPhoto, DiaryWeek } from './records';
import { askWeek, type Moved, setPhoto } from './requests';
import { shortDay } from './rules';
import { useParts } from './useParts';

export const formOf = ({ caption, part, pdf, ev, at }: DiaryPhoto, { date }: DiaryDay) => ({
  caption: caption ?? '',
  part: part ?? '',
  pdf: !!pdf,
  ev: ev ? at : '',
  day: date,
});

export function photoIn({ days }: DiaryWeek, id: number) {
  for (const day of days) {
    const photo = day.photos.find(each => each.id === id);
    if (photo) return { photo, day };
  }
  return undefined;
}

/** A photo of the day, large, and what is said of it. */
export function PhotoSheet({ id, onClose }: { id: number; onClose: () => void }) {
  const { pid, data: week, day, look, send, tell, open } = useDiary();
  // One that a colleague has deleted stays until the sheet is closed.
  const [first] = useState(() => photoIn(week, id));
  const found = photoIn(week, id) ?? first;
  const { photo = {} as DiaryPhoto, day: own = day } = found ?? {};
  const draft = useDraft(`diary photo ${pid} ${id}`, formOf(photo, own));
  const { values, edit, drop, leave, saveOver } = draft;
  const note = newerNotes(draft);
  const parts = useParts();
  const { photos } = day;
  const place = photos.findIndex(each => each.id === id);
  const canWrite = !!week.can_write;

  /** After the last one comes the first. */
  function go(step: number) {
    const next = photos.at((place + step) % photos.length);
    return next && leave(() => open({ sheet: 'photo', id: next.id }));
  }

  async function remove() {
    if (!(await confirm(wt('dy.del'), wt('dy.photo_del_q'), wt('dy.del'), true))) return;
    const reply = await decide({
      shown: week,
      look,
      find: now => photoIn(now, id)?.photo,
      wanted: null,
      send: () => send('photo_del', { id }),
    });
    drop();
    // It may also have moved to another week.
    if (reply) tell(wt('dy.deleted'));
    onClose();
  }

  /** After a lost answer it may stand in another week already. */
  async function lookAround() {
    const now = await look();
    const isHere = photoIn(now, id) || now.days.some(({ date }) => date === values.day);
    return isHere ? now : askWeek(pid, isoWeekOf(values.day));
  }

  async function save() {
    timeCheck([[wt('dy.p_time'), values.ev]]);
    if (values.day > week.today) throw new Error(wt('dy.err_day_future'));
    edit({ part: parts.check(values.part, photo.part ?? '') });
    const reply = await saveOver({
      look: lookAround,
      read(now) {
        const latest = photoIn(now, id);
        return latest && formOf(latest.photo, latest.day);
      },
      send: async ({ ev, ...fields }, changes): Promise<Moved | undefined> =>
        Object.keys(changes).length ? send(() => setPhoto(pid, week, { id, ev_time: ev, ...fields })) : {},
    });
    if (!reply) return;
    tell(reply.moved ? wt('dy.photo_moved', { d: fmtD(reply.moved) }) : wt('dy.saved'));
    onClose();
  }

  const hasOthers = photos.length > 1;
  const { caption, at, by, part } = photo;
  return (
    <Sheet
      visible
      title={caption || wt('dy.photo')}
      sub={place < 0 ? '' : `${place + 1} / ${photos.length}`}
      onClose={() => leave(onClose)}
      actions={[
        hasOthers && { label: `‹ ${wt('dy.prev')}`, onPress: () => go(-1) },
        hasOthers && { label: `${wt('dy.next')} ›`, onPress: () => go(1) },
        { label: wt('dy.download'), onPress: () => openSite(photo.url) },
        canWrite && { label: wt('dy.del'), kind: 'ghost', onPress: remove },
        canWrite && { label: wt('common.save'), primary: true, onPress: save },
      ]}
    >
      <Image source={{ uri: photoUrl(photo.url) }} resizeMethod="resize" resizeMode="contain" style={styles.photo} />
      <TrText style={WT.note}>{dotted(shortDay(own), at, by, !!part && wt('dy.part_lbl', { p: part }))}</TrText>
      {canWrite && (
        <>
          <DraftText draft={draft} name="caption" label={wt('dy.p_cap')} maxLength={300} />
          <Check label={wt('dy.p_pdf')} value={values.pdf} onChange={pdf => edit({ pdf })} />
          <PartField parts={parts} value={values.part} onChange={next => edit({ part: next })} />
          {note('part')}
          <TimeField label={wt('dy.p_time')} placeholder="14:30" value={values.ev} onChange={ev => edit({ ev })} />
          {note('ev')}
          <DateField
            past
            label={wt('dy.p_day')}
            hint={wt('dy.p_day_h')}
            max={week.today}
            value={values.day}
            onChange={next => edit({ day: next })}
          />
          {note('day', fmtD)}
        </>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  photo: { width: '100%', aspectRatio: 4 / 3, borderRadius: W.r.ctl, backgroundColor: W.quiet },
});
