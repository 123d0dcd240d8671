import { StyleSheet, View } from 'react-native';
import { serverText } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { push } from '@/shell/links/go';
import { openSite } from '@/shell/links/openHref';
import { partHref } from '@/shell/links/partHref';
import { pickPhotos } from '@/ui/photos';
import { type Draft, MOST_PHOTOS } from './composer/draft';
import { useComposer } from './composer/useComposer';
import { usePart } from './host';
import { progressArea } from './rules';

/** What can be recorded about the part from any of its tabs. */
export function PartActions() {
  const { pid, kind, id, data: detail, derived, tab, defArea } = usePart();
  const { me } = useSession();
  const { draft, open, addPhotos } = useComposer();
  if (detail.can_comment === false) return null;

  const write = (check: Draft['check']) => open({ at: 'top', area: defArea(check !== ''), check });

  async function photograph() {
    if (draft.at !== 'top') write('');
    if (draft.photos.length < MOST_PHOTOS) addPhotos(await pickPhotos(true));
  }

  function enterProgress() {
    const { unit } = detail;
    push({
      pathname: '/daily',
      params: { pid, area: progressArea(tab, derived, detail), part: String(unit.id), kind: unit.kind },
    });
  }

  return (
    <View style={styles.rows}>
      {me?.can.daily && (
        <Button
          kind="pri"
          icon="plus"
          title={serverText('part.enter_progress', 'İlerleme gir')}
          onPress={enterProgress}
        />
      )}
      {detail.can_check && (
        <View style={styles.row}>
          <Button icon="check" title={serverText('part.ok', 'Uygun')} onPress={() => write('ok')} style={styles.half} />
          <Button
            icon="x"
            title={serverText('part.nok', 'Uygun değil')}
            onPress={() => write('nok')}
            style={styles.half}
          />
        </View>
      )}
      <View style={styles.row}>
        {detail.can_check ? (
          <Button
            icon="cam"
            title={serverText('part.q_photo', 'Fotoğraf ekle')}
            onPress={photograph}
            style={styles.half}
          />
        ) : (
          <Button
            icon="edit"
            title={serverText('part.note_only', 'Not yaz')}
            onPress={() => write('')}
            style={styles.half}
          />
        )}
        <Button
          icon="doc"
          title={serverText('part.pdf', 'Parça dosyası')}
          onPress={() => openSite(partHref(pid, `${kind}:${id}`))}
          style={styles.half}
        />
      </View>
      {detail.can_check && <Button icon="alert" title={t('Eksik / hasar bildir')} onPress={() => write('defect')} />}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  half: { flexGrow: 1, flexBasis: '45%' },
});
