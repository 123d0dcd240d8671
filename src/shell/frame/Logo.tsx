import { Image, StyleSheet, View } from 'react-native';
import { TrText } from '@/ui/TrText';
import { C, F, MENU } from '@/ui/theme';

type Props = { txt?: string; tile?: number; border?: boolean; compact?: boolean };

export function Logo({ txt = MENU.txt, tile = 32, border, compact }: Props) {
  return (
    <View aria-label="TAVIK" style={styles.row}>
      <View style={[styles.tile, { width: tile, height: tile }, border && styles.border]}>
        <Image source={require('@/../assets/logo.png')} resizeMode="contain" style={styles.picture} />
      </View>
      <TrText numberOfLines={1} style={[styles.name, compact && styles.compact, { color: txt }]}>
        TAVIK Group
      </TrText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  tile: { padding: 2, borderRadius: 6, backgroundColor: '#F2F0EA' },
  border: { borderWidth: 1, borderColor: C.ln },
  picture: { width: '100%', height: '100%' },
  name: { fontFamily: F.cb, fontSize: 18, letterSpacing: 1.8 },
  compact: { fontSize: 17, letterSpacing: 1.7 },
});
