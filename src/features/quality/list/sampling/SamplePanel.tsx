import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { confirm, say } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { numberText, shortNumber } from '@/core/written';
import { RateField } from '@/features/work/RateField';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel, Sec } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { type InspectionsHost, inspectionPath } from '../../host';
import { AddSample } from './AddSample';
import { RemovedPiece } from './RemovedPiece';
import { type InspectionSample, readSample } from './records';
import { SamplePiece } from './SamplePiece';

/** Which pieces of a project are inspected in full, and how far that is. */
export function SamplePanel({ host }: { host: InspectionsHost }) {
  const query = useData(() => api(inspectionPath(host, 'sample')).then(readSample), []);

  async function put(sid: string, op: 'add' | 'remove') {
    const request = () => api(inspectionPath(host, 'sample_set'), { sid, op }).then(readSample);
    await query.change(request, 'reply');
    say(wt(op === 'add' ? 'in.smp_added' : 'in.smp_removed'));
  }

  return <Gate q={query}>{sample => <Sample host={host} sample={sample} onPut={put} onChanged={query.reload} />}</Gate>;
}

type Props = {
  host: InspectionsHost;
  sample: InspectionSample;
  onPut: (sid: string, op: 'add' | 'remove') => Promise<void>;
  /** An inspection was begun, or the rate is another one. */
  onChanged: () => Promise<void>;
};

function Sample({ host, sample, onPut, onChanged }: Props) {
  const { rate, n, tot, auto_n, can_rate, can_edit, units, rows, removed } = sample;
  const { inspections, can_self } = host.data;
  const byId = useMemo(() => new Map(inspections.map(each => [each.id, each])), [inspections]);

  async function remove(sid: string) {
    if (await confirm(wt('in.smp_rm'), wt('in.smp_rm_q'), wt('in.smp_rm'))) await onPut(sid, 'remove');
  }

  return (
    <Panel
      flush
      title={wt('in.smp_h')}
      lead={wt('in.smp_line', { r: shortNumber(rate), n: numberText(n), t: numberText(tot), a: numberText(auto_n) })}
    >
      <Sec>
        <View style={styles.settings}>
          <TrText style={WT.note}>{wt('in.smp_hint')}</TrText>
          {can_rate && (
            <RateField
              pid={host.pid}
              label={`${wt('in.smp_rate')} (%)`}
              rate={rate}
              onSaved={() => {
                say(wt('common.saved') || wt('in.saved'));
                return onChanged();
              }}
            />
          )}
          {can_edit && <AddSample units={units} onAdd={sid => onPut(sid, 'add')} />}
        </View>
      </Sec>
      {rows.length ? (
        <LongRows
          rows={rows}
          draw={row => (
            <SamplePiece
              key={row.sid}
              row={row}
              inspection={byId.get(row.insp?.id ?? 0)}
              canStart={!!can_self}
              openSheet={host.openSheet}
              onStarted={onChanged}
              onRemove={can_edit ? () => remove(row.sid) : undefined}
            />
          )}
        />
      ) : (
        <EmptyList none={wt('in.smp_empty')} noMatch={null} done={null} />
      )}
      {removed.length > 0 && (
        <Sec last title={wt('in.smp_removed_h', { n: removed.length })}>
          <LongRows
            rows={removed}
            draw={piece => (
              <RemovedPiece
                key={piece.sid}
                piece={piece}
                onBack={can_edit ? () => onPut(piece.sid, 'add') : undefined}
              />
            )}
          />
        </Sec>
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({ settings: { gap: 12 } });
