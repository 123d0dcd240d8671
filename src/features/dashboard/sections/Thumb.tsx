import type { ReactNode } from 'react';
import { Image, Pressable, StyleSheet } from 'react-native';
import { absUrl } from '@/core/server/site';
import { W } from '@/kit/tables';
import { useBrokenPicture } from '@/ui/useBrokenPicture';

type Props = {
  /** An address, or a path on the server. */
  uri: string;
  w: number;
  h: number;
  label?: string | null;
  onPress: () => void;
  /** Under the picture. */
  children?: ReactNode;
};

/** A small picture that leads on. When it can't be loaded, nothing is left of it. */
export function Thumb({ uri, w, h, label, onPress, children }: Props) {
  const { isBroken, onError } = useBrokenPicture(uri);
  if (isBroken) return null;
  return (
    <Pressable role="link" aria-label={label ?? undefined} onPress={onPress} style={[styles.tile, { width: w }]}>
      <Image source={{ uri: absUrl(uri) }} onError={onError} style={[styles.picture, { width: w, height: h }]} />
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tile: { gap: 3 },
  picture: { borderRadius: W.r.ctl, backgroundColor: W.ln2 },
});
