import { useDraft } from '@/core/useDraft';
import { TrText } from '@/ui/TrText';
import { Panel } from '../Panel';
import { type Cells, cellKey, TypedTable } from '../TypedTable';
import { W, WT } from '../tables';
import { UnsavedBar } from '../UnsavedBar';

const WEEKS = Array.from({ length: 6 }, (_, week) => ({
  key: week,
  title: `KW ${String(week + 1).padStart(2, '0')}`,
  sub: '06.05.',
  isMarked: week === 3,
}));

const STORED: Cells = Object.fromEntries(
  WEEKS.flatMap(({ key }) => [
    [cellKey(key, 'shop'), 8],
    [cellKey(key, 'site'), key % 5],
  ]),
);

const isOver = (week: number) => week % 3 === 1;

export default function Manpower() {
  const draft = useDraft('gallery manpower', STORED);
  return (
    <>
      <UnsavedBar
        count={12}
        text="Fortschritt am 06.05."
        title="Fortschritt speichern"
        save={() => {}}
        drop={() => {}}
      />
      <UnsavedBar
        count={draft.changed.length}
        text="Personal je Woche"
        save={() => draft.save(async () => ({}))}
        drop={draft.drop}
      />
      <Panel title="Personal je Woche">
        <TypedTable
          rows={WEEKS}
          stored={STORED}
          draft={draft}
          fill="Alle Wochen"
          limit={value => Math.min(999, Math.round(Math.abs(Number(value))) || 0)}
          columns={[
            {
              key: 'shop',
              title: 'Werkstatt',
              note: ({ key }) => (
                <TrText style={[WT.cap, isOver(key) && { color: W.red }]}>{isOver(key) ? 'Ist 9' : 'Ist 7'}</TrText>
              ),
            },
            { key: 'site', title: 'Baustelle', isReadOnly: true },
          ]}
        />
      </Panel>
    </>
  );
}
