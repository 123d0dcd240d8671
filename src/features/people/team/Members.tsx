import { StyleSheet, View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { CertLines } from './CertLines';
import type { TeamHost } from './host';
import type { FormerMember, TeamArea, TeamPerson } from './records';
import { areaInText, areaName, companyName, teamCanMove, teamCanRemove } from './rules';

type Props = {
  host: TeamHost;
  onAssign: (area: TeamArea) => void;
  /** Somebody's place in the team. */
  onOpen: (worker: string) => void;
};

/** Both teams, one's own first, and who was in them. */
export function Members({ host, onAssign, onOpen }: Props) {
  const { passive, can } = host.data;
  const [first, second] = can.areas;
  const areas: TeamArea[] = first === 'site' && !second ? ['site', 'shop'] : ['shop', 'site'];
  const mine = second ? '' : first ? wt('tm2.only_mine', { a: areaInText(first) }) : wt('tm2.ro');
  return (
    <>
      {areas.map(area => (
        <AreaTeam key={area} host={host} area={area} onAssign={() => onAssign(area)} onOpen={onOpen} />
      ))}
      {passive.length > 0 && (
        <Panel flush title={wt('tm2.passive')} lead={wt('tm2.passive_h', { n: passive.length })}>
          {passive.map(member => (
            <Former key={member.worker_id} host={host} member={member} />
          ))}
        </Panel>
      )}
      <NoteBox>{`${wt('tm2.legend')} ${mine}`.trim()}</NoteBox>
    </>
  );
}

type AreaProps = Pick<Props, 'host' | 'onOpen'> & { area: TeamArea; onAssign: () => void };

function AreaTeam({ host, area, onAssign, onOpen }: AreaProps) {
  const { data, isBusy } = host;
  const other = area === 'shop' ? 'site' : 'shop';
  const members = data.members.filter(member => member.area !== other);
  const mayAssign = data.can.areas.includes(area);
  return (
    <Panel
      flush
      title={wt(`tm2.team_${area}`)}
      lead={wt('tm2.n_people', { n: members.length })}
      extra={mayAssign && <Button sm icon="plus" title={wt('tm2.assign')} disabled={isBusy} onPress={onAssign} />}
    >
      {!members.length && <EmptyList none={wt('tm2.empty')} noMatch={null} done={null} />}
      <LongRows
        rows={members}
        draw={member => <Member key={member.worker_id} host={host} member={member} area={area} onOpen={onOpen} />}
      />
    </Panel>
  );
}

type MemberProps = { host: TeamHost; member: TeamPerson; area: TeamArea; onOpen: (worker: string) => void };

function Member({ host, member, area, onOpen }: MemberProps) {
  const { data, isBusy } = host;
  const { worker_id, name, trade_name, abs, certs, h_shop, h_site } = member;
  const isInBoth = !member.area;
  const away = abs && wt(abs.kind === 'sick' ? 'tm2.sick' : 'tm2.leave');
  return (
    <View style={styles.member}>
      <View style={styles.head}>
        <View style={styles.texts}>
          <TrText style={WT.bodyB}>{name}</TrText>
          <TrText style={WT.note}>
            {dotted(companyName(member), trade_name, isInBoth && areaName(member.area), away)}
          </TrText>
        </View>
        {teamCanMove(data.can.areas, member.area) && (
          <Button
            sm
            title={t('Değiştir')}
            a11y={`${t('Değiştir')}: ${name}`}
            disabled={isBusy}
            onPress={() => onOpen(worker_id)}
          />
        )}
      </View>
      <CertLines team={data} certs={certs} />
      <TrText style={WT.note}>
        {dotted(
          `${wt(`tm2.c_h_${area}`)}: ${numberText(toNumber(area === 'shop' ? h_shop : h_site), 1)}`,
          isInBoth && wt('tm2.total', { n: numberText(toNumber(h_shop) + toNumber(h_site), 1) }),
        )}
      </TrText>
    </View>
  );
}

function Former({ host, member }: { host: TeamHost; member: FormerMember }) {
  const { data, look, send, isBusy, tell } = host;
  const { worker_id, name, trade_name, area, hours, removed_at, removed_by } = member;

  async function restore() {
    await asSeen({
      shown: data,
      look,
      read: team => ({ isOut: team.passive.some(each => each.worker_id === worker_id) }),
      wanted: { isOut: false },
      send: () => send('restore', { worker_id }),
    });
    tell(wt('tm2.restored'));
  }

  return (
    <View style={styles.member}>
      <TrText style={WT.bodyB}>{name}</TrText>
      <TrText style={WT.note}>{dotted(companyName(member), trade_name)}</TrText>
      <TrText style={WT.note}>
        {dotted(
          `${wt('tm2.c_old_area')}: ${areaName(area)}`,
          `${wt('tm2.c_hours')}: ${numberText(toNumber(hours), 1)}`,
        )}
      </TrText>
      <TrText style={WT.note}>{`${wt('tm2.c_removed')}: ${dotted(fmtD(removed_at), removed_by)}`}</TrText>
      {teamCanRemove(data.can.areas, area) && (
        <Button sm title={wt('tm2.restore')} disabled={isBusy} onPress={restore} style={styles.button} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  member: { gap: 4, paddingHorizontal: 16, paddingVertical: 12, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  texts: { flex: 1, gap: 2 },
  button: { alignSelf: 'flex-start' },
});
