/*
 * Makes a user replace his password before going on. First the session's language is fetched, then
 * the texts of the form, and the same waiting view covers both steps. The form then changes the
 * password, asks the server for the username and logs in again with the new password. Signing out
 * is offered in each of these states.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useData } from '@/core/data/useData';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { useWebDict, wt } from '@/core/server/webDict';
import { speakAsServer } from '@/core/session/session';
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
import { usePasswordFields } from './usePasswordFields';

/** Nothing else of the app opens until the user has a password of his own. */
export default function FirstPassword() {
  // Otherwise the page speaks the language that the phone had before.
  const { data, status, err, reload } = useData(speakAsServer);
  // A status without data is enough to show the form; with neither, the user waits or can retry.
  return data || status ? <PasswordForm /> : <Waiting err={err} onRetry={reload} />;
}

const SignOut = () => <Btn block kind="ghost" title={t('Çıkış yap')} onPress={useSession().logout} />;

/**
 * An empty err means that loading still goes on. The sign-out button stays in both cases, so a
 * failing server doesn't hold the user here.
 */
const Waiting = ({ err, onRetry }: { err: string; onRetry: () => unknown }) => (
  <SafeAreaView style={{ flex: 1, justifyContent: 'center', gap: S.md, padding: S.lg, backgroundColor: C.grd }}>
    {err ? <Err text={err} onRetry={onRetry} /> : <Loading />}
    <SignOut />
  </SafeAreaView>
);

function PasswordForm() {
  const { login } = useSession();
  const { ready, err, retry } = useWebDict('settings.');
  const { typed, fields } = usePasswordFields();
  const [error, setError] = useState('');
  const [unsure, attempt] = useNewPassword();
  // This return has to follow all the hooks above, because React needs them in the same order on
  // each render.
  if (!ready) return <Waiting err={err} onRetry={retry} />;

  /** The rules are the server's: it says what is wrong. */
  async function change() {
    // Clears the message of the last try, so that it doesn't stand beside a new one.
    setError('');
    try {
      // The order matters: login takes the fresh password, which the server knows only after the
      // change. The username comes from the account because the form doesn't ask for it.
      await attempt(async () => {
        await changePassword(typed);
        const { me } = await api<{ me: { username: string } }>('/api/account.php?a=get');
        await login(me.username, typed.fresh);
      });
    } catch (failure) {
      // A failure marked mustPw shows no message here; any other that arrives is put under the
      // fields.
      if (!failureOf(failure).mustPw) setError(messageOf(failure));
    }
  }

  // The button stays disabled while any typed value is empty: with two fields filled and one '',
  // every(Boolean) is false.
  return (
    <SafeAreaView edges={['top', 'bottom']} style={{ flex: 1, backgroundColor: C.grd }}>
      <Screen>
        <Card title={wt('settings.pw_first_t')}>
          <Txt>{wt('settings.pw_first')}</Txt>
          {fields.map(field => (
            <Input key={field.label} {...field} />
          ))}
          {unsure}
          <Err text={error} />
          <View style={{ gap: S.sm }}>
            <Btn
              block
              kind="indigo"
              title={wt('settings.pw_btn')}
              disabled={!Object.values(typed).every(Boolean)}
              onPress={change}
            />
            <SignOut />
          </View>
        </Card>
      </Screen>
    </SafeAreaView>
  );
}
