import { fmtD } from '@/core/dates';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { firstDates, type GroupFormProps, NewerWork, WorkDates, workBodies } from './WorkDates';

/** When one kind of work on a piece, or on all pieces of the part, began and ended. */
export function DatesForm({ pid, part, piece, group, look, onClose, onDone }: GroupFormProps) {
  const work = piece.g[group];
  const draft = useDraft(`board dates ${pid} ${part.key} ${piece.k} ${group}`, firstDates(piece, group));
  const { values, edit, saveOver, leave } = draft;
  const { start, end } = values;
  const isTurned = !!start && !!end && end < start;

  async function saveDates() {
    await saveOver({
      look,
      read: now => now && firstDates(now.piece, group),
      async send(dates, _, now) {
        const { all, touched } = dates;
        // Who changes nothing but "for all" means both dates.
        const isBoth = all && !touched.length;
        const bodies = workBodies(now, group, isBoth ? { ...dates, touched: ['start', 'end'] } : dates);
        const turned = bodies.find(({ start, end }) => start && end && end < start);
        if (turned) {
          const names = now.part.rows.flatMap(({ k, pos }) => (turned.units.includes(k) ? pos : []));
          throw new Error(`${names.join(', ')}: ${wt('hg.aw_dates_err')}`);
        }
        for (const body of bodies) {
          await api(`/api/awform.php?a=dates_save&pid=${pid}`, body);
        }
        return {};
      },
    });
    onDone(wt('common.saved'));
  }

  return (
    <Sheet
      visible
      title={wt('hg.aw_dates_t', { pos: piece.pos, g: wt(`hg.aw_g_${group}`) })}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, disabled: isTurned, onPress: saveDates }]}
    >
      <TrText style={WT.text}>{wt('hg.aw_dates_h')}</TrText>
      <TrText style={WT.cap}>{wt('hg.aw_dates_auto', { a: fmtD(work?.as) || '—', b: fmtD(work?.ae) || '—' })}</TrText>
      <NewerWork draft={draft} work={work} />
      <WorkDates part={part} values={values} onChange={edit} recorded={work} />
      {isTurned && (
        <TrText role="alert" style={[WT.text, { color: W.red }]}>
          {wt('hg.aw_dates_err')}
        </TrText>
      )}
    </Sheet>
  );
}
