import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { confirm } from '@/core/dialogs';
import { countKept } from '@/core/offline/queue';
import { waitingWork } from '@/core/session/keptWork';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { Btn } from '@/ui/Btn';
import { Empty } from '@/ui/Empty';
import { Note } from '@/ui/Note';
import { C, S } from '@/ui/theme';
import { countOf } from '../nav/useWaiting';
import { useRetries } from './useRetries';

/** The start failed for want of the server: it goes on by itself once there is a line. */
export function Offline() {
  const { offline, retry, logout } = useSession();
  const kept = useKept();
  useRetries(retry);

  async function signOut() {
    const warning = t('İnternet bağlantısı olmadan yeniden giriş yapamazsınız.');
    if (await confirm(t('Çıkış yapılsın mı?'), warning, t('Çıkış yap'), true)) await logout();
  }

  return (
    <SafeAreaView style={{ flex: 1, justifyContent: 'center', padding: S.xl, backgroundColor: C.grd }}>
      <Empty
        icon="wifi-off"
        text={t('Sunucuya ulaşılamadı')}
        sub={offline}
        action={
          <View style={{ alignSelf: 'stretch', gap: S.sm, marginTop: S.md }}>
            <Note>
              {kept > 0 && `${t('{n} kayıt bu telefonda güvende, gönderilmeyi bekliyor.', { n: kept })} `}
              {t('Uygulama kendiliğinden yeniden dener.')}
            </Note>
            <Btn block kind="indigo" icon="refresh-cw" title={t('Tekrar dene')} onPress={retry} />
            <Btn block kind="ghost" title={t('Çıkış yap')} onPress={signOut} />
          </View>
        }
      />
    </SafeAreaView>
  );
}

/** Of all who have written on this phone: nobody is signed in yet. */
function useKept(): number {
  const [count, setCount] = useState(0);
  useEffect(() => {
    countKept().then(queued => setCount(queued + countOf(Object.values(waitingWork.read()))));
  }, []);
  return count;
}
