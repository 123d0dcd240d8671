import { StyleSheet, View } from 'react-native';
import type { Figure } from '@/core/data/reader';
import { upper } from '@/core/order';
import { sizeText } from '@/core/quantities';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { extensionOf } from './rules';

type Props = { name: string; size?: Figure; isOwn?: boolean };

/** A document: its kind, its name and how large it is. */
export const FileChip = ({ name, size, isOwn }: Props) => (
  <View style={styles.chip}>
    <View style={[styles.badge, isOwn && styles.own]}>
      <TrText style={WT.id}>{upper(extensionOf(name)) || '?'}</TrText>
    </View>
    <View style={styles.texts}>
      <TrText numberOfLines={1} ellipsizeMode="middle" style={WT.bodyB}>
        {name}
      </TrText>
      {Number(size) > 0 && <TrText style={WT.cap}>{sizeText(size)}</TrText>}
    </View>
  </View>
);

const styles = StyleSheet.create({
  chip: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  badge: {
    minWidth: 42,
    minHeight: 30,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderRadius: W.r.tag,
    backgroundColor: W.sel,
  },
  // The bubble around it has the other ground.
  own: { backgroundColor: W.quiet },
  texts: { flexShrink: 1 },
});
