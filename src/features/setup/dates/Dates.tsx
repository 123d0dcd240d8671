import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type DataQuery, useData } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { lang } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { CompactSelect } from '@/kit/CompactSelect';
import { AlertBox, NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { useNews } from '@/kit/useNews';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { newerNotes } from '@/shared/forms/newerNotes';
import { useHere } from '@/shell/nav/route';
import { FootBar } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import { loadSetup, saveSetup } from '../base/requests';
import { SetupPage } from '../base/SetupPage';
import { type DatesRecord, readDates } from './records';
import {
  CAUSES,
  DATE_AREAS,
  type DatesForm,
  datesFault,
  datesOf,
  datesPayload,
  isOffPlan,
  milestoneDay,
  warningsOf,
  weeksOf,
} from './rules';
import { AREA_COLOURS, Timeline } from './Timeline';

const mayEdit = ({ perm, project }: DatesRecord) => perm.setup === 'w' && project.durum !== 'tamamlandi';

/** When a project is planned to begin and end, when it began, and its milestones. */
export default function Dates() {
  const { pid } = useHere();
  const query = useData(() => loadSetup(pid).then(readDates), [pid], { focus: true, offline: `dates|${pid}` });
  const [news, tell] = useNews();
  return (
    <>
      <SetupPage pid={pid} step="dates" q={query} mayEdit={mayEdit}>
        {record => <DatesPanel pid={pid} record={record} query={query} onSaved={() => tell(wt('kur.saved'))} />}
      </SetupPage>
      {news}
    </>
  );
}

type Props = { pid: number; record: DatesRecord; query: DataQuery<DatesRecord>; onSaved: () => void };

function DatesPanel({ pid, record, query, onSaved }: Props) {
  const draft = useDraft<DatesForm>(`setup dates ${pid}`, datesOf(record), { question: { title: wt('kur.leave') } });
  const { values, isDirty, edit, saveOver } = draft;
  const [fault, setFault] = useState('');
  const isOpen = mayEdit(record);
  const milestones = record.milestones ?? [];

  function change(changed: DatesForm) {
    setFault('');
    edit(changed);
  }

  async function save() {
    const found = datesFault(values, milestones);
    if (found) return setFault(wt(...found));
    await saveOver({
      look: query.look,
      read: datesOf,
      send(form, _, now) {
        const all = now.milestones ?? [];
        // A colleague may have moved the other end meanwhile.
        const clash = datesFault(form, all);
        if (clash) throw new Error(wt(...clash));
        return query.change(() => saveSetup<DatesRecord>(pid, 'dates_save', datesPayload(form, all)), 'reply');
      },
    });
    onSaved();
  }

  const note = newerNotes(draft);
  const date = (name: string, label: string, a11y: string, value = values[name]) => (
    <View key={name} style={half}>
      <DateField
        clear
        {...EVER}
        label={label}
        a11y={a11y}
        disabled={!isOpen}
        value={value}
        onChange={day => change({ [name]: day })}
      />
      {note(name, now => now && fmtD(now))}
    </View>
  );
  const warnings = warningsOf(values);
  return (
    <Panel>
      <View style={styles.form}>
        {DATE_AREAS.map(area => {
          const name = wt(`kur.d.${area}`);
          const n = weeksOf(values, area);
          return (
            <Part key={area} colour={AREA_COLOURS[area]} title={area === 'plan' ? `${name} *` : name}>
              <Row>
                {date(`${area}_start`, wt('kur.d.start'), `${name} ${wt('kur.d.start')}`)}
                {date(`${area}_end`, wt('kur.d.end'), `${name} ${wt('kur.d.end')}`)}
              </Row>
              {n > 0 && <TrText style={WT.note}>{wt('kur.d.weeks', { n })}</TrText>}
            </Part>
          );
        })}
        <Part colour={W.line.kur} title={wt('kur.d.act')}>
          <Row>{date('act', wt('kur.d.start'), wt('kur.d.act'))}</Row>
          {isOffPlan(values) && (
            <>
              <CompactSelect
                label={`${wt('kur.d.cause')} *`}
                disabled={!isOpen}
                value={values.cause ?? ''}
                options={[['', wt('kur.d.c_pick')], ...CAUSES.map(cause => [cause, wt(`kur.d.c_${cause}`)] as const)]}
                onChange={cause => change({ cause })}
              />
              {note('cause', now => now && wt(`kur.d.c_${now}`))}
              <TextField
                multiline
                label={`${wt('kur.d.note')} *`}
                placeholder={wt('kur.d.note_ph')}
                maxLength={1000}
                editable={isOpen}
                value={values.note}
                onChangeText={note => change({ note })}
              />
              {note('note')}
              {values.cause === 'customer' && !!values.plan_end && (values.act ?? '') < values.plan_end && (
                <NoteBox>{wt('kur.d.shift', { a: fmtD(values.act), e: fmtD(values.plan_end) })}</NoteBox>
              )}
            </>
          )}
          <TrText style={WT.cap}>{wt('kur.d.act_h')}</TrText>
        </Part>
        <Timeline form={values} now={record.today} />
        {warnings.length > 0 && (
          <AlertBox>{warnings.map(([key, area]) => wt(key, { a: wt(`kur.d.${area}`) })).join('\n')}</AlertBox>
        )}
        <TrText style={WT.cap}>{wt('kur.d.hint')}</TrText>
        {milestones.length > 0 && (
          <Part title={wt('kur.ms.title')}>
            <TrText style={WT.note}>{wt('kur.ms.title_h')}</TrText>
            {milestones.map(each => {
              const name = each[lang()] || each.tr || each.key;
              return (
                <View key={each.key} style={styles.milestone}>
                  <Row>
                    {date(`ms ${each.key}`, each.accept ? `${name} *` : name, name, milestoneDay(values, each))}
                  </Row>
                  {isOpen && each.accept && !values[`ms ${each.key}`] && (
                    <TrText style={WT.cap}>{wt('kur.ms.accept_sug')}</TrText>
                  )}
                </View>
              );
            })}
          </Part>
        )}
        {!!fault && <AlertBox>{fault}</AlertBox>}
        {isDirty && <TrText style={WT.note}>{wt('kur.st.unsaved')}</TrText>}
        {isOpen && (
          <FootBar>
            <Button kind="pri" icon="check" title={wt('kur.save')} onPress={save} style={{ flexGrow: 1 }} />
          </FootBar>
        )}
      </View>
    </Panel>
  );
}

const Part = ({ colour, title, children }: { colour?: string; title: string; children: ReactNode }) => (
  <View style={styles.part}>
    <View style={styles.title}>
      {colour && <View style={[styles.mark, { backgroundColor: colour }]} />}
      <TrText accessibilityRole="header" style={WT.bodyB}>
        {title}
      </TrText>
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  form: { gap: 18 },
  part: { gap: 8 },
  milestone: { gap: 4 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  mark: { width: 10, height: 10, borderRadius: 2 },
});
