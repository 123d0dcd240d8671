import { StyleSheet, View } from 'react-native';
import { sum } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { stageName } from './form';
import type { PartChoice } from './usePartChoice';
import type { Stages } from './useStages';

type Props = { stages: Stages; choice: PartChoice; onNew: () => void };

/** What becomes of the chosen parts: it stays in view under the list. */
export function AssignBar({ stages, choice, onNew }: Props) {
  const { query, assign } = stages;
  const { chosen, selection, choose, goal, setGoal, clear } = choice;
  const defined = query.data?.list.stages ?? [];

  async function move(code: string) {
    if (await assign({ chosen, code, selection, onNews: now => choose(now, true) })) clear();
  }

  async function moveToGoal() {
    if (!goal) throw new Error(wt('asm.p_pick'));
    await move(goal);
  }

  const texts = {
    n: numberText(chosen.length),
    kg: numberText(
      sum(chosen, ({ kg }) => kg),
      1,
    ),
  };
  return (
    <View style={styles.bar}>
      <Row>
        <TrText aria-live="polite" style={[WT.bodyB, styles.grow]}>
          {wt('asm.p_sel', texts)}
        </TrText>
        <Button sm icon="x" a11y={wt('asm.p_clear_sel')} disabled={query.busy} onPress={clear} />
      </Row>
      {defined.length > 0 ? (
        <Row>
          <Select
            placeholder={wt('asm.p_target')}
            value={goal}
            options={defined.map((stage): Option => [stage.code, stageName(stage)])}
            onChange={setGoal}
            style={styles.grow}
          />
          <Button kind="pri" title={wt('asm.p_assign')} disabled={query.busy} onPress={moveToGoal} />
        </Row>
      ) : (
        <Button kind="pri" icon="plus" title={wt('asm.new')} onPress={onNew} />
      )}
      <Row>
        <Button sm title={wt('asm.p_remove')} disabled={query.busy} onPress={() => move('')} />
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flex: 1, gap: 8 },
  grow: { flexGrow: 1, flexShrink: 1, flexBasis: 120 },
});
