import { View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { Btn } from '@/ui/Btn';
import { Empty } from '@/ui/Empty';
import { C, S } from '@/ui/theme';

/** The start failed for want of the server. */
export function Offline() {
  const { offline, retry, logout } = useSession();
  return (
    <SafeAreaView style={{ flex: 1, justifyContent: 'center', padding: S.xl, backgroundColor: C.grd }}>
      <Empty
        icon="wifi-off"
        text={t('Sunucuya ulaşılamadı')}
        sub={offline}
        action={
          <View style={{ alignSelf: 'stretch', gap: S.sm, marginTop: S.md }}>
            <Btn block kind="indigo" icon="refresh-cw" title={t('Tekrar dene')} onPress={retry} />
            <Btn block kind="ghost" title={t('Çıkış yap')} onPress={logout} />
          </View>
        }
      />
    </SafeAreaView>
  );
}
