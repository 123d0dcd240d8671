import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Sheet } from '@/kit/Sheet';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { DONE } from '../../units/model';
import { workPercent } from '../../units/prefs';
import type { AwBoard } from '../records';
import { type AwStepRow, pieceName } from '../rules';
import { partText } from './StepRow';

type Props = {
  row: AwStepRow;
  board: Pick<AwBoard, 'steps' | 'lock' | 'can'>;
  isBusy: boolean;
  onSave: (step: string, target: number) => Promise<unknown>;
  onPart: () => void;
  onClose: () => void;
};

/** All steps of one piece, to finish or take back. The one it waits for stands out. */
export function PieceSheet({ row, board, isBusy, onSave, onPart, onClose }: Props) {
  const { part, piece } = row;
  return (
    <Sheet
      visible
      title={pieceName(part, piece)}
      sub={dotted(part.stage, partText(part))}
      onClose={onClose}
      actions={[{ label: wt('hg.aws_part'), onPress: onPart }]}
    >
      <View>
        {board.steps
          .filter(({ key }) => key in piece.st)
          .map(({ key, name }) => {
            const pct = toNumber(piece.st[key]);
            const isDone = pct >= DONE;
            const isLocked = board.lock.includes(key);
            const state = isDone ? wt('hg.aws_done') : pct > 0 ? workPercent(pct, true) : wt('hg.aws_open');
            return (
              <View key={key} style={styles.step}>
                <View style={styles.texts}>
                  <TrText style={WT.bodyB}>{name}</TrText>
                  <TrText style={[WT.text, isDone && styles.done]}>{dotted(state, isLocked && wt('hg.q_lock'))}</TrText>
                </View>
                {board.can.step && !isLocked && (
                  <Button
                    kind={key === row.at && !isDone ? 'pri' : undefined}
                    title={wt(isDone ? 'hg.aws_undo' : 'hg.aws_set')}
                    a11y={`${name}: ${wt(isDone ? 'hg.aws_undo' : 'hg.aws_set')}`}
                    disabled={isBusy}
                    onPress={() => onSave(key, isDone ? 0 : 100)}
                  />
                )}
              </View>
            );
          })}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  step: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    borderTopWidth: 1,
    borderTopColor: W.ln2,
  },
  texts: { flex: 1 },
  done: { color: W.ok },
});
