import { Image, View } from 'react-native';
import { W } from '@/kit/tables';
import { photoAddress } from './address';

type Props = { pid: number; photo: string | undefined; side: number };

/** A small square picture; its place stays empty until it is there, or when it can't be loaded. */
export const Thumb = ({ pid, photo, side }: Props) => (
  <View style={{ width: side, height: side, overflow: 'hidden', borderRadius: W.r.tag, backgroundColor: W.ln2 }}>
    {photo && <Image source={{ uri: photoAddress(pid, photo, 'thumb') }} style={{ width: side, height: side }} />}
  </View>
);
