import { StyleSheet } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Field, TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import type { DailyWeek, ManualHourEntry } from '../records';
import { bodyOf, formOf, type ManualForm } from './form';

type Props = {
  pid: number;
  week: DailyWeek;
  query: DataQuery<DailyWeek>;
  /** The newest week. */
  load: () => Promise<DailyWeek>;
  /** A new one when missing. */
  entry?: ManualHourEntry;
  /** The entry is no longer edited; with what has become of it. */
  onEnd: (news: string) => void;
};

/** Hours as one figure, to be added or changed. */
export function HoursForm({ pid, week, query, load, entry, onEnd }: Props) {
  const draft = useDraft<ManualForm>(`manual hours ${pid} ${entry?.id ?? 'new'}`, formOf(entry, week), {
    proposed: !entry,
  });
  const { values, edit, leave } = draft;
  const { kind, kw, yr, area, hours, note } = values;

  /** What he hasn't touched goes out as it is by now: a colleague may have changed it. */
  async function send(changes: Partial<ManualForm>) {
    const newest = entry && (await load()).manual.find(({ id }) => id === entry.id);
    const form = entry ? { ...formOf(newest ?? entry, week), ...changes } : values;
    const body = { ...bodyOf(form), ...(entry && { id: entry.id }) };
    return api<{ msg?: string | null }>(`/api/daily.php?a=manual_save&pid=${pid}`, body);
  }

  async function save() {
    bodyOf(values);
    const reply = await draft.save(changes => query.change(() => send(changes)));
    onEnd(reply?.msg ? t(reply.msg) : wt('common.saved'));
  }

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
  const digits = (field: 'kw' | 'yr', label: string, value: string) => (
    <TextField
      style={half}
      label={wt(label)}
      value={value}
      keyboardType="number-pad"
      onChangeText={text => edit({ [field]: text.replace(/\D/g, '') })}
    />
  );

  return (
    <Panel title={wt(entry ? 'day.m_edit_t' : 'day.m_new_t')} bodyStyle={styles.fields}>
      <Field label={wt('day.m_kind')}>
        <SegTabs
          full
          value={kind}
          options={[
            ['week', wt('day.m_week')],
            ['range', wt('day.m_range')],
            ['total', wt('day.m_total')],
          ]}
          onChange={next => edit({ kind: next })}
        />
      </Field>
      <Row>
        {kind === 'week' && digits('kw', 'day.kw', kw)}
        {kind === 'week' && digits('yr', 'day.year', yr)}
        {kind === 'total' && day('as_of', 'day.m_asof')}
        {kind === 'range' && day('from', 'day.m_from')}
        {kind === 'range' && day('to', 'day.m_to')}
      </Row>
      <Field label={wt('day.area')}>
        <SegTabs
          full
          value={area}
          options={[
            ['shop', wt('common.shop')],
            ['site', wt('common.site')],
            ['', wt('day.area_both2')],
          ]}
          onChange={next => edit({ area: next })}
        />
      </Field>
      <TextField
        label={wt('day.m_hours')}
        value={hours}
        keyboardType="decimal-pad"
        onChangeText={text => edit({ hours: text })}
      />
      <TextField label={wt('common.note')} value={note} maxLength={255} onChangeText={text => edit({ note: text })} />
      <TrText style={WT.note}>{wt(`day.m_rule_${kind}`)}</TrText>
      <Row>
        <Button kind="pri" icon="check" title={wt(entry ? 'common.save' : 'day.m_add')} onPress={save} />
        {entry && <Button kind="ghost" title={wt('common.cancel')} onPress={() => leave(() => onEnd(''))} />}
      </Row>
    </Panel>
  );
}

const styles = StyleSheet.create({ fields: { gap: 12 } });
