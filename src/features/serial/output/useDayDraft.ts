import { useEffect } from 'react';
import { useLive } from '@/core/liveStore';
import { mergeAs } from '@/core/mergeAs';
import { api } from '@/core/server/client';
import { ownWork } from '@/core/session/ownWork';
import { useDraft } from '@/core/useDraft';
import { type SeriesHost, seriesPath } from '../base/host';
import { readBoot, type SeriesBoot } from '../base/records';

/** What was made on a day, and who worked on it: the views in which a day is booked. */
export type Step = 'work' | 'puantaj';

/** The figures of a day as they are typed. Null is taken away. */
export type Typed = Record<string, string | null | undefined>;

/** By series: the steps that hold something unsaved, such as "2030-02-20 work". */
export const unsavedSteps = ownWork<readonly string[]>([], 'series days');

type Figures = {
  step: Step;
  /** As the server has them. */
  read: (boot: SeriesBoot) => Typed;
  /** Null for what isn't there, NaN for a slip. */
  parse: (text: string | null | undefined, key: string) => number | null;
};

/**
 * The figures of one step of a day. What is typed stays with its day, whatever else is opened meanwhile, so nobody is asked
 * when he leaves; each step of the series names the others that hold something.
 */
export function useDayDraft({ sid, boot, query, send }: SeriesHost, { step, read, parse }: Figures) {
  const date = String(boot.date);
  const stored = read(boot);
  const { values, newer, edit, drop, saveOver } = useDraft(`series ${sid} ${date} ${step}`, stored, null);
  const isSame = (key: string) => String(parse(values[key], key)) === String(parse(stored[key], key));
  const changed = Object.keys(values).filter(key => !isSame(key));

  const place = `${date} ${step}`;
  const places = useLive(unsavedSteps(sid));
  const isUnsaved = changed.length > 0;
  const note = (isThere: boolean) => {
    const others = unsavedSteps(sid)
      .read()
      .filter(each => each !== place);
    unsavedSteps(sid).write(isThere ? [...others, place] : others);
  };
  useEffect(() => {
    if (places.includes(place) !== isUnsaved) note(isUnsaved);
  }, [places, place, isUnsaved]);

  async function look() {
    const now = await query.look();
    // After midnight the page shows the next day.
    return now.date === date ? now : readBoot(await api(`${seriesPath('boot', sid)}&v=${step}&d=${date}`));
  }

  /** `bodyOf` gets all figures as they are by now, and those that the user has changed. */
  async function save(operation: string, bodyOf: (all: Typed, own: Typed) => object) {
    const reply = await saveOver({
      look,
      read,
      merge: Object.fromEntries(changed.map(key => [key, mergeAs((text?: string | null) => parse(text, key))])),
      fields: changed,
      send: (all, own) => send(operation, { date, ...bodyOf(all, own) }),
    });
    // The user may have gone on by now.
    if (reply) note(false);
    return reply;
  }

  return { values, changed, newer, edit, drop, save };
}
