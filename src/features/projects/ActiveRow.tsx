import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { RiskTag } from '@/shared/rich/RiskTag';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import type { ProjectsHost } from './host';
import { Actions, Line, ProjectRow, TrashButton } from './ProjectRow';
import type { ProjectListRow } from './records';

export function ActiveRow({ project, host }: { project: ProjectListRow; host: ProjectsHost }) {
  const { type, scope, phase, piping, qty, prog, end, chip, can_edit, edit, can_del } = project;
  return (
    <ProjectRow project={project}>
      <TrText style={WT.note}>{scope ? `${type} · ${scope}` : type}</TrText>
      <Line>
        <View style={styles.tags}>
          <Tag text={phase} />
          {piping && <Tag tone="mut" text={t('Borulama (durduruldu)')} />}
        </View>
        <View>
          {!!qty[0] && <TrText style={styles.quantity}>{qty[0]}</TrText>}
          {!!qty[1] && <TrText style={[WT.cap, styles.right]}>{qty[1]}</TrText>}
        </View>
      </Line>
      {prog && <PlanBar {...prog} />}
      <View style={styles.plans}>
        {!!prog?.plan_txt && <TrText style={[WT.note, styles.planned]}>{prog.plan_txt}</TrText>}
        {end && (
          <View style={styles.end}>
            <TrText style={[WT.note, styles.right]}>{end.plan}</TrText>
            <TrText style={[WT.note, styles.right, end.bad && styles.bad]}>{end.fc}</TrText>
          </View>
        )}
      </View>
      <Actions>
        <RiskTag chip={chip} style={styles.risk} />
        {can_edit && <Button sm kind="ghost" icon="gear" a11y={t('Düzenle')} onPress={() => host.openEditor(edit)} />}
        {can_del && <TrashButton project={project} host={host} />}
      </Actions>
    </ProjectRow>
  );
}

const percent = (value: number) => `${Math.min(100, Math.max(0, value))}%` as const;

/** How far the project is, with a mark where it should be. */
const PlanBar = ({ pct, plan, behind, txt }: NonNullable<ProjectListRow['prog']>) => (
  <View style={styles.progress}>
    <View style={styles.track}>
      <View style={[styles.fill, { width: percent(pct) }, behind && styles.behind]} />
      {plan != null && <View style={[styles.plan, { left: percent(plan) }]} />}
    </View>
    <TrText style={[styles.percent, behind && styles.bad]}>{txt}</TrText>
  </View>
);

const styles = StyleSheet.create({
  tags: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  right: { textAlign: 'right' },
  quantity: { ...face(F.sb, 14, 19, W.ink, true), textAlign: 'right' },
  bad: { color: W.red },
  plans: { flexDirection: 'row', justifyContent: 'flex-end', gap: 12 },
  planned: { flex: 1 },
  end: { flexShrink: 1 },
  risk: { alignSelf: 'center' },
  progress: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  track: { flex: 1, height: 6, borderRadius: 3, backgroundColor: W.ln2 },
  fill: { height: 6, borderRadius: 3, backgroundColor: W.indT },
  behind: { backgroundColor: W.red },
  plan: { position: 'absolute', top: -3, bottom: -3, width: 2, marginLeft: -1, backgroundColor: W.ink },
  percent: { ...face(F.b, 15, 20, W.ink, true), minWidth: 48, textAlign: 'right' },
});
