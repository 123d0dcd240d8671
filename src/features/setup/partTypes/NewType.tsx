import type { DataQuery } from '@/core/data/useData';
import { unitLabel } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { trimmed } from '@/core/trimmed';
import { useRecordForm } from '@/core/useRecordForm';
import { Check } from '@/kit/Check';
import { CompactSelect } from '@/kit/CompactSelect';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { NameFields } from '@/shared/forms/NameFields';
import { TrText } from '@/ui/TrText';
import { saveSetup } from '../base/requests';
import { type PartUnit, readTypes, type SetupPartType, type SetupTypesRecord } from './records';

type Props = {
  pid: number;
  query: DataQuery<SetupTypesRecord>;
  onAdded: (type?: SetupPartType) => void;
  onClose: () => void;
};

const NEW = { tr: '', de: '', en: '', unit: 'adet' as PartUnit, isMade: true };

export function NewType({ pid, query, onAdded, onClose }: Props) {
  const form = useRecordForm({
    name: `part type ${pid}`,
    host: query,
    rows: now => now?.types ?? [],
    idOf: ({ key }) => key,
    formOf: () => NEW,
    textOf: ({ tr }) => tr,
    check({ tr }) {
      if (!tr.trim()) throw new Error(wt('kur.err.type_name'));
    },
    create({ unit, isMade, ...names }) {
      const body = { ...trimmed(names), unit, fab: isMade ? 1 : 0 };
      return query.change(() => saveSetup<SetupTypesRecord>(pid, 'type_add', body).then(readTypes), 'reply');
    },
    found: ({ key, tr }, now) => ({ text: tr, reply: { ...(now as SetupTypesRecord), key } }),
    onClose,
    onStored: ({ types, key }) => onAdded(types.find(type => type.key === key)),
  });
  const { values, edit } = form;

  return (
    <Sheet
      visible
      title={wt('kur.ty.add')}
      onClose={form.close}
      actions={[{ label: wt('kur.add'), primary: true, onPress: form.store }]}
    >
      <NameFields
        names={values}
        placeholder={wt('kur.ty.add_ph')}
        needed={['tr']}
        onChange={(language, name) => edit({ [language]: name })}
      />
      <CompactSelect
        label={wt('kur.ty.unit')}
        value={values.unit}
        options={(['adet', 'kg', 'm', 'm2'] as const).map(each => [each, unitLabel(each)])}
        onChange={unit => edit({ unit })}
      />
      <Check label={wt('kur.ty.fab')} value={values.isMade} onChange={isMade => edit({ isMade })} />
      <TrText style={WT.note}>{wt('kur.ty.add_h')}</TrText>
    </Sheet>
  );
}
