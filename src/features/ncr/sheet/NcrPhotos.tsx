import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { photoUrl } from '@/core/server/site';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { W, WT } from '@/kit/tables';
import { Photo } from '@/ui/Photo';
import { TrText } from '@/ui/TrText';
import { Viewer } from '@/ui/Viewer';
import { ncrPhotoPath } from '../model/photoPath';
import type { NcrPhoto } from '../records';

type Props = {
  photos: readonly NcrPhoto[];
  /** Only photos of the finding itself can be removed. The caller asks first. */
  onRemove?: (id: string) => unknown;
};

/** A record's photos, each with what it was taken for. */
export function NcrPhotos({ photos, onRemove }: Props) {
  const [openUri, setOpenUri] = useState<string | null>(null);
  return (
    <View style={styles.grid}>
      {photos.map(photo => {
        const path = ncrPhotoPath(photo);
        const uri = path && photoUrl(path);
        return (
          <View key={photo.id} style={styles.cell}>
            {uri ? (
              <Photo uri={uri} w={WIDTH} h={HEIGHT} onPress={() => setOpenUri(uri)} />
            ) : (
              <View style={styles.lost}>
                <TrText style={[WT.cap, styles.lostText]}>{wt('in.photo_bad')}</TrText>
              </View>
            )}
            <TrText style={WT.cap}>{wt(`ncr.ph.${photo.from}`)}</TrText>
            {onRemove && photo.from === 'ncr' && (
              <Button sm icon="x" title={wt('common.delete')} onPress={() => onRemove(photo.id)} />
            )}
          </View>
        );
      })}
      <Viewer uri={openUri} onClose={() => setOpenUri(null)} />
    </View>
  );
}

const WIDTH = 132;
const HEIGHT = 99;

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  cell: { width: WIDTH, maxWidth: '100%', gap: 4 },
  lost: {
    height: HEIGHT,
    justifyContent: 'center',
    padding: 8,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
  },
  lostText: { textAlign: 'center' },
});
