import { Pressable, StyleSheet, View } from 'react-native';
import { LANGS, t } from '@/core/texts';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { useLangSwitch } from '../nav/useLangSwitch';
import { INK } from './loginColors';

/** The language buttons of the sign-in screen. */
export function Langs() {
  const { lang, choose } = useLangSwitch();
  return (
    <View role="radiogroup" aria-label={t('Dil')} style={styles.row}>
      {LANGS.map(([code, name]) => {
        const isOn = code === lang;
        return (
          <Pressable
            key={code}
            role="radio"
            aria-checked={isOn}
            aria-label={name}
            hitSlop={8}
            onPress={() => choose(code)}
            style={[styles.button, isOn && styles.on]}
          >
            <TrText style={[styles.code, isOn && styles.codeOn]}>{code.toUpperCase()}</TrText>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6 },
  button: {
    minWidth: 40,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: INK.field,
    borderRadius: 4,
  },
  on: { backgroundColor: INK.button, borderColor: INK.button },
  code: { fontFamily: F.csb, fontSize: 14, color: INK.muted },
  codeOn: { color: INK.paper },
});
