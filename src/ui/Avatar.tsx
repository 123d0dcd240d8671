import { Image, View } from 'react-native';
import { upper } from '@/core/order';
import { absUrl } from '@/core/server/site';
import { TrText } from './TrText';
import { C, F } from './theme';
import { useBrokenPicture } from './useBrokenPicture';

/** The first letters of the first two words of a name. */
export function initialsOf(name: string | null | undefined): string {
  if (!name) return '?';
  const words = name.split(/\s+/).filter(Boolean).slice(0, 2);
  return upper(words.map(word => [...word][0]).join(''));
}

type Props = {
  name?: string | null;
  /** On the server, or anywhere on the web. */
  uri?: string | null;
  size?: number;
  bg?: string;
  fg?: string;
};

/** A person's picture, or the initials. Screen readers pass over it: the name stands beside it. */
export function Avatar({ name, uri, size = 28, bg = C.ln2, fg = C.ink }: Props) {
  const { isBroken, onError } = useBrokenPicture(uri);
  const disc = { width: size, height: size, borderRadius: size / 2, backgroundColor: bg };
  return (
    <View aria-hidden style={[disc, { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' }]}>
      {uri && !isBroken ? (
        <Image source={{ uri: absUrl(uri) }} onError={onError} style={{ width: size, height: size }} />
      ) : (
        <TrText allowFontScaling={false} style={{ fontFamily: F.cb, fontSize: Math.round(size * 0.38), color: fg }}>
          {initialsOf(name)}
        </TrText>
      )}
    </View>
  );
}
