import { View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { setStatus } from './deeds';
import { Line } from './Line';
import type { UserRecord } from './records';
import type { UserAdmin } from './requests';
import { companyName, lastSeenText, nameOf, roleIn } from './rules';

type Props = { admin: UserAdmin; users: UserRecord[] };

/** Accounts that nobody can sign in with. */
export function Disabled({ admin, users }: Props) {
  const { data, tell } = admin;

  async function activate(user: UserRecord) {
    await setStatus(admin, user, 'active');
    tell(wt('usr.activated'));
  }

  return (
    <View style={{ gap: 12 }}>
      <TrText style={WT.note}>{wt('usr.off_hint')}</TrText>
      <View>
        {users.map(user => (
          <Line
            key={user.id}
            title={nameOf(user)}
            lines={[
              dotted(user.username, roleIn(data, user.role).name, companyName(data, user.company)),
              dotted(user.email || '—', `${wt('users.last_seen')}: ${lastSeenText(user)}`),
            ]}
          >
            {data.can.write && !user.locked && <Button sm title={wt('usr.activate')} onPress={() => activate(user)} />}
          </Line>
        ))}
      </View>
      {!users.length && <EmptyList none={wt('usr.off_none')} noMatch={null} done={null} />}
    </View>
  );
}
