import { type ReactNode, type RefObject, startTransition, useEffect, useMemo, useState } from 'react';
import { wt } from '@/core/server/webDict';
import { useNewDay } from '@/core/useNewDay';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { CrewPanel } from './crew/CrewPanel';
import { DayFooter } from './DayFooter';
import { DayHead } from './DayHead';
import { addItem, crewOf } from './dayForm';
import { DayCtx, type DayHost } from './host';
import { ItemsPanel } from './items/ItemsPanel';
import { NotePanel } from './NotePanel';
import { Notices, Remarks } from './Notices';
import type { DayBase, ShownDay } from './ownDay';
import { RecordChoice } from './RecordChoice';
import type { DayRecord } from './records';
import type { DayKey } from './request';
import { type OpenDay, useDay } from './useDay';
import { type DaySaving, useDaySave } from './useDaySave';

type Props = {
  pid: number;
  /** The record on screen; the server chooses what is left open. */
  asked: DayKey;
  ask: (day: DayKey) => void;
  /** The part whose page led here, until it has been added. */
  given: RefObject<{ part?: string; kind?: string }>;
  /** The project has a timesheet, which is the usual place for hours. */
  hasTimesheet?: boolean;
  /** The tabs around the day. */
  tabs?: ReactNode;
  /** Shows the hours entered by hand. */
  onManual?: () => void;
};

/** A day's record: who was there, what they worked on and how long. */
export function DayScreen({ pid, asked, ask, given, hasTimesheet = false, tabs, onManual }: Props) {
  const open = useDay(pid, asked, ask);
  const saving = useDaySave(open);
  const { day, list, base, shown } = open;
  useNewDay(asked.date, date => open.go({ date }));

  return (
    <DataPage
      head={
        <PageHead title={wt('day.title')} pid={pid}>
          {tabs}
          <DayHead open={open} />
        </PageHead>
      }
      q={{ ...day, data: base && shown && { base, shown }, err: day.err || list.err }}
      onRefresh={() => Promise.all([day.refresh(), list.refresh()])}
      footer={canSave(open) && <DayFooter open={open} saving={saving} />}
    >
      {data => <Day {...data} {...{ open, saving, hasTimesheet, onManual, given }} />}
    </DataPage>
  );
}

const mayEdit = ({ can_write, can_approve, date, today, day }: DayRecord) =>
  can_write === true && date <= today && (day?.status !== 'approved' || can_approve === true);

/** Also what was entered before the day was closed: its user decides what becomes of it. */
const canSave = ({ base, shown, refused }: OpenDay) =>
  !!base && (mayEdit(base.record) || shown?.isDirty || shown?.isNews || !!refused);

type DayProps = Pick<Props, 'given' | 'onManual'> & {
  hasTimesheet: boolean;
  base: DayBase;
  shown: ShownDay;
  open: OpenDay;
  saving: DaySaving;
};

/** The same each time: while a note is typed, neither is drawn anew. */
const PANELS = (
  <>
    <ItemsPanel />
    <CrewPanel />
  </>
);

function Day({ base, shown, open, saving, hasTimesheet, onManual, given }: DayProps) {
  const { record, list, parts } = base;
  const { form } = shown;
  const { pid, reload } = open;
  const { setStatus } = saving;
  const canEdit = mayEdit(record);
  const [openItem, showItem] = useState('');
  // The details of a part are many: its card comes first, and they follow.
  const setOpenItem = (key: string) => startTransition(() => showItem(key));

  const edit: DayHost['edit'] = change => {
    setStatus('');
    open.edit(change);
  };
  const host = useMemo(
    (): DayHost => ({
      pid,
      record,
      list,
      parts,
      form,
      canEdit,
      edit,
      openItem,
      setOpenItem,
      crew: crewOf(record, form),
      canProgress: canEdit && list.can_progress === true,
      reload: async () => void (await reload()),
      tell: setStatus,
    }),
    [base, form.items, form.work, form.alloc, form.progress, openItem],
  );

  useEffect(() => {
    const { part: id, kind } = given.current;
    given.current = {};
    const part = list.parts.find(each => String(each.id) === id && (!kind || each.kind === kind));
    if (!part || !canEdit) return;
    const { label, type_key } = part;
    edit(draft => setOpenItem(addItem(draft, { kind: part.kind, id: part.id, label, type_key }).key));
  }, []);

  return (
    <DayCtx value={host}>
      <RecordChoice open={open} record={record} approve={saving.approve} />
      <Notices {...{ open, record, canEdit, hasTimesheet, onManual }} droppedNote={saving.droppedNote} />
      {PANELS}
      <NotePanel
        record={record}
        note={form.note}
        onChange={
          canEdit &&
          (note => {
            setStatus('');
            open.editNote(note);
          })
        }
      />
      <Remarks {...{ record, canEdit, hasTimesheet }} />
    </DayCtx>
  );
}
