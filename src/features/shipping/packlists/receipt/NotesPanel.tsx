import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtDT, lateText } from '@/core/dates';
import { photoUrl } from '@/core/server/site';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import type { DeliveryNote } from '../../records';

const FIRST = 4;

type Props = {
  notes: readonly DeliveryNote[];
  /** Missing for whoever may not record one. */
  onAdd?: () => void;
};

/** What came without a package: bolts, steel plate, hired equipment. */
export function NotesPanel({ notes, onAdd }: Props) {
  const [isAll, showAll] = useState(false);
  const shown = isAll ? notes : notes.slice(0, FIRST);
  return (
    <Panel
      title={t('Paketsiz sevkiyat')}
      lead={t('Paketi olmayan teslimat (ör. cıvata, sac, kiralık ekipman): irsaliye no, plaka, tarih, fotoğraf')}
      bodyStyle={styles.notes}
    >
      {onAdd && <Button icon="plus" title={t('İrsaliye gir')} onPress={onAdd} style={styles.add} />}
      {!notes.length && <TrText style={WT.note}>{t('Henüz irsaliye yok.')}</TrText>}
      {shown.map((note, i) => (
        <NoteRow key={note.id} note={note} isFirst={!i} />
      ))}
      {shown.length < notes.length && (
        <Button kind="ghost" title={t('Tüm irsaliyeler ({n})', { n: notes.length })} onPress={() => showAll(true)} />
      )}
    </Panel>
  );
}

function NoteRow({ note, isFirst }: { note: DeliveryNote; isFirst: boolean }) {
  const { note_no, sender, plate, received_at, entered_at, by, photos } = note;
  const late = lateText(received_at, entered_at);
  return (
    <View style={[styles.note, !isFirst && styles.rule]}>
      <TrText style={WT.bodyB}>
        {!!note_no && <TrText style={WT.id}>{note_no} </TrText>}
        {dotted(sender, plate) || t('İrsaliye')}
      </TrText>
      <TrText style={WT.note}>{dotted(fmtDT(received_at).trim(), by)}</TrText>
      {!!late && <TrText style={WT.cap}>{late}</TrText>}
      {!!note.note && <TrText style={WT.text}>{note.note}</TrText>}
      <Thumbs size={76} photos={photos.map(path => ({ uri: photoUrl(path) }))} />
    </View>
  );
}

const styles = StyleSheet.create({
  notes: { gap: 10 },
  add: { alignSelf: 'flex-start' },
  note: { gap: 3 },
  rule: { paddingTop: 10, borderTopWidth: 1, borderTopColor: W.ln2 },
});
