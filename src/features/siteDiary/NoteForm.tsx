import { type RefObject, useEffect } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { lang } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { TextField } from '@/kit/TextField';
import { W } from '@/kit/tables';
import { timeCheck } from '@/shared/forms/calendar/when';
import { useDiary } from './host';
import { LONGEST_NOTE, Visibility, WhenField } from './noteFields';
import { type DiaryNote, type DiaryWeek, notesIn } from './records';
import { postChange } from './requests';
import { foreignLang } from './rules';
import { draftOf, noteDays } from './useDay';

const NEW = { body: '', time: '', tr: '' };
const SHARED = { internal: false };

type Props = Pick<DiaryNote, 'kind'> & { field?: RefObject<TextInput | null> };

/** A new note for the day on screen: what is typed goes along when he looks at another day of the week. */
export function NoteForm({ kind, field }: Props) {
  const { pid, data: week, day, look, send } = useDiary();
  const name = draftOf(kind, pid, week);
  const { values, isDirty, edit, save } = useDraft(name, NEW);
  const createOnce = useCreateOnce<number, Partial<DiaryWeek> | undefined>(name, isDirty);
  // Stays for the next note, and with one that outlives the app: otherwise the client would read it.
  const visibility = useDraft(`${name} visibility`, SHARED, { question: null });
  const { internal } = visibility.values;
  const { body, time, tr } = values;
  const other = internal ? undefined : foreignLang(week);

  useEffect(() => {
    if (!isDirty) visibility.drop();
  }, []);

  useEffect(() => noteDays(name).write(isDirty ? day.date : ''), [name, isDirty, day.date]);

  async function add() {
    timeCheck([[wt('dy.ev_time'), time]]);
    const fields = {
      day: day.date,
      kind,
      body: body.trim(),
      internal: internal ? 1 : 0,
      src: lang(),
      ev_time: time,
      ...(other && tr.trim() && { [`tr_${other}`]: tr.trim() }),
    };
    await save(() =>
      createOnce({
        known: notesIn(week).map(({ id }) => id),
        body: fields,
        send: () => send(() => postChange(pid, week, 'note_add', fields)),
        async find(isMine) {
          const now = await look();
          return notesIn(now).some(note => isMine(note.id, note.body)) ? { reply: now } : undefined;
        },
      }),
    );
  }

  const isNote = kind === 'n';
  return (
    <View style={styles.form}>
      <TextField
        ref={field}
        multiline
        placeholder={wt(isNote ? 'dy.note_ph' : 'dy.expl_ph')}
        maxLength={LONGEST_NOTE}
        value={body}
        onChangeText={text => edit({ body: text })}
      />
      {/* Nobody needs the rest before he has begun to write. */}
      {isDirty && (
        <>
          <WhenField value={time} onChange={next => edit({ time: next })} />
          <Visibility
            hint={wt('dy.internal_tip')}
            value={internal}
            onChange={next => visibility.edit({ internal: next })}
          />
          {other && (
            <TextField
              multiline
              placeholder={wt('dy.tr_ph', { l: wt(`dy.lname.${other}`) })}
              maxLength={LONGEST_NOTE}
              value={tr}
              onChangeText={text => edit({ tr: text })}
            />
          )}
          <Button kind="pri" title={wt('dy.add')} disabled={!body.trim()} onPress={add} style={styles.add} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 10, padding: 10, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
  add: { alignSelf: 'flex-start' },
});
