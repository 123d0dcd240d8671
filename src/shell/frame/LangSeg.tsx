import { Pressable, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { LANGS, t } from '@/core/texts';
import { TrText } from '@/ui/TrText';
import { F, MENU } from '@/ui/theme';
import { useLangSwitch } from '../nav/useLangSwitch';

type Look = Record<'row' | 'button' | 'on', ViewStyle> & Record<'code' | 'codeOn', TextStyle>;

/** The language switch: as the side menu has it, or in the look of another place. */
export function LangSeg({ look = menu, hitSlop }: { look?: Look; hitSlop?: number }) {
  const { lang, pending, choose } = useLangSwitch();
  return (
    <View role="radiogroup" aria-label={t('Dil')} style={look.row}>
      {LANGS.map(([code, name]) => {
        const isOn = code === lang;
        const isDim = pending && pending !== code && !isOn;
        return (
          <Pressable
            key={code}
            role="radio"
            aria-checked={isOn}
            aria-label={name}
            hitSlop={hitSlop}
            onPress={() => choose(code)}
            style={[look.button, isOn && look.on]}
          >
            <TrText style={[look.code, isOn && look.codeOn, isDim && { opacity: 0.5 }]}>{code.toUpperCase()}</TrText>
          </Pressable>
        );
      })}
    </View>
  );
}

const menu = StyleSheet.create({
  row: { flexDirection: 'row', borderWidth: 1, borderColor: MENU.edge, borderRadius: 4, overflow: 'hidden' },
  button: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center' },
  on: { backgroundColor: '#fff' },
  code: { fontFamily: F.csb, fontSize: 15, color: MENU.txt },
  codeOn: { color: '#1E1D1B' },
});
