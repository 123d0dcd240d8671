import { Pressable, StyleSheet, View } from 'react-native';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { MIcon } from '@/kit/MIcon';
import { Avatar } from '@/ui/Avatar';
import { TrText } from '@/ui/TrText';
import { F, MENU } from '@/ui/theme';
import { roleLabel } from './roles';

/** Who is signed in, with the way to the account. */
export function MenuUser({ role, onSettings }: { role?: string; onSettings: () => void }) {
  const user = useSession().me?.user;
  return (
    <View style={styles.user}>
      <Avatar name={user?.name} uri={user?.avatar} size={34} bg={MENU.on} fg={MENU.txt} />
      <View style={styles.texts}>
        <TrText numberOfLines={1} style={styles.name}>
          {user?.name}
        </TrText>
        <TrText numberOfLines={1} style={styles.role}>
          {role || roleLabel(user?.role)}
        </TrText>
      </View>
      <Pressable role="button" aria-label={t('Ayarlar')} onPress={onSettings} style={styles.button}>
        <MIcon name="gear" color={MENU.txt} acc={MENU.mut} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  user: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 8, paddingLeft: 14 },
  texts: { flex: 1 },
  name: { fontFamily: F.sb, fontSize: 15, lineHeight: 20, color: MENU.txt },
  role: { fontFamily: F.r, fontSize: 13, lineHeight: 17, color: MENU.mut },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
