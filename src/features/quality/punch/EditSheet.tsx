import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { useLeaveScreen } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { dotted, shortened } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import type { Option } from '@/kit/choices';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { Field } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { DraftText } from '@/shared/forms/DraftText';
import { mergeChosen } from '@/shared/forms/mergePhotos';
import { newerNotes } from '@/shared/forms/newerNotes';
import { StoredPhotos } from '@/shared/forms/StoredPhotos';
import { checkWho, punchBody, punchForm } from './form';
import type { PunchHost } from './host';
import { PUNCH_TRADES, type PunchItem } from './records';
import { punchPath, punchPhoto } from './requests';
import { byText, tradeText } from './rules';

type Props = {
  host: PunchHost;
  /** Missing for a new one. */
  item?: PunchItem;
  onClose: () => void;
};

const NONE: Option = ['', '—'];

export function EditSheet({ host, item: opened, onClose }: Props) {
  const { pid, data: set, send } = host;
  const [isUploading, setUploading] = useState(false);
  const leave = useLeaveScreen();
  const form = useRecordForm({
    name: `punch ${pid}`,
    host,
    opened,
    rows: ({ rows }) => rows,
    idOf: ({ key }) => key,
    by: ({ created_by }) => created_by,
    formOf: punchForm,
    textOf: ({ descr }) => descr,
    check({ descr }) {
      if (!descr.trim()) throw new Error(wt('rpk.descr'));
    },
    create: typed => send('save', punchBody('', typed)),
    change(latest, { id }, { changes, shown }) {
      checkWho(latest, changes, shown);
      return send('save', punchBody(id, latest));
    },
    merge: { photos: mergeChosen },
    onClose,
  });
  const { values, record: item, edit } = form;
  const note = newerNotes(form);

  async function remove({ id, key, descr }: PunchItem) {
    const what = wt('rpk.del_q', { d: shortened(descr, 80) });
    if (!(await confirm(wt('rpk.del'), what, wt('common.delete'), true))) return;
    await form.remove(() => send('delete', { id }));
    forgetSheets<{ item?: PunchItem }>(`punch ${pid}`, sheet => sheet.item?.key === key);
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
        { label: wt('common.save'), primary: true, disabled: isUploading, onPress: form.store },
      ]}
    >
      <DraftText multiline label={wt('rpk.descr')} maxLength={2000} draft={form} name="descr" />
      <Field label={wt('rpk.cat')}>
        <SegTabs
          full
          options={['A', 'B'].map((cat): Option => [cat, wt(`rpk.cat_${cat}`)])}
          value={values.cat}
          onChange={cat => edit({ cat })}
        />
      </Field>
      {note('cat', cat => wt(`rpk.cat_${cat}`))}
      <Select
        label={wt('rpk.trade')}
        value={values.trade}
        options={[NONE, ...PUNCH_TRADES.map((trade): Option => [trade, tradeText(trade)])]}
        onChange={trade => edit({ trade })}
      />
      {note('trade', tradeText)}
      <DateField clear label={wt('rpk.due')} value={values.deadline} onChange={deadline => edit({ deadline })} />
      {note('deadline', fmtD)}
      <DraftText
        label={wt('rpk.location')}
        placeholder={wt('rpk.location_ph')}
        maxLength={200}
        draft={form}
        name="location"
      />
      {/* What is no longer on offer still shows. */}
      <Select
        label={wt('rpk.part')}
        value={values.unit}
        options={[['', wt('rpk.part_none')], ...set.units]}
        placeholder={item?.unit_label ?? ''}
        onChange={unit => edit({ unit })}
      />
      {note('unit', () => item?.unit_label ?? '')}
      <Select
        label={wt('rpk.resp_user')}
        value={values.responsible_id}
        options={[[0, '—'], ...set.users.map(({ id, name }): Option<number> => [toNumber(id), name])]}
        placeholder={item?.responsible ?? ''}
        onChange={responsible_id => edit({ responsible_id })}
      />
      {note('responsible_id', () => item?.responsible ?? '')}
      <DraftText
        label={wt('rpk.resp_free')}
        hint={wt('rpk.resp_hint')}
        maxLength={160}
        draft={form}
        name="responsible"
      />
      <StoredPhotos
        label={wt('rpk.photos')}
        of={form.name}
        path={punchPath(pid, 'upload')}
        photos={values.photos}
        urlOf={file => punchPhoto(pid, file)}
        onChange={photos => edit({ photos })}
        onUploading={setUploading}
      />
    </Sheet>
  );
}
