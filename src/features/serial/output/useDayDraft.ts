import { Keyboard } from 'react-native';
import { decimalParse, numCheck } from '@/core/numbers';
import { api } from '@/core/server/client';
import { useDraft } from '@/core/useDraft';
import { useWaitingForms } from '@/core/useFormKey';
import { type SeriesHost, seriesPath } from '../base/host';
import { readBoot, type SeriesBoot } from '../base/records';

/** What was made on a day, and who worked on it: the views in which a day is booked. */
export type Step = 'work' | 'puantaj';

/** The figures of a day as `decimalParse` reads them, or a slip as it was typed. Null is taken away. */
type Typed = Record<string, string | null | undefined>;

/** An empty field is 0. */
export const figureOf = (text: string | null | undefined) => decimalParse(text) ?? 0;

const formsOf = (sid: number) => `series ${sid} `;

/** The steps of a series that hold something unsaved, such as "2030-02-20 work": its forms without a day aren't meant. */
export const useUnsavedSteps = (sid: number) => useWaitingForms(formsOf(sid)).filter(name => /^\d/.test(name));

type Figures = {
  step: Step;
  /** As the server has them. */
  read: (boot: SeriesBoot) => Typed;
  nameOf: (key: string) => string;
};

/**
 * The figures of one step of a day. What is typed stays with its day, whatever else is opened meanwhile, so nobody is asked
 * when he leaves; each step of the series names the others that hold something.
 */
export function useDayDraft({ sid, data: boot, look: lookAtPage, send }: SeriesHost, { step, read, nameOf }: Figures) {
  const date = String(boot.date);
  const stored = read(boot);
  const { values, changed, newer, edit, drop, saveOver } = useDraft(`${formsOf(sid)}${date} ${step}`, stored, {
    question: null,
    // The shell tells pages apart by their project: a series has none.
    waitsAt: { href: `/seri_uretim.php?pid=0&id=${sid}&v=${step}&d=${date}` },
  });

  async function look() {
    const now = await lookAtPage();
    // After midnight the page shows the next day.
    return now.date === date ? now : readBoot(await api(`${seriesPath('boot', sid)}&v=${step}&d=${date}`));
  }

  /** `bodyOf` gets all figures as they are by now, and those that the user has changed. */
  async function save(operation: string, bodyOf: (all: Typed, own: Typed) => object) {
    Keyboard.dismiss();
    return saveOver({
      look,
      read,
      send(all, own) {
        // Not before the look, for he may type on meanwhile.
        numCheck(
          Object.entries(own).map(([key, text]) => [nameOf(key), text]),
          decimalParse,
        );
        return send(operation, { date, ...bodyOf(all, own) });
      },
    });
  }

  return { values, changed, newer, edit, drop, save };
}
