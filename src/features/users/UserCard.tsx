import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { PressRow } from '@/kit/PressRow';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { UserAdminData, UserRecord } from './records';
import { accessText, isOld, lastSeenText, nameOf, roleIn } from './rules';

type Props = { data: UserAdminData; user: UserRecord; onPress: () => void };

export function UserCard({ data, user, onPress }: Props) {
  const { username, email, away, own, role } = user;
  return (
    <PressRow onPress={onPress}>
      <View style={styles.head}>
        <TrText style={[WT.bodyB, styles.name]}>{nameOf(user)}</TrText>
        <Tag tone="done" text={wt('users.st.active')} />
      </View>
      <TrText style={WT.note}>{dotted(username, away?.label)}</TrText>
      <Row>
        <TrText style={WT.text}>{roleIn(data, role).name}</TrText>
        {isOld(data, user) && <Tag tone="soon" text={wt('usr.pick_new_role')} />}
        {Object.keys(own).length > 0 && <Tag text={wt('usr.own')} />}
      </Row>
      {email ? <TrText style={WT.note}>{email}</TrText> : <Tag tone="soon" text={wt('usr.no_email')} />}
      <TrText style={WT.note}>
        {dotted(`${wt('usr.access')}: ${accessText(data, user)}`, `${wt('users.last_seen')}: ${lastSeenText(user)}`)}
      </TrText>
    </PressRow>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', gap: 8 },
  name: { flexShrink: 1 },
});
