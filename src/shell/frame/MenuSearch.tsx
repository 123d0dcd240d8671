import { Pressable, StyleSheet, TextInput, View } from 'react-native';
import { t } from '@/core/texts';
import { MIcon } from '@/kit/MIcon';
import { TrText } from '@/ui/TrText';
import { F, MENU, NO_RING } from '@/ui/theme';
import type { MenuResult } from '../nav/menuSearch';
import type { MenuLinks } from './useMenuLinks';

type FieldProps = { value: string; onChange: (text: string) => void; isProject: boolean; onSubmit: () => void };

export const MenuSearchField = ({ value, onChange, isProject, onSubmit }: FieldProps) => (
  <View style={styles.box}>
    <MIcon name="search" size={18} color={MENU.mut} />
    <TextInput
      value={value}
      onChangeText={onChange}
      onSubmitEditing={onSubmit}
      aria-label={t('Menüde ara')}
      placeholder={isProject ? t('Bu projede ara …') : t('Ara: proje, puantaj …')}
      placeholderTextColor={MENU.mut}
      autoCapitalize="none"
      autoCorrect={false}
      returnKeyType="search"
      style={[NO_RING, styles.input]}
    />
  </View>
);

export function MenuResults({ results, open }: { results: MenuResult[]; open: MenuLinks['open'] }) {
  if (!results.length) return <TrText style={styles.none}>{t('Bulunamadı')}</TrText>;
  return results.map(({ heading, label, sub, href, context }, i) => (
    <View key={i}>
      {heading !== '' && heading !== results[i - 1]?.heading && (
        <TrText role="heading" style={styles.heading}>
          {heading}
        </TrText>
      )}
      <Pressable
        role="link"
        disabled={!href}
        onPress={() => open(href, label, context)}
        style={({ pressed }) => [styles.result, pressed && styles.pressed]}
      >
        <TrText style={styles.label}>{label}</TrText>
        {sub !== '' && <TrText style={styles.sub}>{sub}</TrText>}
      </Pressable>
    </View>
  ));
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginBottom: 6,
    paddingLeft: 10,
    borderWidth: 1,
    borderColor: MENU.edge,
    borderRadius: 4,
    backgroundColor: MENU.deep,
  },
  input: { flex: 1, minWidth: 0, height: 44, paddingVertical: 0, fontFamily: F.r, fontSize: 15, color: MENU.txt },
  none: { padding: 10, fontFamily: F.r, fontSize: 14, lineHeight: 19, color: MENU.mut },
  heading: {
    paddingHorizontal: 10,
    paddingTop: 12,
    paddingBottom: 2,
    fontFamily: F.csb,
    fontSize: 13,
    lineHeight: 17,
    color: MENU.mut,
  },
  result: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 10, paddingVertical: 5, borderRadius: 6 },
  pressed: { backgroundColor: MENU.deep },
  label: { fontFamily: F.m, fontSize: 15, lineHeight: 20, color: MENU.txt },
  sub: { fontFamily: F.r, fontSize: 13, lineHeight: 17, color: MENU.mut },
});
