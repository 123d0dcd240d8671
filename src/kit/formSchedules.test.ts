import { testSchedules } from '@/core/testing/schedules';
import { play, STEPS } from './testing/playForms';

/** Everything that must not happen, with the words it happened to. */
async function faultsOf(seed: number, leftOut: readonly number[]) {
  const { log, notes, stored, created, typed, overwrittenUnseen, waitsForNothing } = await play(seed, leftOut);
  const isDeleted = (mark: string) => stored.has(`${mark}: ${mark}`) && !notes.some(note => note.mark === mark);
  const due = Object.entries(typed).flatMap(([mark, form]) =>
    isDeleted(mark) ? [] : Object.values(form).map(word => `${mark}: ${word}`),
  );
  const faults = {
    // Also what waits unseen: its user sends only what the app leads him to.
    lost: due.filter(word => !stored.has(word)),
    storedTwice: created.filter((mark, at) => created.indexOf(mark) < at),
    overwrittenUnseen,
    // It has arrived, or its note is deleted.
    waitsForNothing,
  };
  return { ...faults, log: Object.values(faults).some(words => words.length) ? log : [] };
}

testSchedules(
  'whatever happens, typed words are neither lost nor stored twice, a colleague’s aren’t overwritten unseen, and nothing waits that has arrived or is deleted',
  async seed => {
    let leftOut: number[] = [];
    let faults = await faultsOf(seed, leftOut);
    // Without the steps that the fault doesn't need.
    for (let step = 0; step < STEPS && faults.log.length; step++) {
      const still = await faultsOf(seed, [...leftOut, step]);
      if (still.log.length) [leftOut, faults] = [[...leftOut, step], still];
    }
    return faults;
  },
);
