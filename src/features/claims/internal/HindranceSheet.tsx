import { today } from '@/core/dates';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import type { Option } from '@/kit/choices';
import { NoteBox } from '@/kit/notices';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { CATEGORIES, type HindranceForm, hindranceBody, hindranceFault, newHindrance, RESPONSIBLE } from './form';
import { askInternal, internalPath } from './records';

type Saved = { no?: string };

type Props = {
  pid: number;
  /** Where it may belong to another one. */
  projects?: readonly Option<number>[];
  area?: HindranceForm['area'];
  onDone: (saved: Saved & { pid: number }) => void;
  onClose: () => void;
};

/** Something that holds up our own work: no client hears of it. */
export function HindranceSheet({ pid, projects, area, onDone, onClose }: Props) {
  const name = `hindrance ${pid}`;
  // On the general page nothing is chosen for him.
  const { values, isDirty, edit, leave, save } = useDraft(
    name,
    newHindrance(pid || !projects?.length ? pid : undefined, area),
    { proposed: true },
  );
  const createOnce = useCreateOnce<number, Saved | undefined>(name, isDirty || !!area);

  async function store() {
    const fault = hindranceFault(values);
    if (fault) throw new Error(wt(...fault));
    const body = hindranceBody(values);
    const saved = await save(async () => {
      // An older one may read the same, and it may belong to another project than the page.
      const { rows: before } = await askInternal(body.pid);
      return createOnce({
        known: before.map(({ id }) => id),
        body,
        send: () => api<Saved>(internalPath(body.pid, 'hind_int_save'), body),
        async find(isMine) {
          const { rows } = await askInternal(body.pid);
          const own = rows.find(({ id, desc }) => isMine(id, desc));
          return own && { reply: { no: own.no } };
        },
      });
    });
    if (saved) onDone({ ...saved, pid: body.pid });
  }

  return (
    <Sheet
      visible
      title={wt('hi.new')}
      sub={wt('hi.meta')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('hi.save'), primary: true, onPress: store }]}
    >
      {!!projects?.length && (
        <Select
          label={`${wt('hi.project')} *`}
          placeholder={wt('hi.general')}
          value={values.pid}
          options={[...projects, [0, wt('hi.general')]]}
          onChange={next => edit({ pid: next })}
        />
      )}
      <Select
        label={`${wt('hi.area')} *`}
        placeholder={wt('hi.area_pick')}
        value={values.area}
        options={(['shop', 'site'] as const).map(each => [each, wt(`hi.area.${each}`)])}
        onChange={next => edit({ area: next })}
      />
      <Select
        label={`${wt('hi.resp')} *`}
        hint={wt('hi.resp_h')}
        value={values.responsible}
        options={RESPONSIBLE.map(code => [code, wt(`hi.resp.${code}`)])}
        onChange={responsible => edit({ responsible })}
      />
      <Select
        label={`${wt('hi.cat')} *`}
        value={values.category}
        options={CATEGORIES.map(code => [code, wt(`hi.cat.${code}`)])}
        onChange={category => edit({ category })}
      />
      {values.category === 'other' && (
        <TextField
          label={`${wt('hi.other')} *`}
          maxLength={160}
          value={values.category_other}
          onChangeText={category_other => edit({ category_other })}
        />
      )}
      <Row>
        <DateField
          past
          style={half}
          label={`${wt('hi.from')} *`}
          max={today()}
          value={values.date_from}
          onChange={date_from => edit({ date_from })}
        />
        <DateField
          {...EVER}
          clear
          style={half}
          min={values.date_from}
          label={wt('hi.to')}
          hint={wt('hi.to_h')}
          value={values.date_to}
          onChange={date_to => edit({ date_to })}
        />
      </Row>
      <TextField
        multiline
        label={`${wt('hi.what')} *`}
        placeholder={wt('hi.what_ph')}
        maxLength={4000}
        value={values.description}
        onChangeText={description => edit({ description })}
      />
      <TextField
        multiline
        label={wt('hi.measures')}
        placeholder={wt('hi.measures_ph')}
        maxLength={2000}
        value={values.measures}
        onChangeText={measures => edit({ measures })}
      />
      <TextField
        label={wt('hi.days')}
        hint={wt('hi.days_h')}
        keyboardType="decimal-pad"
        maxLength={7}
        value={values.delay_days}
        onChangeText={delay_days => edit({ delay_days })}
      />
      <NoteBox>{wt('hi.note')}</NoteBox>
    </Sheet>
  );
}
