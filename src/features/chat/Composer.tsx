import { StyleSheet, View } from 'react-native';
import { addDays, fmtD, today } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { CONTROL, W, WT } from '@/kit/tables';
import { useCalendar } from '@/shared/forms/calendar/useCalendar';
import { Chip } from '@/ui/Chip';
import { KInput } from '@/ui/Field';
import { useKb } from '@/ui/keyboard';
import { letterScale } from '@/ui/letterScale';
import { Enclosures } from './Enclosures';
import { MOST_PHOTOS, pickPaper, pickPhoto } from './picking';
import { RecordingRow } from './RecordingRow';
import { useComposer, type Composer as Writing } from './sending';
import type { Messages } from './useMessages';
import { useRecording } from './useRecording';

type Props = { pid: number; messages: Messages; onFocus: () => void };

/** Where a message is written: its text, what goes with it, and the day that it is about. */
export function Composer({ pid, messages, onFocus }: Props) {
  const writing = useComposer(pid, messages);
  const { draft, enclosed, isBusy, edit, enclose, send } = writing;
  const { photos, paper, voice } = enclosed;
  const { kbOpen } = useKb();
  const recording = useRecording((said, isSent) => {
    enclose({ voice: said });
    if (isSent) send();
  });
  if (recording.length !== null) return <RecordingRow ms={recording.length} onEnd={recording.finish} />;

  const isFull = isBusy || !!paper || !!voice;
  const hasMore = photos.length > 0 || !!paper || !!voice;
  const hasOptions = !kbOpen || draft.askPm || !!draft.day;
  return (
    <View style={styles.composer}>
      {hasOptions && <Options writing={writing} pm={messages.chat.pm} />}
      <Enclosures {...{ enclosed, enclose, isBusy }} />
      <View style={styles.row}>
        <Button
          kind="ghost"
          icon="cam"
          a11y={t('Fotoğraf çek')}
          disabled={isFull || photos.length >= MOST_PHOTOS}
          onPress={() => pickPhoto(true, writing)}
        />
        <Button
          kind="ghost"
          icon="img"
          a11y={wt('chat.photo')}
          disabled={isFull || photos.length >= MOST_PHOTOS}
          onPress={() => pickPhoto(false, writing)}
        />
        <Button
          kind="ghost"
          icon="clip"
          a11y={wt('chat.f_attach')}
          disabled={isFull || photos.length > 0}
          onPress={() => pickPaper(writing)}
        />
        <View style={styles.writing}>
          <KInput
            multiline
            maxLength={4000}
            value={draft.body}
            onChangeText={body => edit({ body })}
            onFocus={onFocus}
            placeholder={wt('chat.ph')}
            style={[WT.body, styles.input]}
          />
          {hasMore || draft.body.trim() ? (
            <Button
              kind="pri"
              icon="send"
              a11y={photos.length ? t('Fotoğrafları gönder') : wt('chat.send') || t('Gönder')}
              busy={isBusy}
              onPress={send}
            />
          ) : (
            <Button icon="mic" a11y={t('Sesli mesaj kaydet')} disabled={isBusy} onPress={recording.start} />
          )}
        </View>
      </View>
    </View>
  );
}

/** Whom the message asks, and which day it is about: today needn't be said. */
function Options({ writing: { draft, edit }, pm }: { writing: Writing; pm: string }) {
  const [calendar, openCalendar] = useCalendar({
    canClear: true,
    title: wt('chat.ev_hint'),
    min: addDays(today(), -730),
    max: today(),
    value: draft.day,
    onChange: day => edit({ day: day === today() ? '' : day }),
  });
  return (
    <View style={styles.options}>
      {!!pm && (
        <View style={styles.option}>
          <Check label={wt('chat.ask_pm', { n: pm })} value={draft.askPm} onChange={askPm => edit({ askPm })} />
        </View>
      )}
      <Chip
        label={draft.day ? wt('chat.ev_for', { d: fmtD(draft.day) }) : wt('chat.ev')}
        on={!!draft.day}
        onPress={openCalendar}
      />
      {calendar}
    </View>
  );
}

const styles = StyleSheet.create({
  composer: { gap: 6, padding: 8, borderTopWidth: 1, borderTopColor: W.ln },
  options: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12 },
  option: { flexGrow: 1, flexBasis: 150 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end' },
  // Large letters need the whole line.
  writing: { flexDirection: 'row', alignItems: 'flex-end', flexGrow: 1, flexBasis: 200 * letterScale() },
  input: {
    flex: 1,
    minHeight: CONTROL,
    maxHeight: 120,
    marginRight: 6,
    paddingHorizontal: 10,
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: W.fld,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
});
