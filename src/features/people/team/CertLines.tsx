import { fmtD } from '@/core/dates';
import { isOff } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { stateStyle } from '../model/stateColors';
import type { TeamCertificate, TeamData } from './records';
import { typeName } from './rules';

/** "expired" or "soon", as people read it. */
export const certState = (state: string) =>
  state === 'ok' ? '' : wt(state === 'expired' ? 'tm2.expired' : 'tm2.soon');

/** How long it is valid, and whether somebody still has to look at it. */
export const certEnd = ({ until, ok }: TeamCertificate) =>
  dotted(
    until !== undefined && (until ? wt('tm2.until', { d: fmtD(until) }) : wt('tm2.no_expiry')),
    isOff(ok) && wt('tm2.hse_wait'),
  );

type Props = { team: Pick<TeamData, 'cert_types'>; certs: readonly TeamCertificate[] };

export function CertLines({ team, certs }: Props) {
  if (!certs.length) return <TrText style={WT.note}>{wt('tm2.no_certs')}</TrText>;
  return certs.map(cert => {
    const { code, state } = cert;
    return (
      <TrText key={code} style={[WT.text, stateStyle(state)]}>
        {dotted(typeName(team, code), certState(state))}
        <TrText style={WT.note}>{`  ${certEnd(cert)}`}</TrText>
      </TrText>
    );
  });
}
