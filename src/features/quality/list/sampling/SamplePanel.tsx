import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { confirm, say } from '@/core/dialogs';
import { f0, fmtN } from '@/core/figures';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { RateField } from '@/features/work/RateField';
import { LongRows } from '@/kit/LongRows';
import { EmptyText } from '@/kit/notices';
import { Panel, Sec } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { type InspCtx, inspectionPath } from '../../context';
import { AddSample } from './AddSample';
import { RemovedPiece } from './RemovedPiece';
import { type InspectionSample, readSample } from './records';
import { SamplePiece } from './SamplePiece';

/** Which pieces of a project are inspected in full, and how far that is. */
export function SamplePanel({ ctx }: { ctx: InspCtx }) {
  const query = useData(() => api(inspectionPath(ctx, 'sample')).then(readSample), []);

  async function put(sid: string, op: 'add' | 'remove') {
    const request = () => api(inspectionPath(ctx, 'sample_set'), { sid, op }).then(readSample);
    await query.change(request, 'reply');
    say(wt(op === 'add' ? 'in.smp_added' : 'in.smp_removed'));
  }

  return <Gate q={query}>{sample => <Sample ctx={ctx} sample={sample} onPut={put} onChanged={query.reload} />}</Gate>;
}

type Props = {
  ctx: InspCtx;
  sample: InspectionSample;
  onPut: (sid: string, op: 'add' | 'remove') => Promise<void>;
  /** An inspection was begun, or the rate is another one. */
  onChanged: () => Promise<void>;
};

function Sample({ ctx, sample, onPut, onChanged }: Props) {
  const { rate, n, tot, auto_n, can_rate, can_edit, units, rows, removed } = sample;
  const { inspections, can_self } = ctx.list;
  const byId = useMemo(() => new Map(inspections.map(each => [each.id, each])), [inspections]);

  async function remove(sid: string) {
    if (await confirm(wt('in.smp_rm'), wt('in.smp_rm_q'), wt('in.smp_rm'))) await onPut(sid, 'remove');
  }

  return (
    <Panel
      flush
      title={wt('in.smp_h')}
      lead={wt('in.smp_line', { r: fmtN(rate), n: f0(n), t: f0(tot), a: f0(auto_n) })}
    >
      <Sec>
        <View style={styles.settings}>
          <TrText style={WT.note}>{wt('in.smp_hint')}</TrText>
          {can_rate && (
            <RateField
              pid={ctx.pid}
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
              openSheet={ctx.openSheet}
              onStarted={onChanged}
              onRemove={can_edit ? () => remove(row.sid) : undefined}
            />
          )}
        />
      ) : (
        <EmptyText>{wt('in.smp_empty')}</EmptyText>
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
