import { Image, StyleSheet, View } from 'react-native';
import { photoUrl } from '@/core/server/site';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { useBrokenPicture } from '@/ui/useBrokenPicture';
import { dossierFilePath, dossierPhotoPath } from '../model/paths';
import type { DossierNode } from '../model/tree';

type Props = { pid: number; image: DossierNode; link?: DossierNode };

/** A photo of the project, and the file that it is linked to. Pictures from elsewhere are only named. */
export function Photo({ pid, image, link }: Props) {
  const path = dossierPhotoPath(image.attrs.src, pid);
  const { isBroken, onError } = useBrokenPicture(path);
  const file = dossierFilePath(link?.attrs.href);
  const caption = link?.attrs.title || image.attrs.alt || '';
  return (
    <View style={styles.photo}>
      {path && !isBroken ? (
        <Image
          source={{ uri: photoUrl(path) }}
          resizeMethod="resize"
          resizeMode="contain"
          accessibilityLabel={caption}
          onError={onError}
          style={styles.image}
        />
      ) : (
        <TrText style={WT.body}>{caption || '—'}</TrText>
      )}
      {!!file && <Button sm icon="clip" title={t('Fotoğraf')} onPress={() => openHref(file)} style={styles.file} />}
    </View>
  );
}

const styles = StyleSheet.create({
  photo: { gap: 6 },
  image: { width: '100%', height: 180 },
  file: { alignSelf: 'flex-start' },
});
