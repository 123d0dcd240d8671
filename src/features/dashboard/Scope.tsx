import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Link } from '@/kit/Link';
import { SegTabs } from '@/kit/SegTabs';
import { Tabs } from '@/kit/Tabs';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import type { Area } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { focusOf } from './focus';
import type { SubView } from './model';
import type { ProjectOverview } from './records';
import { areaName } from './sections/areas';
import type { ProjectSummary } from './summaryRecords';

type Props = ReturnType<typeof focusOf> & {
  viewer: ProjectOverview['viewer'];
  summary: ProjectSummary | null;
  sub: SubView;
  /** Whose quality shows. */
  quality: Area;
  onFocus: (focus: string) => void;
  onSub: (sub: SubView) => void;
  onQuality: (area: Area) => void;
};

/** What the dashboard looks at, why, and what else the viewer may look at. */
export function Scope(props: Props) {
  const { focus, canSwitch, areas, allowed, summary, sub, quality, onFocus, onSub, onQuality } = props;
  return (
    <View style={styles.column}>
      {canSwitch && (
        <SegTabs full options={allowed.map(each => [each, wt(`ov.f.${each}`)])} value={focus} onChange={onFocus} />
      )}
      <ScopeLine {...props} />
      {summary && (focus === 'shop' || focus === 'site') && (
        <Tabs<SubView>
          options={[
            ['', wt(`hg.ov_tab_work_${focus}`)],
            ['q', wt(`hg.ov_tab_q_${focus}`)],
          ]}
          value={sub}
          onChange={onSub}
        />
      )}
      {summary && focus === 'quality' && (
        <Tabs options={areas.map(area => [area, areaName(area)])} value={quality} onChange={onQuality} />
      )}
    </View>
  );
}

function ScopeLine({ focus, byDefault, canSwitch, viewer, summary, onFocus }: Props) {
  const isFixed = focus === 'buy' || focus === 'hse';
  const name = isFixed ? wt(`hg.ov_f_${focus}`) : wt(`ov.f.${focus}`);
  const scope = isFixed ? wt(`hg.ov_scope_${focus}`) : wt(`ov.scope.${focus}`);
  const isByHand = canSwitch && focus !== byDefault;
  return (
    <View style={styles.line}>
      <WIcon name="user" size={16} color={W.mut} />
      <View style={styles.texts}>
        <TrText style={WT.note}>
          <TrText style={styles.name}>{name}</TrText> · {scope}{' '}
          {isByHand ? wt('ov.scope.manual') : sourceOf(viewer, summary)}
        </TrText>
        {isByHand && <Link onPress={() => onFocus(byDefault)}>{wt('ov.scope.reset')}</Link>}
      </View>
    </View>
  );
}

/** Why the viewer sees what he hasn't chosen. */
function sourceOf(viewer: Props['viewer'], summary: Props['summary']) {
  if (summary && !summary.view.can_switch) return wt('hg.ov_branch');
  const { focus_by, project_role } = viewer ?? {};
  return focus_by === 'project' && project_role
    ? wt('ov.scope.project', { r: wt(`ov.prole.${project_role}`) })
    : wt('ov.scope.role');
}

const styles = StyleSheet.create({
  column: { gap: 10 },
  line: { flexDirection: 'row', gap: 6 },
  texts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 6 },
  name: { fontFamily: F.sb, color: W.ink },
});
