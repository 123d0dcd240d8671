import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { groupCompany } from '@/shared/rich/companies';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { useBusyPress } from '@/ui/useBusyPress';
import type { DayRecord, DayWorker } from '../records';
import type { CrewDeeds } from './crewDeeds';
import { flagsOf } from './flags';
import { HoursField } from './HoursField';
import { usualHours } from './hours';

type Props = {
  pid: number;
  record: DayRecord;
  worker: DayWorker;
  /** Missing when he wasn't there. */
  hours?: number;
  /** How many items he worked on; missing when he wasn't there, and while there are none. */
  jobs?: number;
  canEdit: boolean;
  deeds: CrewDeeds;
};

/** Someone of the crew: whether he was there, how long, and what to know of him. */
export const WorkerRow = memo(function WorkerRow({ pid, record, worker, hours, jobs, canEdit, deeds }: Props) {
  const { worker_id, name, site, other, inactive } = worker;
  const isPresent = hours !== undefined;
  const { press } = useBusyPress(() => deeds.toggle(worker), { disabled: !canEdit });
  const remark = dotted(other && groupCompany(site), inactive && wt('day.inactive'));
  const flags = flagsOf(record, pid, worker_id);
  const details = flags.flatMap(({ detail }) => detail || []).join(' · ');
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <Pressable
          role="checkbox"
          aria-label={name}
          aria-checked={isPresent}
          aria-disabled={!canEdit}
          onPress={press}
          style={({ pressed }) => [styles.who, pressed && canEdit && styles.pressed]}
        >
          <View style={[styles.box, isPresent && styles.checked]}>
            {isPresent && <WIcon name="check" size={18} color={W.onInd} />}
          </View>
          <View style={styles.names}>
            <TrText style={isPresent ? WT.bodyB : WT.body}>
              {name}
              {remark !== '' && <TrText style={WT.note}>{`  ${remark}`}</TrText>}
            </TrText>
            <Caption trade={worker.trade_name || worker.trade} jobs={jobs} />
          </View>
        </Pressable>
        {isPresent && (
          <HoursField
            worker={worker_id}
            name={name}
            hours={hours}
            usual={usualHours(record)}
            canEdit={canEdit}
            deeds={deeds}
          />
        )}
      </View>
      {flags.length > 0 && (
        <View style={styles.flags}>
          {flags.map(({ text, tone }) => (
            <Tag key={text} text={text} tone={tone} />
          ))}
        </View>
      )}
      {details !== '' && <TrText style={[WT.cap, styles.details]}>{details}</TrText>}
    </View>
  );
});

function Caption({ trade, jobs }: { trade?: string | null; jobs?: number }) {
  if (!trade && jobs === undefined) return null;
  return (
    <TrText style={WT.cap}>
      {dotted(trade, jobs && wt('day.n_jobs', { n: jobs }))}
      {jobs === 0 && <TrText style={styles.idle}>{`${trade ? ' · ' : ''}${wt('day.no_job')}`}</TrText>}
    </TrText>
  );
}

/** Where the text of a row begins. */
const INDENT = 36;

const styles = StyleSheet.create({
  row: { paddingVertical: 4, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  // On a narrow phone the hours of all go below their names.
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end', columnGap: 8 },
  who: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 150,
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 4,
  },
  pressed: { opacity: 0.6 },
  box: {
    width: INDENT - 10,
    height: INDENT - 10,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: W.fld,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  checked: { borderColor: W.ind, backgroundColor: W.ind },
  names: { flex: 1 },
  idle: { fontFamily: F.b, color: W.red },
  flags: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginLeft: INDENT, marginBottom: 4 },
  details: { marginLeft: INDENT, marginBottom: 4 },
});
