import { StyleSheet, View } from 'react-native';
import { useLeaveGuard } from '@/core/leaving';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Chips } from '@/kit/Chips';
import { Panel } from '@/kit/Panel';
import { SegTabs } from '@/kit/SegTabs';
import { Field, TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { PickedThumbs } from '@/shared/forms/PickedPhotos';
import { useRevealed } from '@/ui/keyboard';
import { PhotoButtons } from '@/ui/PhotoButtons';
import { TrText } from '@/ui/TrText';
import { usePart } from '../host';
import type { PartArea } from '../records';
import { PART_AREAS } from '../tables';
import { DefectFields } from './DefectFields';
import { CHECK_NAMES, type ComposerPlace, type Draft, isWritten, MOST_PHOTOS } from './draft';
import { useComposer } from './useComposer';

const AREAS = Object.entries(PART_AREAS) as [PartArea, string][];

/** Shows what is being written if this is its place. The one under the page's head also holds back whoever would leave. */
export function Composer({ at }: { at: ComposerPlace }) {
  const { data: detail } = usePart();
  const { draft, edit, close, addPhotos, send } = useComposer();
  const leave = useLeaveGuard(isWritten(draft) && !draft.isSending, { forget: close });
  // On a small phone the buttons that open it leave little room below them.
  const view = useRevealed(at === 'top' && draft.at === at);
  if (draft.at !== at) return null;

  const { area, check, body, photos, error, isSending } = draft;
  const [title, placeholder] = words(check);
  const n = photos.length;
  return (
    <View ref={view}>
      <Panel
        compactHeader
        title={title}
        lead={detail.unit.label}
        extra={<Button kind="ghost" icon="x" a11y={t('Kapat')} disabled={isSending} onPress={() => leave(close)} />}
        style={at !== 'top' && styles.inPanel}
        bodyStyle={styles.body}
      >
        {check === 'defect' ? (
          <DefectFields draft={draft} edit={edit} />
        ) : (
          <>
            <Field label={t('Alan')}>
              <SegTabs
                full
                options={AREAS.map(([key, name]) => [key, t(name)] as const)}
                value={area}
                onChange={next => edit({ area: next })}
              />
            </Field>
            {detail.can_check && (
              <Field label={t('Tür')}>
                <Chips
                  items={(['', 'ok', 'nok'] as const).map(key => [key, t(CHECK_NAMES[key])] as const)}
                  value={check}
                  onChange={next => edit({ check: next })}
                />
              </Field>
            )}
          </>
        )}
        <TextField
          multiline
          accessibilityLabel={t('Metin')}
          placeholder={placeholder}
          maxLength={4000}
          value={body}
          onChangeText={text => edit({ body: text })}
        />
        {detail.can_check ? (
          <>
            <PhotoButtons onPicked={addPhotos} disabled={n >= MOST_PHOTOS} />
            <PickedThumbs photos={photos} onChange={now => edit({ photos: now })} />
          </>
        ) : (
          <TrText style={WT.note}>
            {t('Not yazabilirsiniz. Kontrol sonucu ve fotoğrafı atölye, şantiye ve kalite girer.')}
          </TrText>
        )}
        {!!error && (
          <TrText role="alert" style={styles.error}>
            {error}
          </TrText>
        )}
        <View style={styles.buttons}>
          <Button title={t('Vazgeç')} disabled={isSending} onPress={() => leave(close)} />
          <Button
            title={n ? t('Kaydet ({n} fotoğraf)', { n }) : t('Kaydet')}
            busy={isSending}
            onPress={send}
            style={styles.save}
          />
        </View>
      </Panel>
    </View>
  );
}

function words(check: Draft['check']): [title: string, placeholder: string] {
  if (check === 'defect') return [t('Eksik / hasar bildir'), t('Kısa açıklama: ne eksik / nasıl hasarlı, nerede?')];
  if (check === 'ok') return [t('Kontrol: uygun'), t('Neye bakıldı? (isteğe bağlı)')];
  if (check === 'nok') return [t('Kontrol: uygun değil'), t('Ne uygun değil?')];
  return [t('Parçaya not'), t('Bu parça hakkında ne yazmak istersiniz?')];
}

const styles = StyleSheet.create({
  // Uses the room that the panel around it leaves at its sides.
  inPanel: { marginHorizontal: -10 },
  body: { gap: 12 },
  error: { ...WT.text, color: W.red },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  save: { flexGrow: 1 },
});
