import { StyleSheet } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { attempt } from '@/core/attempt';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { type AreaFilter, worksIn } from '@/features/people/crew/rules';
import { Button } from '@/kit/Button';
import { Link } from '@/kit/Link';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { CardTable } from '../CardTable';
import { CertChips } from './Certificates';
import type { TeamHost } from './host';
import type { Member, TeamReply } from './records';

type Props = { host: TeamHost; area: AreaFilter; onOpen: (worker: string) => void };

export function MemberTable({ host, area, onOpen }: Props) {
  const { data: team, help, look, send, isBusy, tell } = host;

  /** To another area, or with undefined out of the team. */
  async function move({ worker_id }: Member, to: string | undefined) {
    const areaIn = ({ members }: TeamReply) => {
      const member = members.find(each => each.worker_id === worker_id);
      return { area: member && (member.area ?? '') };
    };
    await asSeen({
      shown: team,
      look,
      read: areaIn,
      wanted: { area: to },
      send: () => (to === undefined ? send('unassign', { worker_id }) : send('set_area', { worker_id, area: to })),
    });
    tell(wt('common.saved'));
  }

  async function remove(member: Member) {
    const title = wt('team.unassign');
    if (await confirm(title, wt('team.unassign_q', { name: member.name }), title, true)) await move(member, undefined);
  }

  const areas = ['shop', 'site', ''].map(each => [each, help.areaLbl(each)] as const);
  return (
    <Panel flush>
      <CardTable
        rows={team.members.filter(member => worksIn(member, area))}
        keyOf={({ worker_id }) => worker_id}
        empty={wt('team.no_members')}
        columns={[
          {
            key: 'name',
            title: '',
            render: member => (
              <>
                <Row>
                  <Link onPress={() => onOpen(member.worker_id)}>{member.name}</Link>
                  {member.linked === false && <Tag tone="soon" text={wt('team.not_linked')} />}
                  {team.can_write && (
                    <Button
                      kind="ghost"
                      icon="trash"
                      a11y={`${wt('team.unassign')}: ${member.name}`}
                      disabled={isBusy}
                      onPress={() => remove(member)}
                      style={styles.last}
                    />
                  )}
                </Row>
                <TrText style={WT.note}>
                  {dotted(member.trade_name || member.trade, member.employer === 'sub' && member.employer_name)}
                </TrText>
              </>
            ),
          },
          {
            key: 'area',
            title: wt('team.area'),
            render: member =>
              team.can_write ? (
                <SegTabs
                  sm
                  value={member.area ?? ''}
                  options={areas}
                  disabled={isBusy}
                  hint={member.name}
                  onChange={to => to !== (member.area ?? '') && attempt(move(member, to))}
                />
              ) : (
                <TrText style={WT.body}>{help.areaLbl(member.area)}</TrText>
              ),
          },
          {
            key: 'certs',
            title: wt('people.certs'),
            render: member => (
              <CertChips certs={member.certs} missing={help.reqMissing(member)} nameOf={help.typeName} />
            ),
          },
          {
            key: 'hours',
            title: wt('team.hours'),
            render: member => (
              <TrText style={WT.body}>{toNumber(member.hours) ? numberText(toNumber(member.hours), 1) : ''}</TrText>
            ),
          },
        ]}
      />
    </Panel>
  );
}

const styles = StyleSheet.create({ last: { marginLeft: 'auto' } });
