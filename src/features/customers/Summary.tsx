import { StyleSheet, View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { RowLink } from '@/shared/rich/RowLink';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import type { CustomerProject, CustomerProjects, CustomerSummary } from './records';
import { euro, projectLine } from './rules';

/** What is and was built for each customer. */
export const Summary = ({ query }: { query: DataQuery<CustomerSummary> }) => (
  <Panel bodyStyle={styles.body}>
    <Gate q={query}>
      {({ customers, can_money }) => (
        <>
          <TrText style={WT.note}>{wt(can_money ? 'cu.s_lead' : 'cu.s_lead_n')}</TrText>
          <LongRows
            gap={10}
            stretch={3}
            rows={customers}
            draw={customer => <Box key={customer.id} customer={customer} withMoney={!!can_money} />}
          />
        </>
      )}
    </Gate>
  </Panel>
);

function Box({ customer, withMoney }: { customer: CustomerProjects; withMoney: boolean }) {
  const { name, total, active, done } = customer;
  return (
    <View style={styles.box}>
      <View style={styles.head}>
        <TrText style={[WT.bodyB, styles.name]}>{name}</TrText>
        {withMoney && <TrText style={WT.bodyB}>{toNumber(total) ? euro(total) : '—'}</TrText>}
      </View>
      <Projects title={wt('cu.s_active')} projects={active} withMoney={withMoney} />
      <Projects title={wt('cu.s_done')} projects={done} withMoney={withMoney} />
      {!active.length && !done.length && <TrText style={WT.note}>{wt('cu.s_none')}</TrText>}
    </View>
  );
}

type ProjectsProps = { title: string; projects: CustomerProject[]; withMoney: boolean };

const Projects = ({ title, projects, withMoney }: ProjectsProps) =>
  projects.length > 0 && (
    <View>
      <TrText style={WT.h3}>{title}</TrText>
      {projects.map((project, place) => (
        <RowLink
          key={project.id}
          isFirst={!place}
          title={dotted(project.number || `#${project.id}`, project.name)}
          sub={projectLine(project, withMoney)}
          subLines={2}
          href={`/project_overview.php?pid=${project.id}`}
        />
      ))}
    </View>
  );

const styles = StyleSheet.create({
  body: { gap: 12 },
  box: { gap: 8, padding: 12, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
  head: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 2 },
  name: { flexGrow: 1, flexShrink: 1 },
});
