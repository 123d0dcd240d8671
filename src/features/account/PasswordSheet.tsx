import { useLeaveGuard } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { changePassword, useNewPassword } from '@/shell/entry/useNewPassword';
import { usePasswordFields } from '@/shell/entry/usePasswordFields';
import { registerNative } from '@/shell/nav/notifications';
import { TrText } from '@/ui/TrText';
import type { OwnAccount } from './requests';

type Props = { account: OwnAccount; onClose: () => void };

export function PasswordSheet({ account: { change, tell }, onClose }: Props) {
  const { typed, fields } = usePasswordFields();
  const [unsure, attempt] = useNewPassword();
  const leave = useLeaveGuard(Object.values(typed).some(Boolean));

  /** The rules are the server's: it says what is wrong. */
  async function save() {
    const reply = await attempt(() => change(() => changePassword(typed)));
    tell(reply?.msg || wt('settings.pw_done'));
    registerNative(false);
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('settings.password')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('settings.pw_btn'), primary: true, onPress: save }]}
    >
      {unsure}
      {fields.map(field => (
        <TextField key={field.label} {...field} />
      ))}
      <TrText style={WT.note}>{wt('acc.pw_others')}</TrText>
    </Sheet>
  );
}
