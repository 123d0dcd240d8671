import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { TeamCertificate, TeamData } from './records';
import { typeName } from './rules';

/** "expired" or "soon", as people read it. */
export const certState = (state: string) =>
  state === 'ok' ? '' : wt(state === 'expired' ? 'tm2.expired' : 'tm2.soon');

type Props = { team: Pick<TeamData, 'cert_types'>; certs: readonly TeamCertificate[] };

export function CertLines({ team, certs }: Props) {
  if (!certs.length) return <TrText style={WT.r}>{wt('tm2.no_certs')}</TrText>;
  return certs.map(({ code, state, until, ok }) => {
    const end = until === undefined ? '' : until ? wt('tm2.until', { d: fmtD(until) }) : wt('tm2.no_expiry');
    return (
      <View key={code}>
        <TrText style={[WT.sm, state === 'expired' && styles.bad, state === 'soon' && styles.soon]}>
          {dotted(typeName(team, code), certState(state))}
          <TrText style={WT.r}>{`  ${dotted(end, ok === false && wt('tm2.hse_wait'))}`}</TrText>
        </TrText>
      </View>
    );
  });
}

const styles = StyleSheet.create({ bad: { color: W.red }, soon: { color: W.soon } });
