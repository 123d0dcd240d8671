import { today } from '@/core/dates';
import { useDraft } from '@/core/useDraft';
import type { SteelBase } from '@/steel/model';
import type { WorkStep } from '@/steel/records';
import type { TrackingUnit } from '@/steel/units';
import { saveEntry } from './saveEntry';
import {
  checkEntry,
  DAY,
  fieldOf,
  type PieceLists,
  pieceEntry,
  REASON,
  readPct,
  stepsOf,
  storedTexts,
  type Typed,
  wholeEntry,
} from './typed';

/** What an entry is for, and what loads the parts again. */
export type EntryProps = {
  base: SteelBase;
  unit: TrackingUnit;
  pid: number;
  /** Empty while the user leaves it to the app. */
  chosenDay: string;
  reload: () => Promise<unknown>;
  onPart: () => void;
};

const NO_LISTS: PieceLists = {};

/** What is typed for a part, as a whole and for its pieces, until it is saved. */
export function useEntry({ base, unit, pid, chosenDay, reload }: Omit<EntryProps, 'onPart'>, lists = NO_LISTS) {
  const steps = stepsOf(base, unit);
  const { values, newer, edit, save, drop, leave } = useDraft<Typed>(
    `progress ${pid} ${unit.key}`,
    { ...storedTexts(unit, steps, lists), [DAY]: chosenDay || today() },
    { proposed: [DAY] },
  );
  const date = chosenDay || (values[DAY] ?? '');
  const form = { unit, steps, lists, typed: values, date };
  const whole = wholeEntry(form);
  const pieces = pieceEntry(form);
  const lowered = whole.changes.filter(({ pct, old }) => pct < Number(old)).length;

  async function send(isWhole: boolean) {
    const entry = isWhole ? whole : pieces;
    checkEntry(entry, steps);
    const fields = Object.keys(values).filter(field => (field.startsWith('0|') || field === REASON) === isWhole);
    await save(async changes => {
      try {
        await saveEntry(pid, unit, entry, date, isWhole && lowered ? (values[REASON] ?? '') : '');
      } finally {
        await reload();
      }
      return changes;
    }, fields);
  }

  return {
    steps,
    unit,
    date,
    whole,
    pieces,
    lowered,
    reason: values[REASON] ?? '',
    setReason: (text: string) => edit({ [REASON]: text }),
    leave,
    send,
    /** Sets all steps of the part as a whole to 100. */
    complete: () => edit(Object.fromEntries(steps.map(step => [fieldOf(0, step), '100']))),
    field(piece: number, step: WorkStep) {
      const name = fieldOf(piece, step);
      return {
        text: values[name] ?? '',
        isFull: readPct(values[name]) >= 100,
        type: (text: string) => edit({ [name]: text.replace(/[^\d.,]/g, '') }),
        newer: newer[name],
        drop: () => drop([name]),
      };
    },
  };
}

export type EntryForm = ReturnType<typeof useEntry>;
