import { fmtDM, today, weekKey, weekText } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { type Cells, cellKey, TypedTable } from '@/kit/TypedTable';
import { W, WT } from '@/kit/tables';
import { UnsavedBar } from '@/kit/UnsavedBar';
import { NewerNote } from '@/shared/forms/NewerNote';
import { openHref } from '@/shell/links/openHref';
import { dropBase } from '@/steel/base';
import type { Area } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { ChecklistRecord } from './records';
import { saveChecklist } from './requests';
import { areasOf, planOf, whole, workedIn } from './rules';
import type { StepSheet } from './stepSheet';

/** How many people a project needs each week, beside how many there were. */
export function Manpower(props: StepSheet) {
  const { pid, record, onClose } = props;
  if (record.weeks.length) return <Plan {...props} />;

  function openDates() {
    onClose();
    openHref(`/project_setup.php?pid=${pid}&step=dates`);
  }

  return (
    <Sheet
      visible
      title={wt('setup.s.manpower')}
      onClose={onClose}
      actions={record.can_write ? [{ label: wt('setup.s.dates'), primary: true, onPress: openDates }] : []}
    >
      <TrText style={WT.body}>{wt('setup.mp_nodates')}</TrText>
    </Sheet>
  );
}

function Plan({ pid, record, query, skip, onClose, onSaved }: StepSheet) {
  const stored = planOf(record);
  const draft = useDraft<Cells>(`setup manpower ${pid}`, stored, { question: { title: wt('kur.leave') } });
  const { changed, newer, drop, saveOver } = draft;
  const now = weekKey(today());
  const areas = areasOf(record);

  /** Each area is saved by itself: what has gone through shows as stored, though the next one may fail. */
  async function send(cells: Cells, changes: Partial<Cells>, now: ChecklistRecord) {
    for (const area of areas.filter(area => now.weeks.some(({ w }) => cellKey(w, area) in changes))) {
      const weeks = Object.fromEntries(now.weeks.map(({ w }) => [w, toNumber(cells[cellKey(w, area)])]));
      // The board shows the planned people, too.
      const request = () => saveChecklist(pid, 'save_manpower', { area, weeks }).finally(() => dropBase(pid));
      await query.change(request, 'reply');
    }
    return now;
  }

  async function save() {
    await saveOver({ look: query.look, read: planOf, send });
    onSaved();
  }

  const worked = (area: Area, week: string) => {
    const people = workedIn(record, area, week, now);
    if (!people) return null;
    return (
      <TrText style={[WT.cap, people.isOver && { fontFamily: F.b, color: W.red }]}>
        {wt('setup.mp_act')} {people.worked}
      </TrText>
    );
  };

  const news = record.weeks.flatMap(({ w }) =>
    areas.flatMap(area => {
      const n = newer[cellKey(w, area)];
      return n === undefined ? [] : `${weekText(w.slice(5))} ${wt(`common.${area}`)}: ${n || 0}`;
    }),
  );
  return (
    <Sheet
      visible
      title={wt('setup.s.manpower')}
      onClose={onClose}
      actions={skip}
      foot={changed.length > 0 && <UnsavedBar count={changed.length} save={save} drop={drop} />}
    >
      <TrText style={WT.text}>{wt('setup.mp_hint')}</TrText>
      <NewerNote text={news.length ? news.join('\n') : undefined} onDrop={() => drop(Object.keys(newer))} />
      <TypedTable
        rows={record.weeks.map(({ w, mon }) => ({
          key: w,
          title: weekText(w.slice(5)),
          sub: fmtDM(mon),
          isMarked: w === now,
        }))}
        stored={stored}
        draft={draft}
        start={record.weeks.findIndex(({ w }) => w === now)}
        limit={whole(3, '')}
        fill={areas.some(area => record.can_plan[area]) ? wt('setup.mp_fill') : undefined}
        columns={areas.map(area => ({
          key: area,
          title: wt(`common.${area}`),
          isReadOnly: !record.can_plan[area],
          note: ({ key }) => worked(area, String(key)),
        }))}
      />
    </Sheet>
  );
}
