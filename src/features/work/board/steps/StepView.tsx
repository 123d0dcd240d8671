import { useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/shell/kit/Button';
import { Check } from '@/shell/kit/Check';
import { EmptyText, NoteBox } from '@/shell/kit/notices';
import { W, WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { toggled } from '../../done/useList';
import type { StepViewProps } from '../context';
import { FirstRows } from '../FirstRows';
import { type AwStepRow, awStepRows } from '../rules';
import { PieceSheet } from './PieceSheet';
import { StepRow } from './StepRow';
import { StepTabs } from './StepTabs';
import { Unanswered } from './Unanswered';
import { usePassing } from './usePassing';

const NONE: ReadonlySet<string> = new Set();

/** Once a colleague has passed it on, a piece is no longer what was ticked. */
const idOf = ({ part, piece, at }: AwStepRow) => `${part.key}|${piece.k}|${at}`;

/** The pieces by the step that they wait for, to pass on to the next one. */
export function StepView({ pid, board, filter, onPart, onSaved }: StepViewProps) {
  const { steps, lock, can } = board;
  const rows = useMemo(() => awStepRows(board, filter), [board, filter]);
  const [chosenTab, setTab] = useState('');
  const [selected, setSelected] = useState(NONE);
  const [open, setOpen] = useState('');
  const passing = usePassing({ pid, board, onSaved });
  const isBusy = passing.isSaving || !!passing.failed;

  const counts = useMemo(() => {
    const byStep = new Map<string, number>();
    for (const { at } of rows) byStep.set(at, (byStep.get(at) ?? 0) + 1);
    return byStep;
  }, [rows]);
  const tabs = [...steps.map(({ key }) => key), 'done'];
  const tab = tabs.includes(chosenTab) ? chosenTab : (tabs.find(key => counts.has(key)) ?? tabs[0]);
  const waiting = useMemo(() => rows.filter(({ at }) => at === tab), [rows, tab]);
  const chosen = selected.size ? waiting.filter(row => selected.has(idOf(row))) : [];
  const isLocked = lock.includes(tab ?? '');
  const next = steps[steps.findIndex(({ key }) => key === tab) + 1];
  const canPass = !!can.step && tab !== 'done' && !isLocked;
  const opened = open ? rows.find(row => idOf(row) === open) : undefined;

  const select = useCallback((row: AwStepRow) => setSelected(now => toggled(now, idOf(row))), []);
  const openPiece = useCallback((row: AwStepRow) => setOpen(idOf(row)), []);

  function save(pieces: readonly AwStepRow[], step: string, target: number) {
    const taken = new Set(pieces.map(idOf));
    const places = pieces.map(({ part, piece }) => ({ key: part.key, k: piece.k }));
    return passing.save(places, step, target, () => {
      // Others may have been ticked or opened meanwhile.
      setSelected(now => new Set([...now].filter(id => !taken.has(id))));
      setOpen(now => (taken.has(now) ? '' : now));
    });
  }

  return (
    <>
      <TrText style={WT.r}>{wt(can.step ? 'hg.aws_note' : 'hg.aws_ro')}</TrText>
      <Unanswered passing={passing} />
      <StepTabs
        {...{ steps, counts }}
        value={tab}
        onChange={key => {
          setTab(key);
          setSelected(NONE);
        }}
      />
      {isLocked && waiting.length > 0 && <NoteBox>{wt('hg.aws_lock')}</NoteBox>}
      {canPass && waiting.length > 0 && (
        <View style={styles.pass}>
          <Check
            label={wt('hg.aws_all')}
            value={chosen.length === waiting.length}
            onChange={isOn => setSelected(isOn ? new Set(waiting.map(idOf)) : NONE)}
          />
          <Button
            kind="pri"
            title={`${next ? wt('hg.aws_next', { s: next.name }) : wt('hg.aws_finish')}${chosen.length ? ` (${chosen.length})` : ''}`}
            disabled={!chosen.length || isBusy}
            onPress={() => save(chosen, tab ?? '', 100)}
            style={styles.button}
          />
        </View>
      )}
      <View style={styles.list}>
        {waiting.length ? (
          <FirstRows
            rows={waiting}
            draw={(row, place) => (
              <View key={idOf(row)}>
                {row.stage.code !== waiting[place - 1]?.stage.code && (
                  <TrText role="heading" style={[WT.h3, styles.stage]}>
                    {row.part.stage || wt('hg.no_stage')}
                  </TrText>
                )}
                <StepRow
                  row={row}
                  isSelected={selected.has(idOf(row))}
                  onSelect={canPass ? select : undefined}
                  onOpen={openPiece}
                />
              </View>
            )}
          />
        ) : (
          <EmptyText>{wt(filter.q.trim() || filter.ret ? 'hg.aws_none_q' : 'hg.aws_empty')}</EmptyText>
        )}
      </View>
      {opened && (
        <PieceSheet
          row={opened}
          board={board}
          isBusy={isBusy}
          onSave={(step, target) => save([opened], step, target)}
          onPart={() => {
            setOpen('');
            onPart(opened.part.key);
          }}
          onClose={() => setOpen('')}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  pass: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 16,
  },
  button: { flexGrow: 1 },
  list: { overflow: 'hidden', borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl, backgroundColor: W.pan },
  stage: { paddingHorizontal: 12, paddingVertical: 8, backgroundColor: W.quiet },
});
