import { StyleSheet, View } from 'react-native';
import { say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { openAddress } from '@/platform/links';
import { shareText } from '@/platform/shareText';
import { useRevealed } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import { mailAddress } from './access';
import type { ClientLinksReply } from './records';

/** A link just made or renewed. */
export type NewLink = { label: string; address: string; mail: NonNullable<ClientLinksReply['new']>['mail'] };

export function FreshLink({ link: { label, address, mail } }: { link: NewLink }) {
  const box = useRevealed();

  /** The system's own message would repeat the whole address. */
  const open = (what: string, target: string) => openAddress(target).catch(() => say(what, t('açılamadı')));

  return (
    <View ref={box} style={styles.box}>
      <TrText accessibilityRole="header" style={WT.h2}>
        {wt('setup.cl.ready', { l: label })}
      </TrText>
      <View style={styles.row}>
        {/* Not `editable={false}`: a phone selects nothing in such a field. */}
        <TextField
          value={address}
          accessibilityLabel={wt('setup.cl.ready', { l: label })}
          selectTextOnFocus
          autoCorrect={false}
          showSoftInputOnFocus={false}
          style={styles.address}
          inputStyle={styles.fixedWidth}
        />
        <Button kind="pri" title={wt('setup.cl.copy')} onPress={() => shareText(address)} />
      </View>
      <View style={styles.row}>
        <Button icon="ext" title={wt('setup.cl.open')} onPress={() => open(wt('setup.cl.open'), address)} />
        {mail && (
          <Button
            icon="send"
            title={wt('setup.cl.mail')}
            onPress={() => open(wt('setup.cl.mail'), mailAddress(mail))}
          />
        )}
      </View>
      <TrText style={WT.note}>{wt('setup.cl.always')}</TrText>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: 10, padding: 12, borderWidth: 1, borderColor: W.okLn, borderRadius: W.r.ctl, backgroundColor: W.okBg },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  address: { flex: 1 },
  fixedWidth: { fontFamily: 'monospace', fontSize: 13 },
});
