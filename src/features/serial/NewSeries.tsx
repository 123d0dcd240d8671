import type { DataQuery } from '@/core/data/useData';
import { mayBeDone } from '@/core/offline/rules';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { postTo } from './base/host';
import type { SeriesList } from './base/records';

const NAME = 'series new';

/** What the user hasn't chosen follows the list: the first place, and the next number there. */
type Form = { number?: string; location?: string; name: string; description: string };

const EMPTY: Form = { number: undefined, location: undefined, name: '', description: '' };

type Props = { list: SeriesList; query: DataQuery<SeriesList>; onClose: () => void };

export function NewSeries({ list: { rows, locations, sug }, query, onClose }: Props) {
  const { values, isDirty, edit, save, leave } = useDraft(NAME, EMPTY);
  const createOnce = useCreateOnce<number, { id: number }>(NAME, isDirty);
  const location = values.location ?? locations[0]?.code ?? '';
  const number = values.number ?? sug[location] ?? '';
  const body = { ...values, number, location, name: values.name.trim() };

  function move(next: string) {
    const isOwn = !!number && !Object.values(sug).includes(number);
    edit({ location: next, number: isOwn ? number : undefined });
  }

  const create = () =>
    createOnce({
      known: rows.map(({ id }) => id),
      // The next number may be another one by then.
      body: { ...values, name: body.name },
      send: () => query.change(() => api<{ id: number }>('/api/serial.php?a=create', body)) as Promise<{ id: number }>,
      async find(isMine) {
        const stored = (await query.look()).rows.find(({ id, name }) => isMine(id, name));
        if (!stored) return undefined;
        const { id } = stored;
        return {
          reply: { id },
          amend: () => postTo(id, 'setup_info', { ...body, number: values.number ?? stored.no }).then(() => ({ id })),
        };
      },
    });

  async function open() {
    if (!body.name) throw new Error(wt('p5.ser.err.name'));
    const created = await save(create).catch(error => {
      // A colleague may have taken the suggested number.
      if (!mayBeDone(error)) query.reload();
      throw error;
    });
    if (!created) return;
    onClose();
    openHref(`/seri_uretim.php?id=${created.id}&v=setup&new=1`);
  }

  return (
    <Sheet
      visible
      title={wt('p5.ser.open_btn')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('p5.ser.open_ok'), primary: true, onPress: open }]}
    >
      <TextField
        label={wt('p5.ser.number')}
        hint={wt('p5.ser.number_hint')}
        maxLength={50}
        autoCorrect={false}
        value={number}
        onChangeText={text => edit({ number: text })}
      />
      <TextField
        label={wt('p5.ser.name')}
        placeholder={wt('p5.ser.name_ph')}
        maxLength={200}
        value={values.name}
        onChangeText={name => edit({ name })}
      />
      <Select
        label={wt('p5.ser.loc')}
        options={locations.map(({ code, name }) => [code, name])}
        value={location}
        onChange={move}
      />
      <TextField
        multiline
        label={wt('p5.ser.desc')}
        placeholder={wt('p5.ser.desc_ph')}
        maxLength={2000}
        value={values.description}
        onChangeText={description => edit({ description })}
      />
      <TrText style={WT.cap}>{wt('p5.ser.open_hint')}</TrText>
    </Sheet>
  );
}
