import { useState } from 'react';
import type { DataQuery } from '@/core/data/useData';
import { createOnce } from '@/core/offline/useCreateOnce';
import { unitLabel } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { Check } from '@/kit/Check';
import { CompactSelect } from '@/kit/CompactSelect';
import { WT } from '@/kit/tables';
import { RecordNames } from '@/shared/forms/RecordNames';
import { TrText } from '@/ui/TrText';
import { saveSetup } from '../base/requests';
import { type PartUnit, readTypes, type SetupPartType, type SetupTypesRecord } from './records';

type Props = {
  pid: number;
  query: DataQuery<SetupTypesRecord>;
  onAdded: (type?: SetupPartType) => void;
  onClose: () => void;
};

export function NewType({ pid, query, onAdded, onClose }: Props) {
  const [unit, setUnit] = useState<PartUnit>('adet');
  const [isMade, setMade] = useState(true);

  async function add(names: Record<'tr' | 'de' | 'en', string>) {
    if (!names.tr) throw new Error(wt('kur.err.type_name'));
    const body = { ...names, unit, fab: isMade ? 1 : 0 };
    const reply = await createOnce<string, SetupTypesRecord | undefined>(`new part type ${pid}`, {
      known: query.data?.types.map(({ key }) => key) ?? [],
      body,
      send: () => query.change(() => saveSetup<SetupTypesRecord>(pid, 'type_add', body).then(readTypes), 'reply'),
      async find(isMine) {
        const now = await query.look();
        return now.types.some(({ key, tr }) => isMine(key, tr)) ? { reply: now } : undefined;
      },
    });
    if (reply) onAdded(reply.types.findLast(({ tr }) => tr === names.tr));
    return reply;
  }

  return (
    <RecordNames
      of={`new part type ${pid}`}
      title={wt('kur.ty.add')}
      button={wt('kur.add')}
      placeholder={wt('kur.ty.add_ph')}
      needed={['tr']}
      onSave={add}
      onClose={onClose}
    >
      <CompactSelect
        label={wt('kur.ty.unit')}
        value={unit}
        options={(['adet', 'kg', 'm', 'm2'] as const).map(each => [each, unitLabel(each)])}
        onChange={setUnit}
      />
      <Check label={wt('kur.ty.fab')} value={isMade} onChange={setMade} />
      <TrText style={WT.note}>{wt('kur.ty.add_h')}</TrText>
    </RecordNames>
  );
}
