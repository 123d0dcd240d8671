import { useState } from 'react';
import { useLeaveGuard } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { changePassword, useNewPassword } from '@/shell/entry/useNewPassword';
import { registerNative } from '@/shell/nav/notifications';
import { TrText } from '@/ui/TrText';
import type { OwnAccount } from './requests';

type Props = { account: OwnAccount; onClose: () => void };

/** What is typed lives here alone: the phone keeps drafts. */
export function PasswordSheet({ account: { change, tell }, onClose }: Props) {
  const [current, setCurrent] = useState('');
  const [fresh, setFresh] = useState('');
  const [repeated, setRepeated] = useState('');
  const [unsure, attempt] = useNewPassword();
  const leave = useLeaveGuard(!!(current || fresh || repeated));

  /** The rules are the server's: it says what is wrong. */
  async function save() {
    const reply = await attempt(() => change(() => changePassword(current, fresh, repeated)));
    tell(reply?.msg || wt('settings.pw_done'));
    registerNative(false);
    onClose();
  }

  const secret = { secureTextEntry: true, autoCapitalize: 'none', autoCorrect: false } as const;
  return (
    <Sheet
      visible
      title={wt('settings.pw_btn')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('settings.pw_btn'), primary: true, onPress: save }]}
    >
      {unsure}
      <TextField
        {...secret}
        autoComplete="current-password"
        label={wt('settings.pw_current')}
        value={current}
        onChangeText={setCurrent}
      />
      <TextField
        {...secret}
        autoComplete="new-password"
        label={wt('settings.pw_new')}
        hint={wt('settings.pw_rule')}
        value={fresh}
        onChangeText={setFresh}
      />
      <TextField
        {...secret}
        autoComplete="new-password"
        label={wt('settings.pw_new2')}
        value={repeated}
        onChangeText={setRepeated}
      />
      <TrText style={WT.r}>{wt('acc.pw_others')}</TrText>
    </Sheet>
  );
}
