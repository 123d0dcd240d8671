import { View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { listRow } from '@/kit/lists';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { InclusionRecord, InclusionRule } from './records';
import { deleteRule } from './requests';
import { labelOf } from './rules';

type Props = {
  pid: number;
  query: DataQuery<InclusionRecord>;
  tell: (text: string) => void;
  record: InclusionRecord;
};

/** What later parts of a group stay out of. */
export function Rules({ pid, query, tell, record }: Props) {
  const { can, rules } = record;

  async function remove(rule: InclusionRule) {
    const title = wt('kp.rule_del');
    if (!(await confirm(title, wt('kp.rule_del_q', { r: labelOf(record, rule) }), title, true))) return;
    await decide({
      shown: record,
      look: query.look,
      find: ({ rules }) => rules.find(({ id }) => id === rule.id),
      wanted: null,
      send: () =>
        query.change(
          () => deleteRule(pid, rule.id),
          (now, { rules }) => ({ ...now, rules }),
        ),
    });
    tell(wt('kp.rule_deleted'));
  }

  return (
    <Panel title={wt('kp.rules_t')} lead={wt('kp.rules_h')}>
      {!rules.length && <TrText style={WT.text}>{wt('kp.rules_none')}</TrText>}
      {rules.map(rule => (
        <View key={rule.id} style={listRow}>
          <View style={{ flex: 1 }}>
            <TrText style={WT.bodyB}>
              {wt('kp.rule_row', { r: labelOf(record, rule), h: rule.names.join(', ') })}
            </TrText>
            <TrText style={WT.note}>{dotted(rule.by, fmtD(rule.at))}</TrText>
          </View>
          {can && (
            <Button
              sm
              icon="trash"
              a11y={`${wt('kp.rule_del')}: ${labelOf(record, rule)}`}
              onPress={() => remove(rule)}
            />
          )}
        </View>
      ))}
    </Panel>
  );
}
