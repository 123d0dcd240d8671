import { Pressable, StyleSheet, View } from 'react-native';
import { dayDate } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, shortened } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { Score } from '../../risks/Score';
import { StatusTag } from '../../tasks/base/TaskState';
import { useHost } from '../host';
import type { Meeting, MeetingRisk, RiskBriefing } from '../records';
import { Heading } from './Agenda';

/** What a meeting about a single risk has to know of it. */
export function Briefing({ risk }: { risk: RiskBriefing }) {
  const { no, title, level, cat, score, owner, text, data, measure, by, at } = risk;
  const facts = dotted(
    level && wt(`meet.rb_lv.${level}`),
    cat && wt(`meet.rb_cat.${cat}`),
    toNumber(score) > 0 && `${wt('meet.rb_score')} ${toNumber(score)}`,
    owner,
  );
  const lines = [
    text,
    data && `${wt('meet.rb_data')}: ${data}`,
    measure && `${wt('meet.rb_measure')}: ${measure}`,
    at && `${wt('meet.rb_by')}: ${dotted(by, dayDate(at.slice(0, 10)))}`,
  ];
  return (
    <View style={styles.briefing}>
      <TrText style={WT.h3}>{wt('meet.rb_title')}</TrText>
      <TrText style={WT.body}>
        <TrText style={styles.bold}>{[no, title].filter(Boolean).join(' ')}</TrText>
        {!!facts && ` · ${facts}`}
      </TrText>
      {lines.map(
        line =>
          !!line && (
            <TrText key={line} selectable style={WT.note}>
              {line}
            </TrText>
          ),
      )}
    </View>
  );
}

type Props = { meeting: Meeting; risks: MeetingRisk[]; canEdit: boolean };

/** Risks come first in a meeting. */
export function Risks({ meeting, risks, canEdit }: Props) {
  const { pid, data: boot, open } = useHost();
  const canWrite = canEdit && toNumber(boot.risk_w) > 0;
  return (
    <View style={styles.risks}>
      <Heading name={wt('meet.topic_risk')} color={W.red} n={risks.length}>
        <Button sm kind="ghost" title={wt('meet.rk_open')} onPress={() => openHref(`/risks.php?pid=${pid}`)} />
      </Heading>
      <TrText style={WT.cap}>{wt(risks.length ? 'meet.rk_hint' : 'meet.rk_none')}</TrText>
      {risks.map(risk => (
        <View key={risk.id} style={styles.risk}>
          <Row>
            <Score score={toNumber(risk.score)} />
            <TrText style={[WT.body, styles.title]}>
              <TrText style={styles.bold}>{risk.no}</TrText> {risk.title}
            </TrText>
          </Row>
          <TrText style={WT.note}>
            {dotted(
              risk.owner,
              shortened(risk.measure?.replace(/\s+/g, ' ').trim(), 160),
              wt(`meet.rk_st_${risk.status}`),
            )}
          </TrText>
          {risk.tasks.map(task => (
            <RiskTask key={task.id} task={task} />
          ))}
          {canWrite && (
            <Row>
              <Button
                sm
                icon="plus"
                title={wt('meet.rk_task')}
                a11y={`${wt('meet.rk_task')}: ${risk.no}`}
                onPress={() => open({ sheet: 'add', meeting, topic: 'risk', risk })}
              />
            </Row>
          )}
        </View>
      ))}
    </View>
  );
}

function RiskTask({ task }: { task: MeetingRisk['tasks'][number] }) {
  const { index, openTask } = useHost();
  const { no, title, who, due } = task;
  const own = index.tasks.get(String(task.id));
  return (
    <Pressable
      role="link"
      disabled={!own}
      onPress={() => openTask(task)}
      style={({ pressed }) => [styles.task, pressed && styles.pressed]}
    >
      <TrText style={WT.note}>
        <TrText style={styles.bold}>{no}</TrText>{' '}
        {dotted(title, who, due ? `${wt('meet.due')} ${dayDate(due)}` : wt('meet.no_due'))}
      </TrText>
      <StatusTag task={own ?? task} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  briefing: { gap: 4, padding: 12, borderWidth: 2, borderColor: W.red, borderRadius: W.r.ctl },
  bold: { fontFamily: F.sb },
  risks: { gap: 6 },
  risk: { gap: 4, paddingVertical: 8, borderTopWidth: 1, borderTopColor: W.ln2 },
  title: { flex: 1 },
  task: { gap: 2, paddingVertical: 4, paddingLeft: 12, borderLeftWidth: 2, borderLeftColor: W.ln },
  pressed: { backgroundColor: W.press },
});
