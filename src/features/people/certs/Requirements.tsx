import { StyleSheet } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { EmptyList } from '@/kit/EmptyList';
import { Panel, Sec } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { CertType, Requirement } from './records';
import { areaText, filled, shortType } from './rules';

type Props = { types: readonly CertType[]; requirements: readonly Requirement[] };

/** What the project asks for, and whether its people have it. */
export const Requirements = ({ types, requirements }: Props) => (
  <Panel flush title={wt('cr.req_title')} lead={wt('cr.req_hint')}>
    {!requirements.length && <EmptyList none={wt('cr.req_none')} noMatch={null} done={null} />}
    {requirements.map((requirement, i) => {
      const { cert_code, area, scope, min_count, holders, in_area, ok, missing } = requirement;
      const names = missing.map(({ name }) => name).join(', ') || '—';
      // Where some are enough, the others lack nothing.
      const lacking = scope === 'all' ? names : Math.max(1, toNumber(min_count) - toNumber(holders));
      return (
        <Sec key={`${area} ${cert_code}`} last={i === requirements.length - 1}>
          <TrText style={WT.bodyB}>{dotted(shortType(types, cert_code), areaText(area))}</TrText>
          <TrText style={WT.note}>
            {dotted(scope === 'all' ? wt('cr.r_all') : wt('cr.r_min', { n: toNumber(min_count) }), filled(requirement))}
          </TrText>
          {(!ok || toNumber(in_area) > 0) && (
            <TrText style={[WT.text, styles.state, { color: ok ? W.ok : W.red }]}>
              {ok ? wt('cr.r_ok') : wt('cr.r_missing', { n: lacking })}
            </TrText>
          )}
        </Sec>
      );
    })}
  </Panel>
);

const styles = StyleSheet.create({ state: { fontFamily: F.sb } });
