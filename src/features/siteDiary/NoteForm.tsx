import { type RefObject, useEffect } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { useRecordForm } from '@/core/useRecordForm';
import { Button } from '@/kit/Button';
import { TextField } from '@/kit/TextField';
import { W } from '@/kit/tables';
import { timeCheck } from '@/shared/forms/calendar/when';
import { useDiary } from './host';
import { LONGEST_NOTE, Visibility, WhenField } from './noteFields';
import type { DiaryNote } from './records';
import { postChange } from './requests';
import { foreignLang } from './rules';
import { noteDays } from './useDay';

const NEW = { body: '', time: '', tr: '' };
const SHARED = { internal: false };

type Props = Pick<DiaryNote, 'kind'> & {
  /** Of its draft. */
  name: string;
  field?: RefObject<TextInput | null>;
};

/** A new note for the day on screen. */
export function NoteForm({ kind, name, field }: Props) {
  const { pid, data: week, day, look, send } = useDiary();
  // Stays for the next note, and with one that outlives the app: otherwise the client would read it.
  const visibility = useDraft(`${name} visibility`, SHARED, { question: null });
  const { internal } = visibility.values;
  const other = internal ? undefined : foreignLang(week);
  // Both may be others by a second try.
  const words = (date: string, isInternal: boolean, text: string) =>
    dotted(fmtD(date), isInternal && wt('dy.vis_int'), text.trim());
  const { values, isDirty, edit, store } = useRecordForm({
    name,
    isInline: true,
    host: { data: week, look },
    rows: ({ days }) => days.flatMap(({ date, notes, expl }) => [...notes, ...expl].map(note => ({ ...note, date }))),
    by: ({ by }) => by,
    formOf: () => NEW,
    textOf: ({ body }) => words(day.date, internal, body),
    check: ({ time }) => timeCheck([[wt('dy.ev_time'), time]]),
    create({ body, time, tr }) {
      const fields = {
        day: day.date,
        kind,
        body: body.trim(),
        internal: internal ? 1 : 0,
        src: lang(),
        ev_time: time,
        ...(other && tr.trim() && { [`tr_${other}`]: tr.trim() }),
      };
      return send(() => postChange(pid, week, 'note_add', fields));
    },
    found: ({ date, internal: isInternal, body }, now) => ({ text: words(date, !!isInternal, body), reply: now }),
  });
  const { body, time, tr } = values;

  useEffect(() => {
    if (!isDirty) visibility.drop();
  }, []);

  useEffect(() => noteDays(name).write(isDirty ? day.date : ''), [name, isDirty, day.date]);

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
          <Button kind="pri" title={wt('dy.add')} disabled={!body.trim()} onPress={store} style={styles.add} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 10, padding: 10, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
  add: { alignSelf: 'flex-start' },
});
