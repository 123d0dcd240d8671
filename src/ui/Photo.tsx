import { Image, Platform, Pressable, StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Icon } from './Icon';
import { Txt } from './Txt';
import { C, RAD } from './theme';
import { useBrokenPicture } from './useBrokenPicture';
import { useShownAt } from './useShownAt';

type Props = { uri: string; w: number; h: number; onPress?: () => void; radius?: number };

/** A picture that covers its box, or a note that it can't be loaded. */
export function Photo({ uri: address, w, h, onPress, radius = RAD.ctl }: Props) {
  const uri = useShownAt(address);
  const { isBroken, onError } = useBrokenPicture(uri);
  const box = [styles.box, { width: w, height: h, borderRadius: radius }];
  if (isBroken) {
    return (
      <View style={box}>
        <Icon name="image" size={22} color={C.mut} />
        <Txt v="cap" maxFontSizeMultiplier={1.2} style={{ textAlign: 'center' }}>
          {t('açılamadı')}
        </Txt>
      </View>
    );
  }
  // Without "resize" a phone would hold every picture of a strip in its full size.
  const picture = <Image source={{ uri }} resizeMethod="resize" onError={onError} style={{ width: w, height: h }} />;
  if (!onPress) return <View style={box}>{picture}</View>;
  return (
    <Pressable
      // A browser knows no image buttons.
      accessibilityRole={Platform.OS === 'web' ? 'button' : 'imagebutton'}
      aria-label={t('Fotoğrafı büyüt')}
      onPress={onPress}
      style={box}
    >
      {picture}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center', backgroundColor: C.ln2 },
});
