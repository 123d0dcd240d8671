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

/** Dates set by hand; empty where they follow from the recorded work. `all`: for all pieces of the part. */
export type Dates = { start: string; end: string; all: boolean };

export function firstDates({ g }: AwPiece, group: AwGroupKey): Dates {
  const { fix, s, e } = g[group] ?? {};
  return { start: (fix && s) || '', end: (fix && e) || '', all: false };
}

/**
 * What to send for the piece, or for all pieces of its part, as they are by now: a date that the user hasn't changed stays
 * as each of them has it.
 */
export function workBodies({ part, piece }: Place, grp: AwGroupKey, all: boolean, changes: Partial<Dates>) {
  const bodies = new Map<string, AwDatesBody>();
  for (const row of all ? part.rows : [piece]) {
    const { start, end } = { ...firstDates(row, grp), ...changes };
    const { units } = bodies.get(`${start} ${end}`) ?? { units: [] };
    const dates = { start: start || null, end: end || null };
    bodies.set(`${start} ${end}`, { key: part.key, units: [...units, row.k], grp, ...dates });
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

export const WorkDates = ({ part, values: { start, end, all }, onChange, recorded }: Props) => (
  <>
    <Row>
      <DateField
        past
        clear
        label={wt('hg.aw_start_fix')}
        value={start}
        start={recorded?.as ?? undefined}
        onChange={day => onChange({ start: day })}
        style={half}
      />
      <DateField
        past
        clear
        label={wt('hg.aw_end_fix')}
        value={end}
        start={recorded?.ae ?? undefined}
        onChange={day => onChange({ end: day })}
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
