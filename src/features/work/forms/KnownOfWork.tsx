import { StyleSheet, View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { W, WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import type { WorkNcrCheck } from './records';

/** Who did the work that a report is about, and who had checked it. */
export const KnownOfWork = ({ q }: { q: Pick<DataQuery<WorkNcrCheck>, 'data' | 'err' | 'reload'> }) => (
  <View style={styles.known}>
    <TrText style={WT.h3}>{wt('hg.ncr_linked')}</TrText>
    <Gate q={q}>
      {({ doers, grp, qc }) => (
        <>
          <TrText style={WT.text}>
            {wt('hg.ncr_doer')}: {doers.join(', ') || (grp ? wt('hg.ncr_doer_none') : '—')}
          </TrText>
          <TrText style={WT.text}>
            {qc ? `${wt('hg.ncr_qc')}: ${dotted(qc.by, wt(`hg.res.${qc.res || 'none'}`))}` : wt('hg.ncr_qc_none')}
          </TrText>
          {qc?.res === 'ok' && <TrText style={[WT.text, styles.passed]}>{wt('hg.ncr_had_ok')}</TrText>}
        </>
      )}
    </Gate>
  </View>
);

const styles = StyleSheet.create({ known: { gap: 4 }, passed: { color: W.red } });
