import { StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { EmptyList } from '@/kit/EmptyList';
import { Link } from '@/kit/Link';
import { Panel, Sec } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { ProjectFigures, SafetyFigures } from '../records';
import type { SafetySet } from '../requests';

/** How long nobody has lost working time, in the company and in each project. */
export function AccidentFree({ set, noProject }: { set: SafetySet; noProject: boolean }) {
  const { stats, view, year } = set;
  const company = !view.pid && !view.scope && stats.company;
  const projects = noProject ? [] : stats.projects;
  return (
    <Panel flush title={wt('hse.s_lti_title')} lead={wt('hse.s_lti_hint')}>
      {company && (
        <Sec>
          <TrText style={WT.bodyB}>{wt('hse.s_company')}</TrText>
          <Days figures={company} />
        </Sec>
      )}
      {projects.map(figures => (
        <Sec key={figures.project_id}>
          <Link onPress={() => openHref(`/hse.php?pid=${figures.project_id}&tab=stat`)}>{figures.project}</Link>
          {!!figures.client && <TrText style={WT.note}>{figures.client}</TrText>}
          <Days figures={figures} />
          <TrText style={WT.note}>{projectText(figures, year)}</TrText>
        </Sec>
      ))}
      {!company && !projects.length && <EmptyList none={wt('hse.s_no_projects')} noMatch={null} done={null} />}
    </Panel>
  );
}

function Days({ figures: { last_lti, since, days, lti } }: { figures: SafetyFigures }) {
  const last = fmtD(last_lti) || (since === 'start' ? wt('hse.s_since_start') : '—');
  return (
    <TrText style={WT.text}>
      {`${wt('hse.s_last')}: ${last} · ${wt('hse.s_days')}:\u00a0`}
      <TrText style={[styles.days, !!lti && styles.bad]}>{numberText(days)}</TrText>
    </TrText>
  );
}

function projectText(figures: ProjectFigures, y: number) {
  const { incidents, lti, open_actions, late_actions, trainings, team, untrained } = figures;
  const line = (key: string, count?: number, more?: string | number | false) =>
    `${wt(`hse.${key}`, { y })}:\u00a0${toNumber(count)}${more ? `\u00a0(${more})` : ''}`;
  return dotted(
    line('s_inc_y', incidents, !!lti && `${lti} LTI`),
    line('s_open_act', open_actions, late_actions),
    line('s_tr_y', trainings),
    line('s_team', team),
    line('s_untrained', untrained),
  );
}

const styles = StyleSheet.create({
  days: { fontFamily: F.b },
  bad: { color: W.red },
});
