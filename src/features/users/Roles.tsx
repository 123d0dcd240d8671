import { View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { Line } from './Line';
import type { Open } from './OpenSheet';
import type { Role } from './records';
import type { UserAdmin } from './requests';

type Props = { admin: UserAdmin; onOpen: (sheet: Open) => void };

function scopeOf({ key, perms }: Role) {
  if (key === 'admin') return wt('usr.role_all');
  if (key === 'field_worker') return wt('usr.role_fixed');
  const count = (level: string) => Object.values(perms).filter(each => each === level).length;
  return wt('usr.role_cnt', { w: count('w'), r: count('r') });
}

/** What people can be, and how much each of it allows. */
export function Roles({ admin: { data }, onOpen }: Props) {
  const { admin } = data.can;
  const shown = data.roles.filter(({ kind, n }) => kind !== 'legacy' || Number(n) > 0);
  return (
    <View style={{ gap: 12 }}>
      <TrText style={WT.note}>{wt('usr.roles_hint')}</TrText>
      {admin && (
        <Row>
          <Button icon="plus" title={wt('usr.role_new')} onPress={() => onOpen({ sheet: 'role' })} />
        </Row>
      )}
      <View>
        {shown.map(role => {
          const { key, name, desc, kind, n } = role;
          const deed = wt(admin && key !== 'field_worker' ? 'usr.role_edit' : 'usr.role_view');
          return (
            <Line
              key={key}
              title={name}
              tag={
                (kind === 'legacy' && <Tag tone="soon" text={wt('usr.legacy')} />) ||
                (kind === 'custom' && <Tag text={wt('usr.custom_role')} />)
              }
              lines={[desc, dotted(`${wt('usr.role_people')}: ${n ?? 0}`, scopeOf(role))]}
            >
              {key !== 'admin' && (
                <Button sm title={deed} a11y={`${deed}: ${name}`} onPress={() => onOpen({ sheet: 'role', role })} />
              )}
            </Line>
          );
        })}
      </View>
    </View>
  );
}
