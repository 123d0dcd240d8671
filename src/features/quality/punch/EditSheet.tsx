import { useRef, useState } from 'react';
import { confirm } from '@/core/dialogs';
import { n0 } from '@/core/figures';
import { useLeaveScreen } from '@/core/leaving';
import { useTries } from '@/core/offline/useTries';
import { wt } from '@/core/server/webDict';
import { dotted, shortened, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { DateField } from '@/shared/forms/calendar/DateField';
import { NewerNote } from '@/shared/forms/NewerNote';
import { StoredPhotos } from '@/shared/forms/StoredPhotos';
import { stopAtNewer } from '@/shared/forms/stopAtNewer';
import type { Option } from '@/shell/kit/choices';
import { SegTabs } from '@/shell/kit/SegTabs';
import { Select } from '@/shell/kit/Select';
import { Sheet, type SheetAction } from '@/shell/kit/Sheet';
import { Field, TextField } from '@/shell/kit/TextField';
import { type PunchForm, punchBody, punchForm, withChanges } from './form';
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
  const { values, isDirty, newer, edit, save, drop } = useDraft(name, punchForm(item));
  const opened = useRef(punchForm(item)).current;
  const [isUploading, setUploading] = useState(false);
  const leave = useLeaveScreen();
  const { unheard, send } = useTries<{ descr: string; known: readonly string[] }>(name, isDirty);

  /** An item that may have been stored already is not stored twice unasked. */
  async function idOfNew() {
    const [first] = unheard();
    if (!first) return '';
    const { rows } = await askPunch(pid, 'get');
    const isSent = (row: PunchItem) => unheard().some(({ descr }) => descr === row.descr);
    const stored = rows.find(row => isSent(row) && !first.known.includes(row.key));
    if (!stored) return '';
    const msg = t('Bağlantı koptu, ama madde kaydedilmiş: No {n}. İkinci kez eklensin mi?', { n: stored.no });
    return (await confirm(t('Bu madde listede var'), msg, t('Yine de ekle'))) ? '' : stored.id;
  }

  async function create() {
    const body = punchBody(await idOfNew(), values);
    const known = set.rows.map(({ key }) => key);
    return send({ descr: body.descr, known }, () => askPunch(pid, 'save', body));
  }

  /** Others write in the same list: what the user hasn't touched is sent as it is by now. */
  async function update({ id, key }: PunchItem, changes: Partial<PunchForm>) {
    const { rows } = (await change(() => askPunch(pid, 'get'))) ?? set;
    const latest = punchForm(rows.find(row => row.key === key) ?? item);
    stopAtNewer(changes, punchForm(item), latest, ['descr']);
    const body = punchBody(id, withChanges(latest, changes, { shown: values, opened }));
    return change(() => askPunch(pid, 'save', body));
  }

  async function store() {
    if (!values.descr.trim()) throw new Error(wt('rpk.descr'));
    await save(changes => (item ? update(item, changes) : change(create)));
    onClose();
  }

  async function remove({ id, descr }: PunchItem) {
    const what = wt('rpk.del_q', { d: shortened(descr, 80) });
    if (!(await confirm(wt('rpk.del'), what, wt('common.delete'), true))) return;
    await change(() => askPunch(pid, 'delete', { id }));
    drop();
    onClose();
  }

  const actions: SheetAction[] = [
    ...(item ? [{ label: wt('common.delete'), disabled: isUploading, onPress: () => remove(item) }] : []),
    { label: wt('common.save'), primary: true, disabled: isUploading, onPress: store },
  ];
  const entered = item && byText('rpk.entered', item.created_by, item.created_at);
  return (
    <Sheet
      visible
      title={wt(item ? 'rpk.edit' : 'rpk.new')}
      sub={item && dotted(`${wt('rpk.col_no')} ${item.no}`, entered)}
      onClose={() => leave(onClose)}
      actions={actions}
    >
      <TextField
        multiline
        label={wt('rpk.descr')}
        maxLength={2000}
        value={values.descr}
        onChangeText={descr => edit({ descr })}
      />
      <NewerNote text={newer.descr} onDrop={() => drop(['descr'])} />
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
        options={[[0, '—'], ...set.users.map(({ id, name }): Option<number> => [n0(id), name])]}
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
