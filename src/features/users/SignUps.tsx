import { View } from 'react-native';
import { fmtD, fmtDT } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { rejectSignUp } from './deeds';
import { Line } from './Line';
import type { Open } from './OpenSheet';
import type { UserRecord } from './records';
import type { UserAdmin } from './requests';
import { nameOf } from './rules';

type Props = { admin: UserAdmin; users: UserRecord[]; onOpen: (sheet: Open) => void };

/** Who has asked for an account himself and waits for the answer. */
export function SignUps({ admin, users, onOpen }: Props) {
  const { root } = admin.data.can;
  return (
    <View style={{ gap: 12 }}>
      <TrText style={WT.note}>
        {[wt('usr.wait_hint'), !root && wt('usr.wait_only_root')].filter(Boolean).join(' ')}
      </TrText>
      <View>
        {users.map(user => {
          const { id, username, birth_date, email, signup_at, created_at } = user;
          const at = signup_at ? fmtDT(signup_at) : fmtD(created_at);
          return (
            <Line
              key={id}
              title={nameOf(user)}
              lines={[
                dotted(username, `${wt('acc.birth')}: ${fmtD(birth_date) || '—'}`),
                dotted(email || '—', `${wt('usr.signup_at')}: ${at || '—'}`),
                !root && wt('usr.wait_root'),
              ]}
            >
              {root && (
                <>
                  <Button sm title={wt('users.approve')} onPress={() => onOpen({ sheet: 'approve', user })} />
                  <Button sm kind="ghost" title={wt('usr.reject')} onPress={() => rejectSignUp(admin, user)} />
                </>
              )}
            </Line>
          );
        })}
      </View>
      {!users.length && <EmptyList none={wt('usr.wait_none')} noMatch={null} done={null} />}
    </View>
  );
}
