import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { type CertGap, type CertGapsReply, gapLine, gapTone } from '@/features/people/model/gaps';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';

const MOST_ROWS = 5;

/** Certificates that the project needs and that nobody holds, or too few, or not for long. */
export function CertGaps({ gaps, pid }: { gaps: CertGapsReply; pid: number }) {
  const [isWhole, setWhole] = useState(false);
  const { rows, area, counts, requirements } = gaps;
  const requests = toNumber(counts?.requests);
  const lead = [
    area ? wt(`cg.sub_${area}`) : wt('cg.sub_all'),
    rows.length > 0 && wt('cg.n_open', { n: rows.length }),
    requests !== 0 && wt('cg.n_req', { n: requests }),
  ];
  return (
    <Panel
      title={wt('cg.title')}
      lead={dotted(...lead)}
      extra={<Button sm title={wt('cg.register')} onPress={() => openHref(`/certs.php?pid=${pid}`)} />}
    >
      {rows.slice(0, isWhole ? undefined : MOST_ROWS).map((row, i) => (
        <GapRow key={row.key} row={row} isFirst={i === 0} />
      ))}
      {rows.length > MOST_ROWS && (
        <Button
          sm
          title={isWhole ? wt('cg.less') : wt('cg.more', { n: rows.length })}
          onPress={() => setWhole(!isWhole)}
          style={styles.toggle}
        />
      )}
      {!rows.length &&
        (requirements ? (
          <View style={styles.none}>
            <WIcon name="check" color={W.ok} />
            <TrText style={[WT.text, styles.fine]}>{wt('cg.ok')}</TrText>
          </View>
        ) : (
          <TrText style={WT.note}>{wt('cg.none_req')}</TrText>
        ))}
    </Panel>
  );
}

function GapRow({ row, isFirst }: { row: CertGap; isFirst: boolean }) {
  const { person_id, name, cert_name, kind, area, req } = row;
  return (
    <View style={[styles.row, !isFirst && styles.line]}>
      <View style={styles.texts}>
        <TrText style={WT.bodyB}>{person_id ? `${name} · ${cert_name}` : cert_name}</TrText>
        <TrText style={WT.note}>{dotted(gapLine(row), area && wt(`cg.area.${area}`), req && wt('cg.req_flag'))}</TrText>
      </View>
      <Tag tone={gapTone(kind)} text={wt(`cg.k.${kind}`)} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 8 },
  line: { borderTopWidth: 1, borderTopColor: W.ln2 },
  texts: { flex: 1 },
  toggle: { alignSelf: 'flex-start', marginTop: 8 },
  none: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  fine: { flex: 1, color: W.ok },
});
