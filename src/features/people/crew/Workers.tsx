import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { num } from '@/core/numbers';
import { dotted } from '@/core/texts';
import type { KpiTile } from '@/kit/KpiGrid';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { stateStyle } from '../model/stateColors';
import { CrewPage } from './CrewPage';
import { MemberHead } from './MemberHead';
import type { CrewMember, CrewReply } from './records';
import { areaName, certsIn, employerName, lacking, typeName, workerSheet, worksIn } from './rules';
import { crewText } from './texts';

/** Who works on a project, trade by trade. */
export default function Workers() {
  return (
    <CrewPage
      title={crewText('workers')}
      sub={({ members }) => crewText('tag_people', { n: members.length })}
      notes={[crewText('note')]}
      tiles={tilesOf}
      sheet={({ crew, rows }) => ({ name: crewText('workers'), file: 'isciler', cells: workerSheet(crew, rows) })}
      sum={({ crew, rows }) => crewText('sum', { a: rows.length, b: crew.members.length })}
    >
      {({ crew, rows }) =>
        [...new Set(rows.map(({ trade_name }) => trade_name || ''))].map(trade => {
          const own = rows.filter(({ trade_name }) => (trade_name || '') === trade);
          return (
            <Panel key={trade} flush title={dotted(trade || crewText('no_trade'), String(own.length))}>
              {own.map(member => (
                <Member key={member.worker_id} crew={crew} member={member} />
              ))}
            </Panel>
          );
        })
      }
    </CrewPage>
  );
}

function tilesOf(crew: CrewReply): KpiTile[] {
  const { members, gaps, requirements } = crew;
  const [expired, soon] = [certsIn(crew, 'expired'), certsIn(crew, 'soon')];
  const countIn = (area: 'shop' | 'site') => members.filter(member => worksIn(member, area)).length;
  return [
    {
      label: crewText('k_team'),
      main: [[members.length]],
      subs: [{ t: crewText('k_team_s', { a: countIn('shop'), b: countIn('site') }) }],
    },
    {
      label: crewText('k_gaps'),
      main: [[gaps.length]],
      bad: gaps.length > 0,
      tone: 'good',
      subs: [{ t: crewText('k_gaps_s', { n: requirements.length }) }],
    },
    {
      label: crewText('k_exp'),
      main: [[expired + soon]],
      bad: expired > 0,
      tone: soon ? 'soon' : 'good',
      subs: [{ t: crewText('k_exp_s', { a: expired, b: soon }) }],
    },
    {
      label: crewText('k_hours'),
      main: [[num(sum(members, ({ hours }) => toNumber(hours)))]],
      subs: [{ t: crewText('k_hours_s') }],
    },
  ];
}

function Member({ crew, member }: { crew: CrewReply; member: CrewMember }) {
  const missing = lacking(member);
  return (
    <View style={styles.member}>
      <MemberHead
        member={member}
        canPool={crew.can_pool}
        sub={dotted(employerName(crew, member), areaName(member.area))}
      />
      {member.certs.map(({ cert_code, state, valid_until }) => (
        <TrText key={cert_code} style={[WT.text, stateStyle(state)]}>
          {dotted(
            typeName(crew, cert_code),
            fmtD(valid_until),
            state === 'expired' && crewText('x_exp'),
            state === 'soon' && crewText('x_soon'),
          )}
        </TrText>
      ))}
      {missing.map(code => (
        <TrText key={code} style={[WT.text, stateStyle('missing')]}>
          {dotted(typeName(crew, code), crewText('req_miss'))}
        </TrText>
      ))}
      {!member.certs.length && !missing.length && <TrText style={WT.note}>{`${crewText('c_certs')}: —`}</TrText>}
      <TrText style={WT.note}>{`${crewText('c_hours')}: ${num(toNumber(member.hours), 1)}`}</TrText>
    </View>
  );
}

const styles = StyleSheet.create({
  member: { gap: 3, paddingHorizontal: 16, paddingVertical: 10, borderBottomWidth: 1, borderBottomColor: W.ln2 },
});
