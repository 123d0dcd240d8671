import { today } from '@/core/dates';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useRecordForm } from '@/core/useRecordForm';
import type { Option } from '@/kit/choices';
import { NoteBox } from '@/kit/notices';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { DraftText } from '@/shared/forms/DraftText';
import { CATEGORIES, type HindranceForm, hindranceBody, hindranceFault, newHindrance, RESPONSIBLE } from './form';
import { askInternal, type InternalList, internalPath } from './records';

type Saved = { no?: string };

const NONE: InternalList = { rows: [] };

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
  const form = useRecordForm({
    // A project that was chosen here doesn't show where none can be.
    name: `hindrance ${projects ? 'anywhere' : 'here'} ${pid}`,
    host: { data: NONE, look: () => askInternal(pid) },
    rows: ({ rows }) => rows,
    // On the general page nothing is chosen for him.
    formOf: () => newHindrance(pid || !projects?.length ? pid : undefined, area),
    textOf: ({ description }) => description,
    check(typed) {
      const fault = hindranceFault(typed);
      if (fault) throw new Error(wt(...fault));
    },
    // An older one may read the same, and it may belong to another project than the page.
    elsewhere: typed => () => askInternal(typed.pid ?? 0),
    create: typed => api<Saved>(internalPath(typed.pid ?? 0, 'hind_int_save'), hindranceBody(typed)),
    found: ({ no, desc }) => ({ text: desc, reply: { no } }),
    onClose,
    onStored: ({ no }, typed) => onDone({ no, pid: typed.pid ?? 0 }),
  });
  const { values, edit } = form;

  return (
    <Sheet
      visible
      title={wt('hi.new')}
      sub={wt('hi.meta')}
      onClose={form.close}
      actions={[{ label: wt('hi.save'), primary: true, onPress: form.store }]}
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
        <DraftText draft={form} name="category_other" label={`${wt('hi.other')} *`} maxLength={160} />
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
      <DraftText
        draft={form}
        name="description"
        multiline
        label={`${wt('hi.what')} *`}
        placeholder={wt('hi.what_ph')}
        maxLength={4000}
      />
      <DraftText
        draft={form}
        name="measures"
        multiline
        label={wt('hi.measures')}
        placeholder={wt('hi.measures_ph')}
        maxLength={2000}
      />
      <DraftText
        draft={form}
        name="delay_days"
        label={wt('hi.days')}
        hint={wt('hi.days_h')}
        keyboardType="decimal-pad"
        maxLength={7}
      />
      <NoteBox>{wt('hi.note')}</NoteBox>
    </Sheet>
  );
}
