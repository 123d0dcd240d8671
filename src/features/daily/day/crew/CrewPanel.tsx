import { useDeferredValue, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { LongRows } from '@/kit/LongRows';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { groupCompany } from '@/shared/rich/companies';
import { openHref } from '@/shell/links/openHref';
import { itemsOf, shortHours } from '../dayForm';
import { DayCtx, useDayHost, useDeeds } from '../host';
import { CrewTools } from './CrewTools';
import { type CrewDeeds, crewDeeds } from './crewDeeds';
import { othersOf, usualHours } from './hours';
import { SplitPanel } from './SplitPanel';
import { Totals } from './Totals';
import { WorkerRow } from './WorkerRow';

/** Who was there, how long, and on what. */
export function CrewPanel() {
  const host = useDayHost();
  const deeds = useDeeds(crewDeeds);
  // A change of sixty people at once doesn't hold up the next tap.
  const later = useDeferredValue(host);
  return (
    <>
      <DayCtx value={later}>
        <Crew deeds={deeds} />
      </DayCtx>
      <SplitPanel deeds={deeds} />
    </>
  );
}

function Crew({ deeds }: { deeds: CrewDeeds }) {
  const { pid, record, crew, form, canEdit } = useDayHost();
  return (
    <Panel title={wt('day.s2n')} lead={canEdit ? wt('day.s2n_hint', { h: shortHours(usualHours(record)) }) : undefined}>
      {crew.length ? (
        <>
          {canEdit && <CrewTools deeds={deeds} />}
          <LongRows
            rows={crew}
            draw={worker => {
              const { worker_id } = worker;
              const hours = form.work[worker_id];
              return (
                <WorkerRow
                  key={worker_id}
                  pid={pid}
                  record={record}
                  worker={worker}
                  hours={hours}
                  jobs={hours !== undefined && form.items.length ? itemsOf(form, worker_id).length : undefined}
                  canEdit={canEdit}
                  deeds={deeds}
                />
              );
            }}
          />
          {canEdit && <OtherCrew deeds={deeds} />}
          <View style={styles.totals}>
            <Totals form={form} />
          </View>
        </>
      ) : (
        <View style={styles.none}>
          <NoteBox>{wt('day.no_team')}</NoteBox>
          <Button title={wt('day.to_team')} onPress={() => openHref(`/project_team.php?pid=${pid}`)} />
        </View>
      )}
    </Panel>
  );
}

/** People of the other company, who can join for the day. */
function OtherCrew({ deeds }: { deeds: CrewDeeds }) {
  const { pid, record, crew } = useDayHost();
  const [isOpen, setOpen] = useState(false);
  const others = othersOf(record, crew);
  const [first] = others;
  if (!first) return null;
  return (
    <>
      <Button
        kind="ghost"
        icon={isOpen ? 'chev-up' : 'plus'}
        aria-expanded={isOpen}
        title={wt('day.other_crew', { s: groupCompany(first.site), n: others.length })}
        onPress={() => setOpen(!isOpen)}
        style={styles.others}
      />
      {isOpen &&
        others.map(worker => (
          <WorkerRow
            key={worker.worker_id}
            pid={pid}
            record={record}
            worker={{ ...worker, other: true }}
            canEdit
            deeds={deeds}
          />
        ))}
    </>
  );
}

const styles = StyleSheet.create({
  none: { gap: 8, alignItems: 'flex-start' },
  others: { alignSelf: 'flex-start', marginTop: 8 },
  totals: { marginTop: 12 },
});
