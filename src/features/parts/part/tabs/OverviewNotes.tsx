import { serverText } from '@/core/server/webDict';
import { Chips } from '@/kit/Chips';
import { inOrder, NotesPanel } from '../composer/NotesPanel';
import { usePart } from '../host';
import { Told } from '../kit';
import type { PartArea } from '../records';
import { PART_AREAS } from '../tables';

const AREAS = ['general', 'shop', 'site', 'quality'] as const;
const MOST = 30;

/** All notes on the part, whatever they are about. */
export function OverviewNotes() {
  const { data: detail, defArea, filters, setFilters } = usePart();
  const notes = detail.comments.filter(({ check_result }) => !check_result);
  const reports = detail.reports.filter(({ kind }) => kind !== 'defect');
  const of = (wanted: PartArea | 'all') =>
    inOrder([
      ...notes.filter(note => wanted === 'all' || note.area === wanted),
      ...(wanted === 'all' || wanted === 'site' ? reports : []),
    ]);
  return (
    <Told n={of('all').length}>
      <NotesPanel
        hasArea
        at="notes"
        area={defArea()}
        title={serverText('part.notes', 'Notlar')}
        write={serverText('part.note_write', 'Parçaya not yaz')}
        none={serverText('part.empty', 'Bu parça için henüz bir şey yok.')}
        notes={of(filters.notes).slice(0, MOST)}
      >
        <Chips
          items={[
            ['all', `${serverText('part.all', 'Tümü')} ${of('all').length}`] as const,
            ...AREAS.map(
              key => [key, `${serverText(`part.a.${key}`, PART_AREAS[key] ?? key)} ${of(key).length}`] as const,
            ),
          ]}
          value={filters.notes}
          onChange={chosen => setFilters({ ...filters, notes: chosen })}
        />
      </NotesPanel>
    </Told>
  );
}
