import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import type { TeamHost } from './host';
import type { Requirement } from './records';
import { useNavLabel } from './useNavLabel';

/** Which certificates the project asks for; those that are lacking come first. */
export function Requirements({ host: { pid, data: team, help } }: { host: TeamHost }) {
  const { requirements, gaps } = team;
  const setup = useNavLabel(pid, 'setup') || 'Setup';
  const inOrder = [...requirements.filter(({ ok }) => !ok), ...requirements.filter(({ ok }) => ok)];
  return (
    <Panel flush title={wt('team.gaps')} lead={requirements.length && !gaps.length ? wt('team.no_gaps') : ''}>
      {inOrder.map(requirement => {
        const { cert_code, area, scope, min_count, holders, in_area, ok } = requirement;
        const rule = scope === 'all' ? wt('team.req_all') : wt('team.req_some', { n: toNumber(min_count) });
        return (
          <Sec
            key={`${area} ${cert_code}`}
            title={help.typeName(cert_code)}
            tag={<Tag text={help.areaLbl(area)} />}
            right={<Tag tone={ok ? 'done' : 'bad'} text={ok ? 'OK' : wt('team.gap_one')} />}
          >
            <TrText style={WT.note}>
              {dotted(rule, wt('team.has', { a: toNumber(holders), b: toNumber(in_area) }))}
            </TrText>
            {!ok && <TrText style={WT.note}>{lackText(requirement)}</TrText>}
          </Sec>
        );
      })}
      {!requirements.length && (
        <Sec last>
          <TrText style={WT.body}>{wt('team.no_reqs')}</TrText>
          <Row>
            <Button sm title={setup} onPress={() => openHref(`/project_setup.php?pid=${pid}`)} />
          </Row>
        </Sec>
      )}
    </Panel>
  );
}

function lackText({ scope, missing, min_count, holders }: Requirement): string {
  if (scope !== 'all') return wt('team.need_more', { n: Math.max(1, toNumber(min_count) - toNumber(holders)) });
  const names = missing.map(({ name, expired }) => (expired ? `${name} (${wt('people.expired')})` : name));
  return names.length ? `${wt('team.missing_for')}: ${names.join(', ')}` : '';
}
