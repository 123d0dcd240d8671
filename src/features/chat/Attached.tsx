import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { isYes } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { shownName } from '@/shell/links/fileNames';
import { Photo } from '@/ui/Photo';
import { TrText } from '@/ui/TrText';
import { useBusyPress } from '@/ui/useBusyPress';
import { FileChip } from './FileChip';
import type { ChatMessage } from './records';
import { chatPhotoUrl } from './useMedia';

export type MediaActions = Record<'openPhoto' | 'play' | 'openPaper', (message: ChatMessage) => Promise<unknown>>;

type Props = { pid: number; message: ChatMessage; isOwn: boolean; actions: MediaActions };

/** The photo, the voice or the document of a message, or a word that it is gone. */
export function Attached({ pid, message, isOwn, actions }: Props) {
  const { photo_id, has_thumb, was_audio, has_audio, audio_sec, file_id, file_size } = message;
  const name = shownName(message.file_name ?? '');
  return (
    <>
      {!!photo_id &&
        (isYes(has_thumb) ? (
          <PhotoPart uri={chatPhotoUrl(pid, message, 'thumb')} onPress={() => actions.openPhoto(message)} />
        ) : (
          <Gone>{wt('chat.photo_gone')}</Gone>
        ))}
      {isYes(was_audio) &&
        (isYes(has_audio) ? (
          <VoicePart seconds={Number(audio_sec) || 0} onPress={() => actions.play(message)} />
        ) : (
          <Gone>{wt('chat.voice_gone')}</Gone>
        ))}
      {!!file_id &&
        (name ? (
          <PaperPart name={name} onPress={() => actions.openPaper(message)}>
            <FileChip name={name} size={file_size} isOwn={isOwn} />
          </PaperPart>
        ) : (
          <Gone>{wt('chat.f_gone')}</Gone>
        ))}
    </>
  );
}

const Gone = ({ children }: { children: string }) => <TrText style={[WT.note, styles.gone]}>{children}</TrText>;

type PartProps = { onPress: () => Promise<unknown> };

function PhotoPart({ uri, onPress }: PartProps & { uri: string }) {
  const { isBusy, press } = useBusyPress(onPress);
  return (
    <View style={styles.photo}>
      <Photo uri={uri} w={220} h={165} onPress={press} />
      {isBusy && <ActivityIndicator size="large" color={W.onInd} style={styles.over} />}
    </View>
  );
}

function VoicePart({ seconds, onPress }: PartProps & { seconds: number }) {
  const { isBusy, press } = useBusyPress(onPress);
  return (
    <Pressable
      role="button"
      aria-label={t('Sesli mesajı çal')}
      aria-busy={isBusy}
      onPress={press}
      style={({ pressed }) => [styles.voice, pressed && styles.pressed]}
    >
      <View style={styles.disc}>
        {isBusy ? <ActivityIndicator color={W.onPri} /> : <WIcon name="play" color={W.onPri} />}
      </View>
      <TrText style={WT.body}>{t('Sesli mesaj · {s} sn', { s: seconds })}</TrText>
    </Pressable>
  );
}

function PaperPart({ name, onPress, children }: PartProps & { name: string; children: ReactNode }) {
  const { isBusy, press } = useBusyPress(onPress);
  return (
    <Pressable
      role="button"
      aria-label={`${wt('chat.f_open')}: ${name}`}
      aria-busy={isBusy}
      onPress={press}
      style={({ pressed }) => [styles.paper, pressed && styles.pressed, isBusy && styles.busy]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  gone: { fontStyle: 'italic' },
  photo: { alignSelf: 'flex-start', maxWidth: '100%' },
  over: { ...StyleSheet.absoluteFill },
  voice: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 48, borderRadius: W.r.ctl },
  pressed: { backgroundColor: W.press },
  disc: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: W.pri,
  },
  paper: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
  },
  busy: { opacity: 0.5 },
});
