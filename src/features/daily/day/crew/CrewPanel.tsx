import { useDeferredValue, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/shell/kit/Button';
import { NoteBox } from '@/shell/kit/notices';
import { Panel } from '@/shell/kit/Panel';
import { useGrow } from '@/shell/kit/useGrow';
import { openHref } from '@/shell/links/openHref';
import { coS, hh, itemsOf } from '../dayForm';
import { useDayView, useDeeds } from '../view';
import { CrewTools } from './CrewTools';
import { type CrewDeeds, crewDeeds } from './crewDeeds';
import { othersOf, usualHours } from './hours';
import { SplitPanel } from './SplitPanel';
import { Totals } from './Totals';
import { WorkerRow } from './WorkerRow';

/** Who was there, how long, and on what. */
export function CrewPanel() {
  const view = useDayView();
  const { pid, record, crew, canEdit } = view;
  // A change of sixty people at once doesn't hold up the next tap.
  const form = useDeferredValue(view.form);
  const deeds = useDeeds(crewDeeds);
  const count = useGrow(crew.length, 12, 12);
  return (
    <>
      <Panel title={wt('day.s2n')} lead={wt('day.s2n_hint', { h: hh(usualHours(record)) })}>
        {crew.length ? (
          <>
            {canEdit && <CrewTools deeds={deeds} />}
            {crew.slice(0, count).map(worker => (
              <WorkerRow
                key={worker.worker_id}
                pid={pid}
                record={record}
                worker={worker}
                hours={form.work[worker.worker_id]}
                jobs={form.items.length ? itemsOf(form, worker.worker_id).length : undefined}
                canEdit={canEdit}
                deeds={deeds}
              />
            ))}
            {canEdit && <OtherCrew deeds={deeds} />}
            <View style={styles.totals}>
              <Totals form={view.form} />
            </View>
          </>
        ) : (
          <View style={styles.none}>
            <NoteBox>{wt('day.no_team')}</NoteBox>
            <Button title={wt('day.to_team')} onPress={() => openHref(`/project_team.php?pid=${pid}`)} />
          </View>
        )}
      </Panel>
      <SplitPanel deeds={deeds} />
    </>
  );
}

/** People of the other company, who can join for the day. */
function OtherCrew({ deeds }: { deeds: CrewDeeds }) {
  const { pid, record, crew } = useDayView();
  const [isOpen, setOpen] = useState(false);
  const others = othersOf(record, crew);
  const [first] = others;
  if (!first) return null;
  return (
    <>
      <Button
        kind="ghost"
        icon={isOpen ? 'chev-down' : 'plus'}
        title={wt('day.other_crew', { s: coS(first.site), n: others.length })}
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
