import { useState } from 'react';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { PoolHost } from '../host';
import { NamesakeSheet } from '../person/NamesakeSheet';
import type { Namesake } from '../requests';
import { companyOptions, tradeOptions } from '../texts';

type Props = { host: PoolHost; onClose: () => void };

/** After a lost answer the server names the new one as his own namesake: nobody is entered twice. */
export function NewPerson({ host, onClose }: Props) {
  const { data: list } = host;
  const first = { full_name: '', company: list.companies[0]?.key ?? '', trade: '' };
  const { values, edit, save, leave } = useDraft(useFormKey('pool new person'), first, { proposed: true });
  const [namesakes, setNamesakes] = useState<Namesake[]>([]);

  async function store(force?: 1) {
    const full_name = values.full_name.trim();
    if (!full_name) throw new Error(wt('kur.err.full_name'));
    const reply = await save(async () => {
      const reply = await host.send('person_save', { ...values, full_name, force });
      if (!reply?.dup?.length) return reply;
      setNamesakes(reply.dup);
      return undefined;
    });
    if (!reply) return;
    onClose();
    if (reply.id) host.show(reply.id);
    host.tell(wt('pl.psaved'));
  }

  if (namesakes.length) {
    return (
      <NamesakeSheet
        name={values.full_name}
        namesakes={namesakes}
        onOpen={id => leave(() => host.show(id))}
        onSave={() => store(1)}
        onClose={() => setNamesakes([])}
      />
    );
  }
  return (
    <Sheet
      visible
      title={wt('pl.add')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('kur.save'), primary: true, onPress: () => store() }]}
    >
      <TrText style={WT.note}>{wt('pl.add_h')}</TrText>
      <TextField
        label={wt('kur.ct.name')}
        maxLength={160}
        value={values.full_name}
        onChangeText={full_name => edit({ full_name })}
      />
      <Select
        label={wt('pl.company')}
        value={values.company}
        options={companyOptions(list)}
        onChange={company => edit({ company })}
      />
      <Select
        label={wt('tm2.c_trade')}
        value={values.trade}
        options={tradeOptions(list)}
        onChange={trade => edit({ trade })}
      />
    </Sheet>
  );
}
