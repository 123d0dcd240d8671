import { say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { NoteBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { timeCheck } from '@/shared/forms/calendar/when';
import { DraftText } from '@/shared/forms/DraftText';
import { NewerNote } from '@/shared/forms/NewerNote';
import { useDiary } from './host';
import { LONGEST_NOTE, Visibility, WhenField } from './noteFields';
import { type DiaryNote, type DiaryWeek, notesIn, readWeek } from './records';

const formOf = ({ body, internal, ev, at }: DiaryNote) => ({ body, internal: !!internal, time: ev ? at : '' });

export function NoteSheet({ note, onClose }: { note: DiaryNote; onClose: () => void }) {
  const { pid, data: week, look, send, tell, open } = useDiary();
  const { id, by, wrote, kind } = note;
  const noteIn = (now: DiaryWeek) => notesIn(now).find(each => each.id === id);
  const stored = noteIn(week) ?? note;
  const draft = useDraft(`diary note ${pid} ${id}`, formOf(stored));
  const { values, newer, edit, drop, leave, saveOver } = draft;

  async function save() {
    if (!values.body.trim()) return;
    timeCheck([[wt('dy.ev_time'), values.time]]);
    const reply = await saveOver({
      look,
      read(now) {
        const latest = noteIn(now);
        return latest && formOf(latest);
      },
      // Untouched, it isn't marked as edited.
      send: async ({ body, internal, time }, changes, now) =>
        Object.keys(changes).length ? send('note_edit', { id, body, internal: internal ? 1 : 0, ev_time: time }) : now,
    });
    if (!reply) return;
    tell(wt('dy.saved'));
    onClose();

    // The client reads the translation, which is that of the old text.
    const saved = noteIn(readWeek(reply));
    const isNews = saved && !saved.internal && (saved.body !== note.body || note.internal);
    if (!isNews || !Object.values(saved.tr).some(Boolean)) return;
    if (week.can_write) open({ sheet: 'translations', note: saved, isOld: true });
    else say(t('Çeviriler eski metne göre'), t('Günlüğe yazabilen birinden çevirileri de güncellemesini isteyin.'));
  }

  return (
    <Sheet
      visible
      title={wt('dy.edit_title')}
      sub={dotted(by, wt('dy.ev_wrote', { t: wrote }))}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, disabled: !values.body.trim(), onPress: save }]}
    >
      <DraftText
        draft={draft}
        name="body"
        multiline
        label={wt(kind === 'n' ? 'dy.note' : 'dy.expl1')}
        maxLength={LONGEST_NOTE}
      />
      <WhenField value={values.time} onChange={time => edit({ time })} />
      <NewerNote text={newer.time} onDrop={() => drop(['time'])} />
      <Visibility value={values.internal} onChange={internal => edit({ internal })} />
      <NoteBox>{wt('dy.edit_hint')}</NoteBox>
    </Sheet>
  );
}
