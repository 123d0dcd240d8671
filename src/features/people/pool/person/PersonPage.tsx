/*
 * Shows one person's page: the form first, then certificates, projects, absences and the buttons
 * for leaving or deleting. The parts get the same host and person and keep no state in common;
 * changes go through the deeds or a sheet opened on the host. Rights decide which buttons appear.
 */
import { useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { Person, PersonProject } from '../../model/records';
import { assign, comeBack, deletePerson, leaveCompany } from '../deeds';
import type { PoolHost } from '../host';
import { absenceText } from '../texts';
import { Certificates } from './Certificates';
import { PersonForm } from './PersonForm';

type Props = { host: PoolHost; person: Person };

/** The latest ones are enough. */
const MOST_ABSENCES = 8;

/**
 * The deferred value is false on the first render alone and turns true in a render right after it,
 * so later updates draw the page whole. onBack is split off because the parts don't take it.
 */
export function PersonPage({ onBack, ...props }: Props & { onBack: () => void }) {
  // The press is answered with the form; what stands below it follows.
  const isWhole = useDeferredValue(true, false);
  return (
    <>
      <View style={styles.row}>
        <Button sm kind="ghost" icon="back" title={wt('pl.title_short')} onPress={onBack} />
      </View>
      <PersonForm {...props} />
      {isWhole && (
        <>
          <Certificates {...props} />
          <Projects {...props} />
          <Absences {...props} />
          {!!props.host.can.leave && <Leaving {...props} />}
        </>
      )}
    </>
  );
}

/**
 * Adding to a project takes both the right to assign and an active person; somebody who has left
 * keeps his list but gets no button.
 */
const Projects = ({ host, person }: Props) => (
  <Panel flush title={wt('pl.projects')}>
    {person.projects.map(project => (
      <Sec key={project.pid}>
        <TrText style={WT.body}>{project.label}</TrText>
        <TrText style={WT.note}>{aboutProject(project)}</TrText>
      </Sec>
    ))}
    {!person.projects.length && <EmptyList none={wt('pl.no_projects')} noMatch={null} done={null} />}
    {!!host.can.assign && !!person.active && (
      <Sec last>
        <Button icon="plus" title={wt('pl.assign_other')} onPress={() => assign(host, person)} />
      </Sec>
    )}
  </Panel>
);

/**
 * Each condition adds its own part, so they can stand together: a finished project he was taken
 * out of shows hours, the date of removal and the finished mark.
 */
const aboutProject = ({ hours, active, done, removed_at }: PersonProject) =>
  dotted(
    wt('pl.hours', { n: numberText(toNumber(hours), 1) }),
    !active && wt('pl.passive_out', { d: fmtD(removed_at) }),
    done && wt('kur.durum.tamamlandi'),
  );

/**
 * Takes the first eight as they come, which are the latest only if the list is sorted newest
 * first; of twelve, the last four aren't shown. The place serves as key, which suits plain lines
 * of text without state.
 */
const Absences = ({ host, person }: Props) => (
  <Panel title={wt('pl.abs')} lead={wt('pl.abs_h')} bodyStyle={styles.lines}>
    {person.abs.slice(0, MOST_ABSENCES).map((absence, place) => (
      <TrText key={place} style={WT.body}>
        {absenceText(absence)}
      </TrText>
    ))}
    {!person.abs.length && <TrText style={WT.note}>{wt('pl.abs_none')}</TrText>}
    {!!host.can.pool && (
      <Button icon="plus" title={wt('pl.abs_add')} onPress={() => host.open({ sheet: 'absence', person })} />
    )}
  </Panel>
);

/**
 * The page checks the leave right before drawing this. Delete is offered to active and inactive
 * people alike, but deletePerson shows the booked hours instead when there are any.
 */
const Leaving = ({ host, person }: Props) => (
  <Row>
    {person.active ? (
      <Button title={wt('pl.leave_btn')} onPress={() => leaveCompany(host, person)} />
    ) : (
      <Button title={wt('pl.react')} onPress={() => comeBack(host, person)} />
    )}
    <Button kind="ghost" icon="trash" title={wt('pl.delete')} onPress={() => deletePerson(host, person)} />
  </Row>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  lines: { gap: 8 },
});
