import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { sum, toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { EmptyList } from '@/kit/EmptyList';
import { PartPicker } from '@/kit/PartPicker';
import { Sheet } from '@/kit/Sheet';
import { Gate } from '@/ui/Gate';
import { claimsPath } from '../model/request';
import type { OrderPart } from './records';

type Props = { pid: number; isOpen: boolean; onPick: (parts: OrderPart[]) => void; onClose: () => void };

/** Parts that become one line of a change order. */
export function PartsSheet({ pid, isOpen, onPick, onClose }: Props) {
  const query = useData(async () => {
    const { parts } = await api<{ parts?: OrderPart[] | null }>(claimsPath(pid, 'ek_parts'));
    return parts ?? [];
  }, [pid]);
  const [chosen, choose] = useState<ReadonlySet<string>>(new Set());
  const parts = (query.data ?? []).filter(({ k }) => chosen.has(k));
  const kg = sum(parts, part => toNumber(part.kg));
  return (
    <Sheet
      visible={isOpen}
      title={wt('ek.f.parts')}
      onClose={onClose}
      actions={[
        {
          label: wt('ek.f.parts_add', { kg: shortNumber(kg, 1) }),
          primary: true,
          disabled: !parts.length,
          onPress() {
            onPick(parts);
            choose(new Set());
            onClose();
          },
        },
      ]}
    >
      <Gate q={query}>
        {all =>
          all.length ? (
            <PartPicker
              parts={all}
              part={{
                idOf: ({ k }) => k,
                nameOf: ({ no }) => no,
                subOf: ({ name, kg: each }) => dotted(name, `${shortNumber(each, 1)} kg`),
                textOf: ({ name }) => name ?? '',
              }}
              most={200}
              placeholder={wt('ek.f.parts_q')}
              value={chosen}
              onChange={choose}
            />
          ) : (
            <EmptyList none={wt('ek.f.parts_none')} noMatch={null} done={null} />
          )
        }
      </Gate>
    </Sheet>
  );
}
