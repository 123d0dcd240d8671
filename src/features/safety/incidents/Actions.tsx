import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { TickBox } from '@/kit/TickBox';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { HseAction } from '../records';
import { isLate } from '../rules';

type Props = {
  actions: HseAction[];
  today: string;
  canTick: (action: HseAction) => boolean;
  onTick: (action: HseAction) => unknown;
};

export function Actions({ actions, today, canTick, onTick }: Props) {
  const done = actions.filter(action => action.done).length;
  const count = actions.length > 0 && wt('hse.actions_n', { d: done, n: actions.length });
  return (
    <View>
      <TrText style={WT.h3}>{dotted(wt('hse.actions'), count)}</TrText>
      {!actions.length && <TrText style={WT.text}>{wt('hse.no_actions')}</TrText>}
      {actions.map(action => (
        <View key={action.id} style={styles.row}>
          <TickBox
            isOn={!!action.done}
            label={action.text}
            onPress={canTick(action) ? () => onTick(action) : undefined}
          />
          <View style={styles.texts}>
            <TrText style={WT.body}>{action.text}</TrText>
            <TrText style={[WT.note, isLate(action, today) && styles.late]}>{aboutText(action, today)}</TrText>
          </View>
        </View>
      ))}
    </View>
  );
}

function aboutText(action: HseAction, today: string) {
  const { owner_name, due_on, done, done_by, done_at, late_note } = action;
  const end = done && wt('hse.act_done_by', { n: done_by, d: fmtD(done_at) }) + (late_note ? ` (${late_note})` : '');
  return dotted(owner_name, fmtD(due_on), isLate(action, today) && wt('hse.act_late'), end);
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: W.ln2 },
  texts: { flex: 1, gap: 1, paddingVertical: 10 },
  late: { color: W.red },
});
