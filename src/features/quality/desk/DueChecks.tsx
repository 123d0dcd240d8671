import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { AW_CHECKS } from '@/features/work/board/rules';
import { Check } from '@/kit/Check';
import type { Option } from '@/kit/choices';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { PressRow } from '@/kit/PressRow';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { CheckRows } from './CheckRows';
import type { DueCheck } from './records';
import { type DueFilter, qualityPending } from './rules';

export type DueProps = {
  /** Those of a kind stand together. */
  due: readonly DueCheck[];
  filter: DueFilter;
  onFilter: (filter: DueFilter) => void;
  /** Samples are marked, and can be shown alone. */
  hasSamples: boolean;
  /** Opens a check; the next one of the same filter can follow. */
  onDue: (row: DueCheck, filter: DueFilter) => void;
};

/** A check that has waited so many days is late. */
const LATE = 5;

/** The checks that somebody should make. */
export const DueChecks = memo(function DueChecks({ due, filter, onFilter, hasSamples, onDue }: DueProps) {
  const rows = useMemo(() => qualityPending(due, filter), [due, filter]);
  const named = (name: string, check: DueFilter['check']) =>
    dotted(name, numberText(qualityPending(due, { check, sample: false }).length));
  const options: Option<DueFilter['check']>[] = [
    ['', named(wt('common.all'), '')],
    ...AW_CHECKS.map(check => [check, named(wt(`hg.ck_s.${check}`), check)] as const),
  ];
  return (
    <Panel bodyStyle={styles.body}>
      <Row>
        <Select
          label={wt('hg.aw_check')}
          value={filter.check}
          options={options}
          onChange={check => onFilter({ ...filter, check })}
          style={half}
        />
        {hasSamples && (
          <Check
            label={wt('hg.q_only_smp')}
            value={filter.sample}
            onChange={sample => onFilter({ ...filter, sample })}
          />
        )}
      </Row>
      {rows.length ? (
        <CheckRows
          rows={rows}
          isOneKind={!!filter.check}
          draw={row => <DueRow row={row} onPress={() => onDue(row, filter)} />}
        />
      ) : (
        <EmptyList none={wt('hg.q_none_due')} noMatch={wt('common.empty_filter')} done={null} hasAny={due.length > 0} />
      )}
    </Panel>
  );
});

function DueRow({ row, onPress }: { row: DueCheck; onPress: () => void }) {
  const { check, pos, smp, name, stage, again, days } = row;
  return (
    <PressRow onPress={onPress} style={styles.row}>
      <View style={styles.head}>
        <TrText style={WT.bodyB}>{dotted(pos, !!smp && wt('hg.smp_mark'))}</TrText>
        <TrText style={[WT.text, toNumber(days) >= LATE && styles.late]}>
          {wt('hg.q_days', { n: numberText(days) })}
        </TrText>
      </View>
      <TrText style={WT.text}>{dotted(wt(`hg.ck_t.${check}`), wt(again ? 'hg.q_again' : `hg.q_why_${check}`))}</TrText>
      <TrText style={WT.note}>{dotted(name, stage)}</TrText>
    </PressRow>
  );
}

const styles = StyleSheet.create({
  body: { gap: 8 },
  row: { gap: 2, paddingHorizontal: 0, paddingVertical: 8 },
  head: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 12 },
  late: { color: W.red },
});
