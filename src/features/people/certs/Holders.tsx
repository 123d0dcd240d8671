import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { CertChip } from '@/shared/forms/team/CertChip';
import { TrText } from '@/ui/TrText';
import type { CertType, HeldCertificate, Holder, Register } from './records';
import { areaText, byState, fieldNames, jobOf, missingCodes, shortType } from './rules';

type Props = { register: Register; rows: readonly Holder[]; open: (id: number) => void };

export function Holders({ register: { people, cert_types, can }, rows, open }: Props) {
  return (
    <Panel flush>
      {!rows.length && (
        <EmptyList none={wt('cr.empty')} noMatch={wt('cr.empty_f')} done={null} hasAny={people.length > 0} />
      )}
      <LongRows
        rows={rows}
        draw={holder => (
          <HolderRow
            key={holder.id}
            holder={holder}
            types={cert_types}
            label={wt(can?.write ? 'cr.edit' : 'cr.view')}
            open={() => open(holder.id)}
          />
        )}
      />
      <View style={[styles.chips, styles.legend]}>
        <CertChip c={LEGEND.ok} name={wt('cr.r_ok')} />
        <CertChip c={LEGEND.soon} name={wt('cr.k_soon')} />
        <CertChip c={LEGEND.expired} name={wt('cr.k_exp')} />
        <CertChip miss name={wt('cr.k_miss')} />
        <CertChip c={LEGEND.pending} name={wt('cr.pending')} />
      </View>
    </Panel>
  );
}

const LEGEND = {
  ok: { cert_code: '', state: 'ok', verified_at: '1' },
  soon: { cert_code: '', state: 'soon', verified_at: '1' },
  expired: { cert_code: '', state: 'expired', verified_at: '1' },
  pending: { cert_code: '' },
};

export const HeldChip = ({ cert, types }: { cert: HeldCertificate; types: readonly CertType[] }) => (
  <CertChip
    c={{
      cert_code: cert.cert_code,
      // Whether a valid one was checked is no matter of time.
      state: cert.state === 'ok' ? undefined : cert.state,
      verified_at: cert.verified ? '1' : null,
      file_id: cert.file ? 1 : null,
    }}
    name={dotted(shortType(types, cert.cert_code), fmtD(cert.valid_until))}
  />
);

type RowProps = { holder: Holder; types: readonly CertType[]; label: string; open: () => void };

function HolderRow({ holder, types, label, open }: RowProps) {
  const { name, projects, apply_missing, certs } = holder;
  const places = projects.map(each => (each.area ? `${each.label} (${areaText(each.area)})` : each.label));
  return (
    <View style={styles.row}>
      <View style={styles.head}>
        <View style={styles.texts}>
          <TrText style={WT.bodyB}>{name}</TrText>
          <TrText style={WT.note}>{jobOf(holder)}</TrText>
          <TrText style={WT.note}>{dotted(...places) || wt('cr.no_proj')}</TrText>
          {apply_missing.length > 0 && (
            <TrText style={[WT.note, styles.bad]}>{`${wt('cr.apply_miss')}: ${fieldNames(apply_missing)}`}</TrText>
          )}
        </View>
        <Button sm title={label} onPress={open} />
      </View>
      {!certs.length && <TrText style={WT.note}>{wt('cr.none')}</TrText>}
      <View style={styles.chips}>
        {byState(holder).map(cert => (
          <HeldChip key={cert.cert_code} cert={cert} types={types} />
        ))}
        {missingCodes(holder).map(code => (
          <CertChip key={`missing ${code}`} miss name={shortType(types, code)} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8, paddingHorizontal: 16, paddingVertical: 12, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  texts: { flex: 1, gap: 2 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  legend: { padding: 16 },
  bad: { color: W.red },
});
