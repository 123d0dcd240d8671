import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { Panel, Sec } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { loadWorkUnit } from '@/steel/pieces';
import type { WorkStepDetail, WorkUnitDetail } from '@/steel/workRecords';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { DONE } from '../units/model';
import { workPercent } from '../units/prefs';

type Props = {
  pid: number;
  unitKey: string;
  /** Another one: something was saved. */
  version: number;
  actions: ReactNode;
};

/** Everything about one part. */
export function WorkDetail({ pid, unitKey, version, actions }: Props) {
  const query = useData(() => loadWorkUnit(pid, unitKey), [pid, unitKey, version]);
  return (
    <Panel flush>
      <Gate q={query}>{part => <Facts part={part} />}</Gate>
      <Sec last>{actions}</Sec>
    </Panel>
  );
}

function Facts({ part }: { part: WorkUnitDetail }) {
  const { no, name, type_name, n, amt, unit, stage_name, share, areas, sub, rev, hist } = part;
  const inUnit = wt(`hg.u_${unit || 'kg'}`) || unit;
  return (
    <>
      <Sec>
        <TrText style={WT.h2}>{no}</TrText>
        <TrText style={WT.text}>{dotted(name, type_name)}</TrText>
        <TrText style={WT.note}>
          {dotted(
            wt('hg.n_units', { n }),
            wt('hg.per_unit', { a: `${numberText(toNumber(amt) / (n || 1), 1)} ${inUnit}` }),
            stage_name || wt('hg.no_stage'),
            `${wt('hg.share')} ${workPercent(share)}`,
          )}
        </TrText>
      </Sec>
      {Object.entries(areas).map(([area, steps]) => (
        <Sec key={area} title={wt(area === 'site' ? 'hg.steps_site' : 'hg.steps_shop')}>
          {steps.map(step => (
            <Line key={step.key} left={step.name} right={stepText(step, n)} isDone={toNumber(step.pct) >= DONE} />
          ))}
        </Sec>
      ))}
      {sub.length > 0 && (
        <Sec title={wt('hg.subparts')}>
          {sub.map((each, i) => (
            <Line key={i} left={dotted(each.no, each.name)} right={`${numberText(each.qty, 1)} ${wt('hg.u_adet')}`} />
          ))}
        </Sec>
      )}
      <Sec title={wt('hg.revs')}>
        {rev.map(({ label, note, date, status }, i) => (
          <Entry key={i} text={note ? `${label}: ${note}` : label} sub={dotted(fmtD(date), revisionState(status))} />
        ))}
        {!rev.length && <TrText style={WT.note}>{wt('hg.no_rev')}</TrText>}
      </Sec>
      <Sec title={wt('hg.hist')}>
        {hist.map(({ step, old, new: next, by, date, reason }, i) => (
          <Entry
            key={i}
            text={`${step}: ${workPercent(toNumber(old))} › ${workPercent(toNumber(next))}`}
            sub={dotted(by, fmtD(date), reason)}
          />
        ))}
        {!hist.length && <TrText style={WT.note}>{wt('hg.no_hist')}</TrText>}
      </Sec>
    </>
  );
}

function stepText({ off, pct, units }: WorkStepDetail, n: number): string {
  if (off) return wt('hg.off');
  if (toNumber(pct) >= DONE) return wt('hg.done');
  const done = units.filter(each => toNumber(each) >= DONE).length;
  return dotted(workPercent(pct), n > 1 && units.length > 0 && wt('hg.n_done', { a: done, n }));
}

const revisionState = (status: string) =>
  ({ taslak: wt('prv.st.draft'), onaylandi: wt('prv.st.done') })[status] ?? status;

const Line = ({ left, right, isDone }: { left: string; right: string; isDone?: boolean }) => (
  <View style={styles.line}>
    <TrText style={[WT.text, styles.left]}>{left}</TrText>
    <TrText style={[WT.text, isDone && styles.done]}>{right}</TrText>
  </View>
);

const Entry = ({ text, sub }: { text: string; sub: string }) => (
  <View style={styles.entry}>
    <TrText style={WT.text}>{text}</TrText>
    <TrText style={WT.note}>{sub}</TrText>
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 12, paddingVertical: 3 },
  left: { flex: 1 },
  done: { color: W.ok },
  entry: { paddingVertical: 4 },
});
