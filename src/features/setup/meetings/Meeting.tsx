import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type DataQuery, useData } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { mergeAs } from '@/core/mergeAs';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Tag } from '@/kit/Tag';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { useNews } from '@/kit/useNews';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { NewerNote } from '@/shared/forms/NewerNote';
import { openHref } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { useMayOpen } from '@/shell/nav/useMayOpen';
import { FootBar } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import { SetupPage } from '../base/SetupPage';
import type { ChecklistRecord } from '../checklist/records';
import { loadChecklist, saveChecklist } from '../checklist/requests';
import { linkOf, type MeetingForm, type MeetingStep, meetingBody, meetingFault, meetingHref, meetingOf } from './rules';

const mayEdit = ({ can_write, project }: ChecklistRecord) => can_write && project.phase !== 'tamamlandi';

/** When a project's first meeting or its weekly one takes place, and where online. */
export function Meeting({ step }: { step: MeetingStep }) {
  const { pid } = useHere();
  const query = useData(() => loadChecklist(pid), [pid], { focus: true, offline: `checklist|${pid}` });
  const [news, tell] = useNews();
  return (
    <>
      <SetupPage pid={pid} step={step} q={query} texts={['setup.', 'ae.', 'yn.']} mayEdit={mayEdit}>
        {record => (
          <MeetingPanel
            key={pid}
            pid={pid}
            step={step}
            record={record}
            query={query}
            onSaved={() => tell(wt('setup.saved'))}
          />
        )}
      </SetupPage>
      {news}
    </>
  );
}

type Props = {
  pid: number;
  step: MeetingStep;
  record: ChecklistRecord;
  query: DataQuery<ChecklistRecord>;
  onSaved: () => void;
};

function MeetingPanel({ pid, step, record, query, onSaved }: Props) {
  const formOf = (now: ChecklistRecord) => meetingOf(step, now);
  const draft = useDraft<MeetingForm>(`setup ${step} ${pid}`, formOf(record), { question: { title: wt('kur.leave') } });
  const { values, newer, isDirty, edit, drop, saveOver, leave } = draft;
  const [fault, setFault] = useState('');
  const isOpen = mayEdit(record);
  const entry = record.steps.find(({ key }) => key === step);
  const href = step === 'kickoff' && meetingHref(pid, record);
  const mayOpen = useMayOpen();

  function change(changed: Partial<MeetingForm>) {
    setFault('');
    edit(changed);
  }

  async function save() {
    const found = meetingFault(step, values);
    if (found) return setFault(wt(...found));
    await saveOver({
      look: query.look,
      read: formOf,
      merge: { teams: mergeAs(linkOf) },
      send: form => query.change(() => saveChecklist(pid, `save_${step}`, meetingBody(step, form)), 'reply'),
    });
    onSaved();
  }

  const skip = () =>
    leave(async () => {
      setFault('');
      await query.change(() => saveChecklist(pid, 'mark', { key: step, done: true }), 'reply');
      onSaved();
    });

  const weekdays = [1, 2, 3, 4, 5, 6, 7].map(day => [day, wt(`setup.dow.${day}`)] as const);
  return (
    <Panel bodyStyle={styles.form}>
      {entry?.done && <Tag tone="done" text={wt('kur.done')} />}
      <TrText style={WT.text}>{wt(`setup.w.${step}`)}</TrText>
      {step === 'weekly' && (
        <Check label={wt('setup.w_on')} value={values.on} disabled={!isOpen} onChange={on => change({ on })} />
      )}
      <Row>
        <View style={half}>
          {step === 'kickoff' ? (
            <DateField
              clear
              min="2000-01-01"
              max={EVER.max}
              label={`${wt('setup.k_date')} *`}
              a11y={wt('setup.k_date')}
              disabled={!isOpen}
              value={values.date}
              onChange={date => change({ date })}
            />
          ) : (
            <Select
              label={wt('setup.w_dow')}
              disabled={!isOpen}
              options={weekdays}
              value={values.dow}
              onChange={dow => change({ dow })}
            />
          )}
          <NewerNote text={dayText(newer)} onDrop={() => drop(['date', 'dow'])} />
        </View>
        <View style={half}>
          <TimeField
            label={wt('setup.k_time')}
            editable={isOpen}
            value={values.time}
            onChange={time => change({ time })}
          />
          <NewerNote text={newer.time} onDrop={() => drop(['time'])} />
        </View>
      </Row>
      <View>
        <TextField
          multiline
          label={wt('setup.k_teams')}
          placeholder={isOpen ? 'https://teams.microsoft.com/l/meetup-join/…' : ''}
          keyboardType="url"
          autoCapitalize="none"
          autoCorrect={false}
          editable={isOpen}
          value={values.teams}
          onChangeText={teams => change({ teams })}
        />
        <NewerNote text={newer.teams} onDrop={() => drop(['teams'])} />
      </View>
      <TrText style={WT.cap}>{wt('setup.k_push')}</TrText>
      {href && mayOpen(href) && (
        <Button icon="cal" title={wt('setup.k_open')} onPress={() => leave(() => openHref(href, wt('setup.k_open')))} />
      )}
      {!!fault && <AlertBox>{fault}</AlertBox>}
      {isDirty && <TrText style={WT.note}>{wt('kur.st.unsaved')}</TrText>}
      {isOpen && (
        <FootBar>
          <Button kind="pri" icon="check" title={wt('common.save')} onPress={save} style={{ flexGrow: 1 }} />
        </FootBar>
      )}
      {isOpen && entry && !entry.required && !entry.done && (
        <Button kind="ghost" title={wt('setup.skip')} onPress={skip} />
      )}
    </Panel>
  );
}

function dayText({ date, dow }: Partial<MeetingForm>) {
  if (dow) return wt(`setup.dow.${dow}`);
  return date === undefined ? undefined : fmtD(date);
}

const styles = StyleSheet.create({ form: { gap: 12 } });
