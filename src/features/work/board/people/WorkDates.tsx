import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Draft } from '@/core/useDraft';
import { Check } from '@/kit/Check';
import { half, Row } from '@/kit/Row';
import { DateField } from '@/shared/forms/calendar/DateField';
import { NewerNote } from '@/shared/forms/NewerNote';
import { datesText } from '../parts/GroupWork';
import type { AwDatesBody, AwGroupKey, AwGroupWork, AwPart, AwPiece } from '../records';

type Place = { part: AwPart; piece: AwPiece };

/** One kind of work on one piece. */
export type GroupFormProps = Place & {
  pid: number;
  group: AwGroupKey;
  /** The piece as it is by now, unless it is gone. */
  look: () => Promise<Place | undefined>;
  onClose: () => void;
  onDone: (message: string) => void;
};

type DateName = 'start' | 'end';

/** Dates set by hand; empty where they follow from the recorded work. `all`: for all pieces of the part. */
export type Dates = Record<DateName, string> & {
  all: boolean;
  /** Those that the user has set: the others stay as each piece has them. */
  touched: readonly DateName[];
};

export function firstDates({ g }: AwPiece, group: AwGroupKey): Dates {
  const { fix, s, e } = g[group] ?? {};
  return { start: (fix && s) || '', end: (fix && e) || '', all: false, touched: [] };
}

/** What to send for the piece, or for all pieces of its part, as they are by now. */
export function workBodies({ part, piece }: Place, grp: AwGroupKey, { all, touched, ...dates }: Dates) {
  const bodies = new Map<string, AwDatesBody>();
  for (const row of all ? part.rows : [piece]) {
    const own = firstDates(row, grp);
    const dateOf = (name: DateName) => (touched.includes(name) ? dates : own)[name] || null;
    const [start, end] = [dateOf('start'), dateOf('end')];
    const { units } = bodies.get(`${start} ${end}`) ?? { units: [] };
    bodies.set(`${start} ${end}`, { key: part.key, units: [...units, row.k], grp, start, end });
  }
  return [...bodies.values()];
}

/** What a colleague has saved of this work since the user began to change it. */
export const NewerWork = ({ draft, work }: { draft: Pick<Draft<Dates>, 'newer' | 'drop'>; work?: AwGroupWork }) => (
  <NewerNote
    text={Object.keys(draft.newer).length ? dotted(work?.p.join(', '), work && datesText(work)) : undefined}
    onDrop={draft.drop}
  />
);

type Props = {
  part: AwPart;
  values: Dates;
  onChange: (change: Partial<Dates>) => void;
  /** What follows from the recorded work: there the calendars open. */
  recorded?: { as?: string | null; ae?: string | null };
};

export const WorkDates = ({ part, values: { start, end, all, touched }, onChange, recorded }: Props) => (
  <>
    <Row>
      <DateField
        past
        clear
        label={wt('hg.aw_start_fix')}
        value={start}
        start={recorded?.as ?? undefined}
        onChange={day => onChange({ start: day, touched: [...touched, 'start'] })}
        style={half}
      />
      <DateField
        past
        clear
        label={wt('hg.aw_end_fix')}
        value={end}
        start={recorded?.ae ?? undefined}
        onChange={day => onChange({ end: day, touched: [...touched, 'end'] })}
        style={half}
      />
    </Row>
    {part.rows.length > 1 && (
      <Check
        label={wt('hg.aw_all_units', { n: part.rows.length })}
        value={all}
        onChange={isAll => onChange({ all: isAll })}
      />
    )}
  </>
);
