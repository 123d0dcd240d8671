import type { DataQuery } from '@/core/data/useData';
import { mayBeDone } from '@/core/offline/rules';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useRecordForm } from '@/core/useRecordForm';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { postTo } from './base/host';
import type { SeriesList } from './base/records';

/** What the user hasn't chosen follows the list: the first place, and the next number there. */
type Form = { number?: string; location?: string; name: string; description: string };

const EMPTY: Form = { number: undefined, location: undefined, name: '', description: '' };

type Props = { list: SeriesList; query: DataQuery<SeriesList>; onClose: () => void };

export function NewSeries({ list, query, onClose }: Props) {
  const { locations, sug } = list;
  function whole({ number, location, ...typed }: Form) {
    const place = location ?? locations[0]?.code ?? '';
    return { ...typed, name: typed.name.trim(), location: place, number: number ?? sug[place] ?? '' };
  }

  const form = useRecordForm({
    name: 'series',
    host: { data: list, look: query.look },
    rows: ({ rows }) => rows,
    formOf: (row, { locations }) =>
      row
        ? {
            number: row.no ?? '',
            location: locations.find(({ name }) => name === row.location_name)?.code,
            name: row.name,
            description: row.description ?? '',
          }
        : EMPTY,
    textOf: ({ name }) => name,
    check({ name }) {
      if (!name.trim()) throw new Error(wt('p5.ser.err.name'));
    },
    create: typed =>
      query
        .change(() => api<{ id: number }>('/api/serial.php?a=create', whole(typed)))
        .catch(error => {
          // A colleague may have taken the suggested number.
          if (!mayBeDone(error)) query.reload();
          throw error;
        }),
    // The next number may be another one by then.
    change: async (typed, { id, no }) => {
      await postTo(id, 'setup_info', { ...whole(typed), number: typed.number ?? no });
      return { id };
    },
    onClose,
    onStored: ({ id }) => openHref(`/seri_uretim.php?id=${id}&v=setup&new=1`),
  });
  const { values, edit } = form;
  const { number, location } = whole(values);

  function move(next: string) {
    const isOwn = !!number && !Object.values(sug).includes(number);
    edit({ location: next, number: isOwn ? number : undefined });
  }

  return (
    <Sheet
      visible
      title={wt('p5.ser.open_btn')}
      onClose={form.close}
      actions={[{ label: wt('p5.ser.open_ok'), primary: true, onPress: form.store }]}
    >
      <TextField
        label={wt('p5.ser.number')}
        hint={wt('p5.ser.number_hint')}
        maxLength={50}
        autoCorrect={false}
        value={number}
        onChangeText={text => edit({ number: text })}
      />
      <DraftText
        draft={form}
        name="name"
        label={wt('p5.ser.name')}
        placeholder={wt('p5.ser.name_ph')}
        maxLength={200}
      />
      <Select
        label={wt('p5.ser.loc')}
        options={locations.map(({ code, name }) => [code, name])}
        value={location}
        onChange={move}
      />
      <DraftText
        draft={form}
        name="description"
        multiline
        label={wt('p5.ser.desc')}
        placeholder={wt('p5.ser.desc_ph')}
        maxLength={2000}
      />
      <TrText style={WT.cap}>{wt('p5.ser.open_hint')}</TrText>
    </Sheet>
  );
}
