import { StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { unsaved } from '@/core/leaving';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { MENU } from '@/ui/theme';
import { LangSeg } from './LangSeg';
import { MenuRow } from './MenuRow';

type Props = { isAccount: boolean; onAccount: () => void; onClose: () => void };

/** Language, account and the way out. */
export function MenuFoot({ isAccount, onAccount, onClose }: Props) {
  const { logout } = useSession();

  async function signOut() {
    onClose();
    const warning = unsaved.read().length ? t('Kaydedilmemiş değişiklik var.') : '';
    if (await confirm(t('Çıkış'), warning, t('Çıkış'))) await logout();
  }

  return (
    <View style={styles.foot}>
      <LangSeg />
      <MenuRow icon="user" label={t('Hesabım')} on={isAccount} onPress={onAccount} />
      <MenuRow icon="logout" label={t('Çıkış')} onPress={signOut} />
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { gap: 2, padding: 8, borderTopWidth: 1, borderColor: MENU.edge },
});
