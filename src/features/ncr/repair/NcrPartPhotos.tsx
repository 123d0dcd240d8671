import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { LongRows } from '@/kit/LongRows';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { partStateText, photoGroups } from '../model/parts';
import { PartPhotos, usePhotoWidth } from '../parts/PartPhotos';
import type { NcrPartPhotosProps } from '../pieces';
import type { NcrPart, NcrPartPhoto } from '../records';
import { Heading } from '../sheet/Heading';

const captionOf = ({ at, by }: NcrPartPhoto) => dotted(fmtD(at), by);

/** The photos of all parts, each by stage. */
export function NcrPartPhotos({ multi }: NcrPartPhotosProps) {
  // With its gap: most groups hold a single photo, so several share a line.
  const width = usePhotoWidth() + 8;
  const parts = multi.parts.filter(({ photos }) => photos.length);
  if (!parts.length) return null;

  const draw = (part: NcrPart) => (
    <View key={part.id} style={styles.part}>
      <TrText style={WT.body}>
        <TrText style={{ fontFamily: F.b }}>{part.label}</TrText> {dotted(part.profile, partStateText(part, multi))}
      </TrText>
      <Row style={styles.groups}>
        {photoGroups(part, multi).map(({ key, caption, photos }) => (
          <View key={key} style={[styles.group, { width: photos.length * width }]}>
            <TrText style={WT.cap}>{`${caption} (${photos.length})`}</TrText>
            <PartPhotos photos={photos} caption={captionOf} />
          </View>
        ))}
      </Row>
    </View>
  );
  return (
    <>
      <Heading>{wt('ncr.ph_parts_h')}</Heading>
      <LongRows rows={parts} draw={draw} />
    </>
  );
}

const styles = StyleSheet.create({
  groups: { alignItems: 'flex-end' },
  group: { maxWidth: '100%', gap: 4 },
  part: { gap: 8, paddingVertical: 12, borderTopWidth: 1, borderTopColor: W.ln2 },
});
