import { Modal, ScrollView, StyleSheet, View } from 'react-native';
import { serverText } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Fact, FactList } from '@/kit/Fact';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';

/** As the server's reply brings it. Keep it in the state of the screen: never in a draft, a cache or a log. */
export type NewAccount = { name: string; username: string; password?: string | null; days?: number | null };

type Props = { account: NewAccount; onClose: () => void };

/**
 * A new account's user name and password, to be handed on. They are shown this once: only the button closes the sheet, not
 * a tap beside it or the back key.
 */
export const AccountSheet = ({ account: { name, username, password, days }, onClose }: Props) => (
  <Modal transparent statusBarTranslucent navigationBarTranslucent animationType="fade" onRequestClose={() => {}}>
    <View style={styles.layer}>
      <View role="alert" style={styles.box}>
        <ScrollView style={styles.body} contentContainerStyle={styles.content}>
          <TrText accessibilityRole="header" style={WT.h2}>
            {serverText('kur.resp.acc_t', 'Yeni hesap')}
          </TrText>
          <TrText style={WT.body}>
            {serverText('kur.resp.acc_b', '{n} için hesap açıldı. Bu bilgileri kendisine iletin.', { n: name })}
          </TrText>
          <FactList>
            <Fact label={serverText('kur.resp.acc_user', 'Kullanıcı adı')}>
              <Secret text={username} />
            </Fact>
            {!!password && (
              <Fact label={serverText('kur.resp.acc_pw', 'Şifre')}>
                <Secret text={password} />
              </Fact>
            )}
          </FactList>
          <TrText style={WT.note}>
            {serverText('kur.resp.acc_pw_n', 'Şifre bir daha gösterilmez ve {d} gün geçerlidir.', { d: days ?? 14 })}
          </TrText>
        </ScrollView>
        <Button kind="pri" title={serverText('common.ok', 'Tamam')} onPress={onClose} />
      </View>
    </View>
  </Modal>
);

/** To be copied, or read out letter by letter. */
const Secret = ({ text }: { text: string }) => (
  <TrText selectable style={styles.secret}>
    {text}
  </TrText>
);

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 16, backgroundColor: W.scrim },
  box: {
    width: '100%',
    maxWidth: 420,
    maxHeight: '90%',
    gap: 12,
    padding: 16,
    borderRadius: W.r.frame,
    backgroundColor: W.pan,
  },
  body: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 12 },
  secret: { fontFamily: F.m, fontSize: 20, lineHeight: 28, color: W.ink },
});
