import { StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { unsaved } from '@/core/leaving';
import { offline } from '@/core/offline/queue';
import { waitingWork } from '@/core/session/keptWork';
import { userId } from '@/core/session/ownWork';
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
    const warnings = [
      unsaved.read().length > 0 && t('Kaydedilmemiş değişiklik var.'),
      hasUnsent() && t('Gönderilmeyen kayıtlar bu telefonda kalır. Siz burada yeniden giriş yapınca gönderilir.'),
    ];
    if (await confirm(t('Çıkış'), warnings.filter(Boolean).join('\n\n'), t('Çıkış'))) await logout();
  }

  return (
    <View style={styles.foot}>
      <LangSeg />
      <MenuRow icon="user" label={t('Hesabım')} on={isAccount} onPress={onAccount} />
      <MenuRow icon="logout" label={t('Çıkış')} onPress={signOut} />
    </View>
  );
}

const hasUnsent = () =>
  offline.read().pending.length > 0 || Object.values(waitingWork.read()).some(({ user }) => user === userId());

const styles = StyleSheet.create({
  foot: { gap: 2, padding: 8, borderTopWidth: 1, borderColor: MENU.edge },
});
