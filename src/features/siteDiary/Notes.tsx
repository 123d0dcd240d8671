import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { useDiary } from './host';
import { NoteForm } from './NoteForm';
import { type DiaryNote, notesIn } from './records';
import { draftFor } from './useDay';

type Props = Omit<ComponentProps<typeof NoteForm>, 'name'> & { notes: readonly DiaryNote[] };

/** What people have written about a day, and room for more. */
export function Notes({ notes, ...form }: Props) {
  const { pid, data: week, day } = useDiary();
  const name = draftFor(form.kind, pid, week, day.date);
  return (
    <View style={styles.notes}>
      {notes.map(note => (
        <Note key={note.id} note={note} />
      ))}
      {!notes.length && <TrText style={WT.text}>{wt('dy.none_yet')}</TrText>}
      {week.can_write && <NoteForm key={name} name={name} {...form} />}
    </View>
  );
}

function Note({ note }: { note: DiaryNote }) {
  const { pid, data: week, look, send, tell, open } = useDiary();
  const { id, by, at, body, internal, src, tr, edited, can_del } = note;
  const clientLang = week.client?.lang || 'de';
  const translated = ['de', 'tr', 'en'].filter(code => code !== src && tr[code]);
  const isUnread = src !== clientLang && !tr[clientLang];
  const isTranslatable = !!week.can_write && !internal;

  async function remove() {
    if (!(await confirm(wt('dy.del'), wt('dy.del_q'), wt('dy.del'), true))) return;
    await decide({
      shown: week,
      look,
      find: now => notesIn(now).find(each => each.id === id),
      wanted: null,
      send: () => send('note_del', { id }),
    });
    forgetSheets<{ note?: DiaryNote }>(`diary ${pid} ${week.yr} ${week.kw}`, sheet => sheet.note?.id === note.id);
    tell(wt('dy.deleted'));
  }

  return (
    <View style={[styles.note, internal && styles.internal]}>
      <Row>
        <TrText style={WT.bodyB}>{by}</TrText>
        <TrText style={WT.note}>{at}</TrText>
        {internal && <Tag tone="mut" text={wt('dy.internal_tag')} />}
        {!internal && translated.length > 0 && <Tag tone="done" text={translated.join(' ').toUpperCase()} />}
        {!internal && isUnread && <Tag tone="soon" text={wt('dy.tr_miss', { l: clientLang.toUpperCase() })} />}
        {edited && <TrText style={WT.cap}>{wt('dy.edited')}</TrText>}
      </Row>
      <TrText selectable style={WT.body}>
        {body}
      </TrText>
      {(isTranslatable || can_del) && (
        <Row>
          {isTranslatable && (
            <Button sm kind="ghost" title={wt('dy.tr_btn')} onPress={() => open({ sheet: 'translations', note })} />
          )}
          {can_del && <Button sm kind="ghost" title={wt('dy.edit')} onPress={() => open({ sheet: 'note', note })} />}
          {can_del && <Button sm kind="ghost" title={wt('dy.del')} onPress={remove} />}
        </Row>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  notes: { gap: 10, marginTop: 8 },
  note: { gap: 4, padding: 10, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
  internal: { backgroundColor: W.quiet },
});
