import { useState } from 'react';
import { View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { Btn } from '@/ui/Btn';
import { Card } from '@/ui/Card';
import { Err } from '@/ui/Err';
import { Input } from '@/ui/Field';
import { Loading } from '@/ui/Loading';
import { Screen } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';
import { C, S } from '@/ui/theme';
import { changePassword, useNewPassword } from './useNewPassword';

/** Nothing else of the app opens until the user has a password of his own. */
export default function FirstPassword() {
  const { login, logout } = useSession();
  const { ready, err, retry } = useWebDict('settings.');
  const [current, setCurrent] = useState('');
  const [fresh, setFresh] = useState('');
  const [repeated, setRepeated] = useState('');
  const [error, setError] = useState('');
  const [unsure, attempt] = useNewPassword();
  const signOut = <Btn block kind="ghost" title={t('Çıkış yap')} onPress={logout} />;

  if (!ready) {
    return (
      <SafeAreaView style={{ flex: 1, justifyContent: 'center', gap: S.md, padding: S.lg, backgroundColor: C.grd }}>
        {err ? <Err text={err} onRetry={retry} /> : <Loading />}
        {signOut}
      </SafeAreaView>
    );
  }

  /** The rules are the server's: it says what is wrong. */
  async function change() {
    setError('');
    try {
      await attempt(async () => {
        await changePassword(current, fresh, repeated);
        const { me } = await api<{ me: { username: string } }>('/api/account.php?a=get');
        await login(me.username, fresh);
      });
    } catch (failure) {
      if (!(failure as { mustPw?: boolean }).mustPw) setError(messageOf(failure));
    }
  }

  const secret = { secureTextEntry: true, autoCapitalize: 'none', autoCorrect: false } as const;
  return (
    <SafeAreaView edges={['top', 'bottom']} style={{ flex: 1, backgroundColor: C.grd }}>
      <Screen>
        <Card title={wt('settings.pw_first_t')}>
          <Txt>{wt('settings.pw_first')}</Txt>
          <Input
            {...secret}
            autoComplete="current-password"
            label={wt('settings.pw_current')}
            value={current}
            onChangeText={setCurrent}
          />
          <Input
            {...secret}
            autoComplete="new-password"
            label={wt('settings.pw_new')}
            hint={wt('settings.pw_rule')}
            value={fresh}
            onChangeText={setFresh}
          />
          <Input
            {...secret}
            autoComplete="new-password"
            label={wt('settings.pw_new2')}
            value={repeated}
            onChangeText={setRepeated}
          />
          {unsure}
          <Err text={error} />
          <View style={{ gap: S.sm }}>
            <Btn
              block
              kind="indigo"
              title={wt('settings.pw_btn')}
              disabled={!current || !fresh || !repeated}
              onPress={change}
            />
            {signOut}
          </View>
        </Card>
      </Screen>
    </SafeAreaView>
  );
}
