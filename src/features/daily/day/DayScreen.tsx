import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dtt } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { Button } from '@/shell/kit/Button';
import { Panel } from '@/shell/kit/Panel';
import { SegTabs } from '@/shell/kit/SegTabs';
import { Select } from '@/shell/kit/Select';
import { Tag } from '@/shell/kit/Tag';
import { TextField } from '@/shell/kit/TextField';
import { WT } from '@/shell/kit/tables';
import { useRoute } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { CrewPanel } from './crew/CrewPanel';
import { DayFooter } from './DayFooter';
import { DayHead } from './DayHead';
import { addItem, coS, crewOf } from './dayForm';
import { ItemsPanel } from './items/ItemsPanel';
import { Notices } from './Notices';
import type { DayBase } from './ownDay';
import type { Area, DayRecord } from './records';
import { type OpenDay, useDay } from './useDay';
import { useDaySave } from './useDaySave';
import { DayCtx } from './view';

type Props = {
  pid: number;
  /** The record to begin with; the server chooses what is left open. */
  first: { date: string; area?: Area; site?: string };
  /** The project has a timesheet, which is the usual place for hours. */
  hasTimesheet?: boolean;
  /** The tabs around the day. They lead away through `leave`, which asks when something is unsaved. */
  tabs?: (leave: OpenDay['leave']) => ReactNode;
  onDate?: (date: string) => void;
  /** Shows the hours entered by hand. */
  onManual: () => void;
};

const mayEdit = ({ can_write, can_approve, date, today, day }: DayRecord) =>
  can_write === true && date <= today && (day?.status !== 'approved' || can_approve === true);

/** A day's record: who was there, what they worked on and how long. */
export function DayScreen({ pid, first, hasTimesheet = false, tabs, onDate, onManual }: Props) {
  const open = useDay(pid, { area: '', site: '', sub: '', ...first });
  const saving = useDaySave(open);
  const { asked, day, list, base, leave } = open;
  useEffect(() => onDate?.(asked.date), [asked.date]);

  return (
    <DataPage
      head={
        <PageHead title={wt('hg.nav_puantaj')} pid={pid}>
          {tabs?.(leave)}
          <DayHead open={open} />
        </PageHead>
      }
      q={{ ...day, data: base, err: day.err || list.err }}
      onRefresh={() => Promise.all([day.refresh(), list.refresh()])}
      footer={isOpen(open) && <DayFooter open={open} saving={saving} />}
    >
      {data => <Day base={data} open={open} saving={saving} hasTimesheet={hasTimesheet} onManual={onManual} />}
    </DataPage>
  );
}

/** There is something to save, or there could be. */
const isOpen = ({ base, shown, refused }: OpenDay) =>
  !!base && (mayEdit(base.record) || shown?.isDirty || shown?.isNews || !!refused);

type DayProps = Pick<Props, 'hasTimesheet' | 'onManual'> & {
  base: DayBase;
  open: OpenDay;
  saving: ReturnType<typeof useDaySave>;
};

function Day({ base, open, saving, hasTimesheet = false, onManual }: DayProps) {
  const { record, list, parts } = base;
  const { pid, shown, edit, reload } = open;
  const { setStatus } = saving;
  const canEdit = mayEdit(record);
  const [openItem, setOpenItem] = useState('');

  function change(deed: Parameters<typeof edit>[0]) {
    setStatus('');
    edit(deed);
  }

  // The part whose page led here.
  const { part: id, kind } = useRoute().params;
  const isGiven = useRef(id !== undefined);
  useEffect(() => {
    if (!isGiven.current) return;
    isGiven.current = false;
    const part = list.parts.find(each => String(each.id) === id && (!kind || each.kind === kind));
    if (!part || !canEdit) return;
    const { label, type_key } = part;
    change(form => setOpenItem(addItem(form, { kind: part.kind, id: part.id, label, type_key }).key));
  }, []);

  if (!shown) return null;
  const { form } = shown;
  return (
    <DayCtx
      value={{
        pid,
        record,
        crew: crewOf(record, form),
        list,
        parts,
        form,
        canEdit,
        canProgress: canEdit && list.can_progress === true,
        edit: change,
        openItem,
        setOpenItem,
        reload: async () => void (await reload()),
        say: setStatus,
      }}
    >
      <DayState open={open} record={record} approve={saving.approve} />
      <Notices
        open={open}
        record={record}
        canEdit={canEdit}
        hasTimesheet={hasTimesheet}
        onManual={onManual}
        droppedNote={saving.droppedNote}
      />
      <ItemsPanel />
      <CrewPanel />
      <Panel>
        <TextField
          multiline
          label={wt('day.note')}
          value={form.note}
          editable={canEdit}
          onChangeText={note =>
            change(draft => {
              draft.note = note;
            })
          }
        />
        <SavedBy record={record} />
      </Panel>
    </DayCtx>
  );
}

function SavedBy({ record: { day } }: { record: DayRecord }) {
  if (!day?.saved_by) return null;
  const whose = day.saved_for ? ` (${t('{name} adına', { name: day.saved_for })})` : '';
  return (
    <TrText style={[WT.cap, styles.savedBy]}>
      {`${t('Son kaydeden: {by}', { by: day.saved_by })}${whose} · ${dtt(day.saved_at)}`}
    </TrText>
  );
}

type StateProps = { open: OpenDay; record: DayRecord; approve: (undo: boolean) => Promise<void> };

/** Which of the day's records it is, and whether it is approved. */
function DayState({ open: { asked, go }, record, approve }: StateProps) {
  const { area, site, sites, subs, day, today, date, can_approve } = record;
  const isApproved = day?.status === 'approved';
  return (
    <>
      <SegTabs<Area>
        full
        value={area}
        options={[
          ['shop', wt('common.shop')],
          ['site', wt('common.site')],
        ]}
        onChange={next => next !== area && go({ area: next })}
      />
      {site && sites.length > 1 && (
        <SegTabs
          full
          value={site}
          options={sites.map(each => [each, coS(each)] as const)}
          onChange={next => next !== site && go({ site: next })}
        />
      )}
      {subs.length > 0 && (
        <Select
          label={t('Ek iş talebi')}
          value={asked.sub}
          options={[
            ['', wt('day.sub_main')],
            ...subs.map(({ code, name }) => [code, [code, name].filter(Boolean).join(' · ')] as const),
          ]}
          onChange={sub => sub !== asked.sub && go({ sub })}
        />
      )}
      <View style={styles.state}>
        <Tag
          tone={isApproved ? 'done' : day ? 'prog' : undefined}
          text={
            isApproved ? wt('day.st_approved', { by: day?.approved_by ?? '' }) : wt(day ? 'day.st_draft' : 'day.st_new')
          }
        />
        {can_approve && day && date <= today && (
          <Button
            sm
            icon={isApproved ? undefined : 'check'}
            kind={isApproved ? 'ghost' : undefined}
            title={wt(isApproved ? 'day.undo' : 'day.approve_d')}
            onPress={() => approve(isApproved)}
          />
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  state: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  savedBy: { marginTop: 8 },
});
