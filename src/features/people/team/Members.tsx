import { StyleSheet, View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { attempt } from '@/core/attempt';
import { fmtD } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { CompactSelect } from '@/kit/CompactSelect';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { CertLines } from './CertLines';
import type { TeamHost } from './host';
import type { FormerMember, TeamArea, TeamPerson } from './records';
import { type AreaChoice, areaInText, areaName, companyName, teamArea, teamCanRemove } from './rules';

/** Both teams, one's own first, and who was in them. */
export function Members({ host, onAssign }: { host: TeamHost; onAssign: (area: TeamArea) => void }) {
  const { passive, can } = host.data;
  const [first, second] = can.areas;
  const areas: TeamArea[] = first === 'site' && !second ? ['site', 'shop'] : ['shop', 'site'];
  const mine = second ? '' : first ? wt('tm2.only_mine', { a: areaInText(first) }) : wt('tm2.ro');
  return (
    <>
      {areas.map(area => (
        <AreaTeam key={area} host={host} area={area} onAssign={() => onAssign(area)} />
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

type AreaProps = { host: TeamHost; area: TeamArea; onAssign: () => void };

function AreaTeam({ host, area, onAssign }: AreaProps) {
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
        draw={member => <Member key={member.worker_id} host={host} member={member} area={area} />}
      />
    </Panel>
  );
}

function Member({ host, member, area }: { host: TeamHost; member: TeamPerson; area: TeamArea }) {
  const { data, look, send, isBusy, tell } = host;
  const { areas } = data.can;
  const { worker_id, name, trade_name, abs, certs, h_shop, h_site } = member;
  function read({ members }: typeof data) {
    const now = members.find(each => each.worker_id === worker_id);
    return { area: now && teamArea(now.area) };
  }
  const hours = toNumber(area === 'shop' ? h_shop : h_site);
  const isInBoth = !member.area;

  async function move(to: AreaChoice) {
    await asSeen({
      shown: data,
      look,
      read,
      wanted: { area: to },
      send: () => send('set_area', { worker_id, area: to }),
    });
    tell(wt('kur.saved'));
  }

  async function remove() {
    if (!(await confirm(wt('tm2.remove'), wt('tm2.remove_q', { n: name }), wt('tm2.remove'), true))) return;
    await asSeen({
      shown: data,
      look,
      read,
      wanted: { area: undefined },
      send: () => send('remove', { worker_id }),
    });
    tell(wt('tm2.removed'));
  }

  /** Into both, or into this one alone. */
  const next = isInBoth ? area : 'both';
  const away = abs && wt(abs.kind === 'sick' ? 'tm2.sick' : 'tm2.leave');
  return (
    <View style={styles.member}>
      <TrText style={WT.bodyB}>{name}</TrText>
      <TrText style={WT.note}>{dotted(companyName(member), trade_name, away)}</TrText>
      <CertLines team={data} certs={certs} />
      <TrText style={WT.note}>
        {dotted(
          `${wt(`tm2.c_h_${area}`)}: ${numberText(hours, 1)}`,
          isInBoth && wt('tm2.total', { n: numberText(toNumber(h_shop) + toNumber(h_site), 1) }),
        )}
      </TrText>
      {areas.length === 2 ? (
        <CompactSelect
          inline
          label={wt('tm2.c_area')}
          value={teamArea(member.area)}
          disabled={isBusy}
          options={(['shop', 'site', 'both'] as const).map(each => [each, areaName(each)])}
          onChange={to => to !== teamArea(member.area) && attempt(move(to))}
        />
      ) : (
        <TrText style={WT.note}>{`${wt('tm2.c_area')}: ${areaName(member.area)}`}</TrText>
      )}
      <Row>
        {areas.length === 1 && areas.includes(area) && (
          <Button sm title={wt('tm2.area_to', { a: areaName(next) })} disabled={isBusy} onPress={() => move(next)} />
        )}
        {teamCanRemove(areas, member.area) && (
          <Button sm kind="ghost" title={wt('tm2.remove')} disabled={isBusy} onPress={remove} />
        )}
      </Row>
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
  button: { alignSelf: 'flex-start' },
});
