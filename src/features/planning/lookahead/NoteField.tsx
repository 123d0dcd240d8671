import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { oneByOne } from '@/core/oneByOne';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Fact } from '@/kit/Fact';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import type { LookaheadData } from './records';

type Props = {
  pid: number;
  /** A week ("2030-07"), or "strategy". */
  name: string;
  label: string;
  placeholder: string;
  lines: number;
  data: LookaheadData;
  query: DataQuery<LookaheadData>;
};

export const WeekNote = (props: Omit<Props, 'label' | 'placeholder' | 'lines'>) => (
  <NoteField {...props} label={wt('la.week_note')} placeholder={wt('la.note_ph')} lines={2} />
);

/** A note that saves itself when it is left. What couldn't be sent stays in it, and is marked as unsaved. */
export function NoteField({ pid, name, label, placeholder, lines, data, query }: Props) {
  const noteIn = ({ notes }: LookaheadData) => ({ note: notes[name] ?? '' });
  const stored = noteIn(data);
  const draft = useDraft(`look-ahead ${pid} ${name}`, stored, { question: null });
  const { values, newer, isDirty, edit, drop } = draft;
  const [isSaved, setSaved] = useState(false);
  const inTurn = useRef(oneByOne()).current;

  async function send({ note }: Partial<typeof stored>) {
    // The field was left and its button pressed.
    if (note === undefined) return undefined;
    const text = note.trim();
    return query.change(
      () => api(`/api/lookahead.php?a=note&pid=${pid}`, { week: name, note: text }),
      now => ({ ...now, notes: { ...now.notes, [name]: text } }),
    );
  }

  const sendOver = (look: typeof query.look) =>
    draft.saveOver({ look, read: noteIn, send: (_, changes) => send(changes) });

  /** A colleague's newer note is replaced by the button alone, by somebody who has read it. */
  async function sendUnlessNewer() {
    if (newer.note !== undefined) return undefined;
    const now = await query.look();
    return [stored.note, values.note.trim()].includes(noteIn(now).note) ? sendOver(async () => now) : undefined;
  }

  async function save(how: typeof sendUnlessNewer) {
    if (!isDirty) return;
    // A blank at its end is no change, unless something else was sent before.
    if (values.note.trim() === stored.note.trim()) edit({ note: stored.note });
    if (await inTurn(how)) setSaved(true);
  }

  const leave = () => void save(sendUnlessNewer).catch(() => {});
  const latest = useRef(leave);
  latest.current = leave;
  useEffect(() => () => latest.current(), []);

  if (!data.can_write) return <Fact label={label} value={stored.note} />;
  return (
    <View style={styles.note}>
      <TextField
        multiline
        label={label}
        placeholder={placeholder}
        maxLength={4000}
        inputStyle={{ minHeight: lines * 22 * letterScale() }}
        value={values.note}
        onChangeText={note => {
          setSaved(false);
          edit({ note });
        }}
        onBlur={leave}
      />
      <NewerNote text={newer.note} onDrop={drop} />
      <Row>
        <Button sm title={wt('common.save')} onPress={() => save(() => sendOver(query.look))} />
        <TrText aria-live="polite" style={WT.note}>
          {isDirty ? wt('la.note_unsaved') : isSaved && wt('common.saved')}
        </TrText>
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({ note: { gap: 8 } });
