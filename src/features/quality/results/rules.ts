import { addDays } from '@/core/dates';
import type { OfflineItem } from '@/core/offline/records';
import { t } from '@/core/texts';
import { timeCheck } from '@/shared/forms/calendar/when';
import { formOf, NO_RESULT, type ResultForm } from '../field/inspect/resultForm';
import { type Answers, answerOf, shownTo, type WorkItem } from '../model/items';
import { isWithin, numIn, typedOf } from '../model/measured';
import { whenStamp } from '../model/when';
import type { Inspection, InspectionItem, InspectionList, InspectionResultItem, MeasuringConditions } from '../records';

/** A day and a time; empty while nobody has chosen them. */
export type When = Parameters<typeof whenStamp>[0];

/** The result as the sheets ask for it. */
type SheetForm = Omit<ResultForm, 'when'> & { when: When; meas: MeasuringConditions };

/** What a waiting result says, else nothing. Instruments and weather are mostly those of the last inspection. */
export function firstForm(
  { meas_draft }: Pick<InspectionList, 'meas_draft'>,
  { meas }: Pick<Inspection, 'meas'>,
  waiting?: OfflineItem,
): SheetForm {
  const stored = waiting ? formOf(waiting) : NO_RESULT;
  const [d = '', t = ''] = stored.when.split(' ');
  // The dew point is that of the day.
  return { ...stored, when: { d, t }, meas: typedOf(stored.meas ?? { ...meas_draft, dew: '', ...meas }) };
}

export const isOutside = (item: InspectionItem) => isWithin(item, numIn(item.value)) === false;

/** What a typed value changes. Only limits answer an item; without them that is up to the inspector. */
export function valueTyped(item: InspectionItem, typed: string): Partial<InspectionItem> {
  const ok = isWithin(item, numIn(typed));
  return { value: typed.replace(',', '.') || null, ...(ok !== null && { ok }) };
}

/** For the button that finds all of a part in order. What was measured speaks for itself. */
export const allOk = (items: readonly InspectionItem[]): Answers =>
  Object.fromEntries(items.flatMap((item, i) => (item.na || isOutside(item) ? [] : [[i, { ok: true }]])));

/** For the button that finds the rest of a place in order. */
export const openOk = (items: readonly InspectionItem[]): Answers =>
  Object.fromEntries(items.flatMap((item, i) => (answerOf(item) ? [] : [[i, { ok: true }]])));

export const partItems = (items: readonly WorkItem[]): InspectionResultItem[] =>
  items.map(({ photos, local, ...item }) => (item.meas ? { ...item, value: numIn(item.value) } : item));

export const areaItems = (items: readonly WorkItem[], hasProject: boolean, today: string): InspectionResultItem[] =>
  items.map(({ photos, local, ...item }) =>
    answerOf(item) === 'nok'
      ? { ...item, to: shownTo(item, hasProject), due_on: item.due_on || addDays(today, 7) }
      : item,
  );

/** When it was inspected, as it is sent: unless somebody says otherwise, when the form was begun. */
export function performedAt(when: When, today: string, begun = ''): string {
  timeCheck([[t('Saat'), when.t]]);
  return when.d || when.t ? whenStamp({ ...when, d: when.d || begun.slice(0, 10) }, today) : begun;
}
