import { StyleSheet } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { mergeAs } from '@/core/mergeAs';
import { numParse } from '@/core/numbers';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Field, TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { TrText } from '@/ui/TrText';
import type { DailyWeek, ManualHourEntry } from '../records';
import { bodyOf, formOf, type ManualForm, textOf } from './form';

type Props = {
  pid: number;
  week: DailyWeek;
  query: DataQuery<DailyWeek>;
  /** A new one when missing. */
  entry?: ManualHourEntry;
  /** The entry is no longer edited. */
  onClose: () => void;
  /** Says what has become of it. */
  tell: (text: string) => void;
};

const KINDS = ['week', 'range', 'total'] as const;
const AREAS = ['shop', 'site', ''] as const;

const kindText = (kind: string) => wt(`day.m_${kind}`);
const areaText = (area: string) => wt(area ? `common.${area}` : 'day.area_both2');

/** Hours as one figure, to be added or changed. */
export function HoursForm({ pid, week, query, entry: opened, onClose, tell }: Props) {
  const send = (values: ManualForm, entry?: ManualHourEntry) => {
    const body = { ...bodyOf(values), ...(entry && { id: entry.id }) };
    return query.change(() => api<{ msg?: string | null }>(`/api/daily.php?a=manual_save&pid=${pid}`, body));
  };
  const form = useRecordForm({
    name: `manual hours ${pid}`,
    host: { data: week, look: query.look },
    opened,
    rows: ({ manual }) => manual,
    formOf,
    textOf,
    check: bodyOf,
    merge: { hours: mergeAs(numParse) },
    create: send,
    change: send,
    isInline: true,
    onClose,
    onStored: ({ msg }) => tell(msg ? t(msg) : wt('common.saved')),
  });
  const { values, edit } = form;
  const { kind, area } = values;
  const newer = newerNotes(form);

  const day = (field: 'as_of' | 'from' | 'to', label: string) => (
    <DateField
      past
      style={half}
      label={wt(label)}
      value={values[field]}
      max={week.today}
      onChange={date => edit({ [field]: date })}
    />
  );
  const digits = (field: 'kw' | 'yr', label: string) => (
    <TextField
      style={half}
      label={wt(label)}
      value={values[field]}
      keyboardType="number-pad"
      onChangeText={text => edit({ [field]: text.replace(/\D/g, '') })}
    />
  );

  return (
    <Panel title={wt(opened ? 'day.m_edit_t' : 'day.m_new_t')} bodyStyle={styles.fields}>
      <Field label={wt('day.m_kind')}>
        <SegTabs
          full
          value={kind}
          options={KINDS.map(each => [each, kindText(each)] as const)}
          onChange={next => edit({ kind: next })}
        />
      </Field>
      {newer('kind', kindText)}
      <Row>
        {kind === 'week' && digits('kw', 'day.kw')}
        {kind === 'week' && digits('yr', 'day.year')}
        {kind === 'total' && day('as_of', 'day.m_asof')}
        {kind === 'range' && day('from', 'day.m_from')}
        {kind === 'range' && day('to', 'day.m_to')}
      </Row>
      {newer('kw')}
      {newer('yr')}
      {newer('as_of', fmtD)}
      {newer('from', fmtD)}
      {newer('to', fmtD)}
      <Field label={wt('day.area')}>
        <SegTabs
          full
          value={area}
          options={AREAS.map(each => [each, areaText(each)] as const)}
          onChange={next => edit({ area: next })}
        />
      </Field>
      {newer('area', areaText)}
      <DraftText draft={form} name="hours" label={wt('day.m_hours')} keyboardType="decimal-pad" />
      <DraftText draft={form} name="note" label={wt('common.note')} maxLength={255} />
      <TrText style={WT.note}>{wt(`day.m_rule_${kind}`)}</TrText>
      <Row>
        <Button kind="pri" icon="check" title={wt(opened ? 'common.save' : 'day.m_add')} onPress={form.store} />
        {opened && <Button kind="ghost" title={wt('common.cancel')} onPress={form.close} />}
      </Row>
    </Panel>
  );
}

const styles = StyleSheet.create({ fields: { gap: 12 } });
