import type { DataQuery } from '@/core/data/useData';
import { asNumber } from '@/core/figures';
import { mergeAs } from '@/core/mergeAs';
import { amountParse, amountText } from '@/core/numbers';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import type { SpeedRow } from '@/features/dashboard/records';
import { Sheet } from '@/kit/Sheet';
import { DraftText } from '@/shared/forms/DraftText';
import { dropBase } from '@/steel/base';
import { mayPlan } from '@/steel/recount';
import { readSpeed, type SpeedRecord } from './records';
import { areaName, unitOf } from './words';

type Props = { pid: number; row: SpeedRow; name: string; query: DataQuery<SpeedRecord>; onClose: () => void };

/** The planned speed of a product type, which the whole project counts by; empty for none. */
export function TargetSheet({ pid, row: { type, area, unit }, name, query, onClose }: Props) {
  const read = ({ rows }: SpeedRecord) => {
    const now = rows.find(row => row.type === type && row.area === area);
    return now && { target: amountText(asNumber(now.target)) };
  };
  const stored = (query.data && read(query.data)) ?? { target: '' };
  const draft = useDraft(`speed ${pid} ${type}:${area}`, stored);
  const { values, isDirty, saveOver, leave } = draft;

  async function save() {
    const speed = amountParse(values.target);
    if (!((speed ?? 0) >= 0)) throw new Error(wt('sp.target_bad'));
    if (isDirty) {
      if (!(await mayPlan(pid, [{ type, area, speed }]))) return;
      await saveOver({
        look: query.look,
        read,
        merge: { target: mergeAs(amountParse) },
        send: ({ target }) => {
          const body = { type, area, value: String(amountParse(target) ?? '') };
          return query.change(
            () =>
              api(`/api/speed.php?a=target&pid=${pid}`, body)
                .then(readSpeed)
                .finally(() => dropBase(pid)),
            ({ type_names }, reply) => ({ ...reply, type_names }),
          );
        },
      });
    }
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('sp.target_t')}
      sub={dotted(name, areaName(area))}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: save }]}
    >
      <DraftText
        draft={draft}
        name="target"
        autoFocus
        label={wt('sp.target_q', { u: unitOf({ unit }) })}
        keyboardType="decimal-pad"
      />
    </Sheet>
  );
}
