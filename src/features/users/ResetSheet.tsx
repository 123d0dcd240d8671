import { useState } from 'react';
import { useLeaveGuard } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { AlertBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { useNewPassword } from '@/shell/entry/useNewPassword';
import { TrText } from '@/ui/TrText';
import { PasswordField } from './PasswordField';
import type { UserRecord } from './records';
import { resetPassword, type UserAdmin } from './requests';

type Props = {
  admin: UserAdmin;
  user: UserRecord;
  /** Nobody can be sure which password it has. */
  isUnsure?: boolean;
  onClose: () => void;
};

/** A new password for somebody who has lost his. It signs him out everywhere. */
export function ResetSheet({ admin, user: { id, username }, isUnsure, onClose }: Props) {
  const [password, setPassword] = useState('');
  const [unsure, attempt] = useNewPassword();
  // It may have been passed on already.
  const leave = useLeaveGuard(password !== '');

  async function save() {
    await attempt(() => resetPassword(id, password));
    admin.tell(wt('users.pw_set'));
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('users.reset_pw')}
      sub={username}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, disabled: !password, onPress: save }]}
    >
      {isUnsure && (
        <AlertBox>
          {t(
            'Hesap ilk denemede açılmış, bağlantı sonra kopmuş. O denemenin şifresi geçerli: güvenli olması için yeni bir şifre verin.',
          )}
        </AlertBox>
      )}
      {unsure}
      <PasswordField label={wt('settings.pw_new')} value={password} onChange={setPassword} />
      <TrText style={WT.note}>{`${wt('settings.pw_rule')} ${wt('usr.pw_reset_hint')}`}</TrText>
    </Sheet>
  );
}
