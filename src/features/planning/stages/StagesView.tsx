import { StyleSheet } from 'react-native';
import { fmtDT } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { hoursText } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { numberText, percentText } from '@/core/written';
import { Button } from '@/kit/Button';
import { KpiGrid } from '@/kit/KpiGrid';
import { AlertBox } from '@/kit/notices';
import { ReadOnlyNote } from '@/kit/ReadOnlyNote';
import { Row } from '@/kit/Row';
import { Tabs } from '@/kit/Tabs';
import { WT } from '@/kit/tables';
import { push } from '@/shell/links/go';
import { TrText } from '@/ui/TrText';
import { PartsTab } from './PartsTab';
import type { Stage, StageOp } from './records';
import { StageCard } from './StageCard';
import type { PartChoice } from './usePartChoice';
import type { StageData, Stages } from './useStages';

type Props = {
  pid: number;
  data: StageData;
  stages: Stages;
  choice: PartChoice;
  /** Opens the form of a stage, or that of a new one. */
  onSheet: (stage?: Stage) => void;
};

export function StagesView({ pid, data: { overview, list }, stages, choice, onSheet }: Props) {
  const { query, undo } = stages;
  const { tab, show } = choice;
  const canWrite = overview.can_write && list.can_write;
  const isParts = tab === 'parts';
  const lastOp = isParts ? list.last_op : overview.last_op;

  /** It may be days old. */
  async function takeBack(op: StageOp) {
    if (await confirm(wt('asm.u_btn'), opText(op), wt('asm.u_btn'))) await undo(op).then(choice.clear);
  }
  return (
    <>
      {!canWrite && <ReadOnlyNote />}
      {/* Whoever assigns parts has them in view at once. */}
      {!isParts && <Summary {...{ pid, overview, stages, choice, canWrite, onSheet }} />}
      <Tabs
        options={[
          ['list', wt('asm.tab_list')],
          ['parts', wt('asm.tab_parts')],
        ]}
        value={tab}
        onChange={next => show(next)}
      />
      {lastOp && (
        <Row>
          <TrText style={[WT.note, styles.op]}>{opText(lastOp)}</TrText>
          {canWrite && (
            <Button sm icon="undo" title={wt('asm.u_btn')} disabled={query.busy} onPress={() => takeBack(lastOp)} />
          )}
        </Row>
      )}
      {isParts ? (
        <PartsTab list={list} choice={choice} canWrite={canWrite} />
      ) : (
        <StageList overview={overview} onParts={choice.showStage} onEdit={canWrite ? onSheet : undefined} />
      )}
    </>
  );
}

const opText = ({ code, by, at, n }: StageOp) =>
  wt(code ? 'asm.u_line' : 'asm.u_line_rm', { by, at: fmtDT(at) || '—', n: numberText(toNumber(n)), c: code });

type SummaryProps = Omit<Props, 'data'> & { overview: StageData['overview']; canWrite: boolean };

function Summary({ pid, overview, stages, choice, canWrite, onSheet }: SummaryProps) {
  const { none, total, unknown } = overview;
  return (
    <>
      <Row>
        {canWrite && <Button kind="pri" icon="plus" title={wt('asm.new')} onPress={() => onSheet()} />}
        <Button
          icon="cal"
          title={wt('asm.legacy')}
          onPress={() => push({ pathname: '/stages', params: { pid: String(pid) } })}
        />
      </Row>
      <KpiGrid
        style={styles.figures}
        items={[
          { label: wt('asm.k_stages'), main: [[numberText(overview.stages.length)]] },
          {
            label: wt('asm.k_none'),
            main: [[numberText(toNumber(none.n))]],
            onPress: Number(none.n) ? () => choice.showStage('') : undefined,
          },
          { label: wt('asm.k_hours'), main: [[hoursText(total.h)]] },
          { label: wt('asm.k_pct'), main: [[percentText(total.pct, 1)]] },
        ]}
      />
      {unknown.length > 0 && (
        <>
          <AlertBox>{wt('asm.unknown', { c: unknown.join(', ') })}</AlertBox>
          {canWrite && (
            <Row>
              <Button title={wt('asm.unknown_btn')} disabled={stages.query.busy} onPress={stages.createMissing} />
            </Row>
          )}
        </>
      )}
    </>
  );
}

type ListProps = {
  overview: StageData['overview'];
  /** Shows the parts of a stage, or those without one. */
  onParts: (code: string) => void;
  onEdit?: (stage: Stage) => void;
};

function StageList({ overview: { stages, none, total }, onParts, onEdit }: ListProps) {
  return (
    <>
      {!stages.length && <TrText style={WT.text}>{wt('asm.empty')}</TrText>}
      {stages.map(stage => (
        <StageCard
          key={stage.id}
          figures={stage}
          stage={stage}
          onParts={() => onParts(stage.code)}
          onEdit={onEdit && (() => onEdit(stage))}
        />
      ))}
      <StageCard figures={none} title={wt('asm.none_row')} why={none.why} onParts={() => onParts('')} />
      <StageCard figures={total} title={wt('asm.total')} sub={wt('asm.total_sub')} />
      <TrText style={WT.note}>{wt('asm.hours_note')}</TrText>
    </>
  );
}

const styles = StyleSheet.create({
  figures: { marginBottom: 0 },
  op: { flexGrow: 1, flexShrink: 1, flexBasis: 180 },
});
