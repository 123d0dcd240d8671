import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { stateStyle } from '../model/stateColors';
import { certState } from './CertLines';
import type { TeamHost } from './host';
import { RequestState } from './RequestState';
import { companyName, type teamExpiry, typeName } from './rules';

/** Certificates that have run out, or soon will. */
export function Expiring({ host, expiring }: { host: TeamHost; expiring: ReturnType<typeof teamExpiry> }) {
  return (
    <Panel flush title={wt('tm2.t_exp')}>
      {!expiring.length && (
        <EmptyList
          none={wt('pl.no_certs')}
          noMatch={null}
          done={t('Süresi dolmuş ya da yakında dolacak belge yok.')}
          hasAny={host.data.members.some(({ certs }) => certs.length)}
        />
      )}
      {expiring.map(({ m, c }) => (
        <View key={`${m.worker_id} ${c.code}`} style={styles.row}>
          <View style={styles.texts}>
            <TrText style={WT.bodyB}>{m.name}</TrText>
            <TrText style={WT.note}>{companyName(m)}</TrText>
            <TrText style={[WT.text, stateStyle(c.state)]}>
              {dotted(typeName(host.data, c.code), certState(c.state), `${wt('tm2.c_until')}: ${fmtD(c.until)}`)}
            </TrText>
          </View>
          <RequestState host={host} code={c.code} person={m} />
        </View>
      ))}
    </Panel>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 180, gap: 2 },
});
