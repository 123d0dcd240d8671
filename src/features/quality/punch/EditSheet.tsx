import { useState } from 'react';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { useLeaveScreen } from '@/core/leaving';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { dotted, shortened } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import type { Option } from '@/kit/choices';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { Field, TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { DraftText } from '@/shared/forms/DraftText';
import { mergeChosen } from '@/shared/forms/mergePhotos';
import { StoredPhotos } from '@/shared/forms/StoredPhotos';
import { punchBody, punchForm, withChanges } from './form';
import { PUNCH_TRADES, type PunchItem, type PunchSet } from './records';
import { askPunch, punchPath, punchPhoto } from './requests';
import { byText, tradeText } from './rules';

type Props = {
  pid: number;
  set: PunchSet;
  /** Missing for a new one. */
  item?: PunchItem;
  /** Sends a change; the list that comes back is the new one. */
  change: (request: () => Promise<PunchSet>) => Promise<PunchSet | undefined>;
  onClose: () => void;
};

const NONE: Option = ['', '—'];

export function EditSheet({ pid, set, item, change, onClose }: Props) {
  const name = `punch ${pid} ${item?.id ?? 'new'}`;
  const draft = useDraft(name, punchForm(item));
  const { values, isDirty, edit, save, saveOver, drop } = draft;
  const [isUploading, setUploading] = useState(false);
  const leave = useLeaveScreen();
  const createOnce = useCreateOnce<string, PunchSet | undefined>(name, isDirty);

  function create() {
    const body = punchBody('', values);
    const store = (id: PunchItem['id']) => change(() => askPunch(pid, 'save', { ...body, id }));
    return createOnce({
      known: set.rows.map(({ key }) => key),
      body,
      send: () => store(''),
      async find(isMine) {
        const now = await change(() => askPunch(pid, 'get'));
        const stored = now?.rows.find(({ key, descr }) => isMine(key, descr));
        return stored && { reply: now, amend: () => store(stored.id) };
      },
    });
  }

  const update = ({ id, key }: PunchItem) =>
    saveOver({
      look: () => change(() => askPunch(pid, 'get')),
      read(now = set) {
        const row = now.rows.find(row => row.key === key);
        return row && punchForm(row);
      },
      send: (latest, changes) =>
        change(() => askPunch(pid, 'save', punchBody(id, withChanges(latest, changes, values)))),
      merge: { photos: mergeChosen },
    });

  async function store() {
    if (!values.descr.trim()) throw new Error(wt('rpk.descr'));
    await (item ? update(item) : save(create));
    onClose();
  }

  async function remove({ id, key, descr }: PunchItem) {
    const what = wt('rpk.del_q', { d: shortened(descr, 80) });
    if (!(await confirm(wt('rpk.del'), what, wt('common.delete'), true))) return;
    await decide({
      shown: set as PunchSet | undefined,
      look: () => change(() => askPunch(pid, 'get')),
      find: now => now?.rows.find(row => row.key === key),
      wanted: null,
      send: () => change(() => askPunch(pid, 'delete', { id })),
    });
    drop();
    onClose();
  }

  const entered = item && byText('rpk.entered', item.created_by, item.created_at);
  return (
    <Sheet
      visible
      title={wt(item ? 'rpk.edit' : 'rpk.new')}
      sub={item && dotted(`${wt('rpk.col_no')} ${item.no}`, entered)}
      onClose={() => leave(onClose)}
      actions={[
        item && { label: wt('common.delete'), kind: 'ghost', disabled: isUploading, onPress: () => remove(item) },
        { label: wt('common.save'), primary: true, disabled: isUploading, onPress: store },
      ]}
    >
      <DraftText multiline label={wt('rpk.descr')} maxLength={2000} draft={draft} name="descr" />
      <Field label={wt('rpk.cat')}>
        <SegTabs
          full
          options={['A', 'B'].map((cat): Option => [cat, wt(`rpk.cat_${cat}`)])}
          value={values.cat}
          onChange={cat => edit({ cat })}
        />
      </Field>
      <Select
        label={wt('rpk.trade')}
        value={values.trade}
        options={[NONE, ...PUNCH_TRADES.map((trade): Option => [trade, tradeText(trade)])]}
        onChange={trade => edit({ trade })}
      />
      <DateField clear label={wt('rpk.due')} value={values.deadline} onChange={deadline => edit({ deadline })} />
      <TextField
        label={wt('rpk.location')}
        placeholder={wt('rpk.location_ph')}
        maxLength={200}
        value={values.location}
        onChangeText={location => edit({ location })}
      />
      {/* What is no longer on offer still shows. */}
      <Select
        label={wt('rpk.part')}
        value={values.unit}
        options={[['', wt('rpk.part_none')], ...set.units]}
        placeholder={item?.unit_label ?? ''}
        onChange={unit => edit({ unit })}
      />
      <Select
        label={wt('rpk.resp_user')}
        value={values.responsible_id}
        options={[[0, '—'], ...set.users.map(({ id, name }): Option<number> => [toNumber(id), name])]}
        placeholder={item?.responsible ?? ''}
        onChange={responsible_id => edit({ responsible_id })}
      />
      <TextField
        label={wt('rpk.resp_free')}
        hint={wt('rpk.resp_hint')}
        maxLength={160}
        value={values.responsible}
        onChangeText={responsible => edit({ responsible })}
      />
      <StoredPhotos
        label={wt('rpk.photos')}
        of={name}
        path={punchPath(pid, 'upload')}
        photos={values.photos}
        urlOf={file => punchPhoto(pid, file)}
        onChange={photos => edit({ photos })}
        onUploading={setUploading}
      />
    </Sheet>
  );
}
