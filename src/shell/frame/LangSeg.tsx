import { Pressable, StyleSheet, View } from 'react-native';
import { LANGS, t } from '@/core/texts';
import { TrText } from '@/ui/TrText';
import { F, MENU } from '@/ui/theme';
import { useLangSwitch } from '../nav/useLangSwitch';

/** The language switch of the side menu. */
export function LangSeg() {
  const { lang, pending, choose } = useLangSwitch();
  return (
    <View role="radiogroup" aria-label={t('Dil')} style={styles.group}>
      {LANGS.map(([code, name]) => {
        const isOn = code === lang;
        return (
          <Pressable
            key={code}
            role="radio"
            aria-checked={isOn}
            aria-label={name}
            onPress={() => choose(code)}
            style={[styles.button, isOn && styles.on]}
          >
            <TrText style={[styles.code, isOn && styles.codeOn, pending && pending !== code && !isOn && styles.dim]}>
              {code.toUpperCase()}
            </TrText>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { flexDirection: 'row', borderWidth: 1, borderColor: MENU.edge, borderRadius: 4, overflow: 'hidden' },
  button: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center' },
  on: { backgroundColor: '#fff' },
  code: { fontFamily: F.csb, fontSize: 15, color: MENU.txt },
  codeOn: { color: '#1E1D1B' },
  dim: { opacity: 0.5 },
});
