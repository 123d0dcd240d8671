import { addDays } from '@/core/dates';
import type { PickedFile } from '@/core/server/client';
import { lang, t } from '@/core/texts';
import type {
  Inspection,
  InspectionItem,
  InspectionResultItem,
  InspectionType,
  InspectionUploadReply,
} from '../records';

/** An item that is being answered, with the photos that the server doesn't have yet. */
export type WorkItem = InspectionItem & { local?: readonly PickedFile[] };

/** What the inspector has entered, by the item's place in the list. */
export type Answers = Record<number, Partial<WorkItem>>;

export type Answer = 'ok' | 'nok' | 'na';

/** What an answer depends on. */
export type AnswerSetting = {
  type: InspectionType;
  hasProject: boolean;
  /** The day from which due dates count. */
  base: string;
};

/** As the server words it in the user's language. */
export function itemText({ text, text_de, text_en }: Pick<InspectionItem, 'text' | 'text_de' | 'text_en'>): string {
  return { tr: '', de: text_de, en: text_en }[lang()] || text;
}

export function answerOf({ ok, na }: Pick<InspectionItem, 'ok' | 'na'>): Answer | null {
  if (na) return 'na';
  return ok === true ? 'ok' : ok === false ? 'nok' : null;
}

export function counts(items: readonly Pick<InspectionItem, 'ok' | 'na'>[]): Record<Answer | 'open', number> {
  const sums = { ok: 0, nok: 0, na: 0, open: 0 };
  for (const item of items) sums[answerOf(item) ?? 'open']++;
  return sums;
}

/** Fails unless something is answered. */
export function checkAnswered(items: readonly InspectionItem[]) {
  if (items.some(answerOf)) return;
  throw new Error(
    t('En az bir maddeyi işaretleyin (uygun / uygun değil / yok). Boş kalanlar değerlendirilmedi sayılır.'),
  );
}

export const withAnswers = (items: readonly WorkItem[], answers: Answers): WorkItem[] =>
  items.map((item, i) => (answers[i] ? { ...item, ...answers[i] } : item));

/** For the button that marks all the rest as conforming; where values are entered, what is measured needs its own. */
export const restOk = (items: readonly WorkItem[], hasValues?: boolean): Answers =>
  Object.fromEntries(
    items.flatMap((item, i) => (answerOf(item) || (hasValues && item.meas) ? [] : [[i, { ok: true, na: false }]])),
  );

/** What a finding leads to unless the inspector says otherwise. */
export function defaultTo(type: InspectionType, hasProject: boolean): 'hse' | 'ncr' | '' {
  if (type === 'hse') return 'hse';
  return type === 'quality' && hasProject ? 'ncr' : '';
}

/** What a finding leads to. Outside projects there are no non-conformances. */
export const shownTo = ({ to }: Pick<InspectionItem, 'to'>, hasProject: boolean) =>
  to === 'ncr' && !hasProject ? '' : (to ?? '');

/** What an answer changes. What was entered to a finding stays with the item and comes back with it. */
export function answerChange(
  item: InspectionItem,
  answer: Answer | null,
  { type, hasProject, base }: AnswerSetting,
): Partial<InspectionItem> {
  if (answer !== 'nok') return { ok: answer === 'ok' || null, na: answer === 'na' };
  const to = item.to ?? defaultTo(type, hasProject);
  return { ok: false, na: false, to, due_on: item.due_on || addDays(base, 7) };
}

/** The checklist of an audit's result: what was found is told only of findings. */
export const resultItems = (items: readonly WorkItem[], hasProject: boolean): InspectionResultItem[] =>
  items.map(item => {
    const { text, ok, note, hse, owner_user_id, due_on } = item;
    const answer = answerOf(item);
    const to = shownTo(item, hasProject);
    return {
      text,
      ok: answer === 'na' ? null : (ok ?? null),
      na: answer === 'na',
      ...(answer === 'nok' && { note: note ?? '', to, ...(hse && { hse }) }),
      ...(answer === 'nok' && to && { ...(owner_user_id && { owner_user_id }), ...(due_on && { due_on }) }),
    };
  });

/** Takes uploaded photos into their inspection, and into the item that they belong to. */
export function withPhotos(
  inspection: Inspection,
  { photos, added }: InspectionUploadReply,
  place?: number,
): Inspection {
  const checklist = inspection.checklist.map((item, i) =>
    i === place ? { ...item, photos: [...new Set([...item.photos, ...added])] } : item,
  );
  return { ...inspection, photos, checklist };
}
