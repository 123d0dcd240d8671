import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { FixedRights } from '@/features/users/FixedRights';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { AccountRecord } from './records';

/** The user's role, and what it lets him do. */
export const RightsPanel = ({ data: { me, root, perms } }: { data: AccountRecord }) => (
  <Panel flush title={wt('acc.my_role')} lead={wt('acc.my_role_hint')}>
    <Sec>
      <Row>
        <TrText style={WT.bodyB}>{me.role_name}</TrText>
        {root && <Tag text={wt('acc.root')} />}
      </Row>
    </Sec>
    {perms.map(({ group, rows }) => (
      <Sec key={group} title={group}>
        {rows.map(({ sec, name, level }) => (
          <View key={sec} style={styles.row}>
            <TrText style={[WT.text, styles.name]}>{name}</TrText>
            <Level level={level} />
          </View>
        ))}
      </Sec>
    ))}
    <Sec last>
      <FixedRights feedback={wt('sh.feedback_list')} />
    </Sec>
  </Panel>
);

function Level({ level }: { level: string }) {
  if (level === 'w') return <Tag tone="dark" text={wt('perm.write')} />;
  if (level === 'r') return <Tag text={wt('perm.read')} />;
  return <TrText style={WT.note}>{wt('perm.none')}</TrText>;
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 7,
    borderTopWidth: 1,
    borderTopColor: W.ln2,
  },
  name: { flex: 1 },
});
