import { decimalText } from '@/core/numbers';
import type { OfflineItem, WriteRequest } from '@/core/offline/records';
import { dotted, t } from '@/core/texts';
import { type Moment, momentOf } from '@/shared/forms/calendar/when';
import {
  type Answers,
  answerOf,
  checkAnswered,
  counts,
  itemText,
  resultItems,
  type WorkItem,
  withAnswers,
} from '../../model/items';
import { checkValues } from '../../model/measured';
import type {
  FailureType,
  Inspection,
  InspectionResultBody,
  InspectionResultReply,
  MeasuringConditions,
} from '../../records';
import { resultKey } from '../useUnsent';

/** The result of an inspection as it is being entered. */
export type ResultForm = Moment & {
  answers: Answers;
  result: 'passed' | 'failed' | '';
  /** The user's own choice stays. What the button for all the rest has chosen follows the answers. */
  chosenBy: 'user' | 'button' | '';
  failure_type: FailureType | '';
  responsible: string;
  note: string;
  /** As the sheets of the list ask for them. */
  meas?: MeasuringConditions;
};

export const NO_RESULT: ResultForm = {
  answers: {},
  result: '',
  chosenBy: '',
  failure_type: '',
  responsible: '',
  note: '',
  when: '',
};

type Answered = Pick<ResultForm, 'answers' | 'result' | 'chosenBy'>;

/** What answers change, and what the result becomes by them. */
export function answered(
  { answers, result, chosenBy }: Answered,
  checklist: readonly WorkItem[],
  changes: Answers,
  isRest = false,
): Partial<Answered> {
  const all = { ...answers };
  for (const [item, change] of Object.entries(changes)) all[Number(item)] = { ...all[Number(item)], ...change };
  const hasFault = withAnswers(checklist, all).some(({ ok }) => ok === false);
  if (chosenBy === 'user') return { answers: all };
  if (hasFault) return { answers: all, chosenBy, result: 'failed' };
  if (isRest || chosenBy === 'button') return { answers: all, chosenBy: 'button', result: 'passed' };
  // "200" typed key by key passes through "2". An answer that is only taken out puts nothing right.
  const isPutRight = Object.values(changes).some(({ ok }) => ok);
  return { answers: all, chosenBy, result: isPutRight ? '' : result };
}

const RESULT = '/api/inspections.php?a=result&mine=1&lite=1';

const bodyOf = ({ ops }: Pick<WriteRequest, 'ops'>) => ops[0]?.body as InspectionResultBody;

const answersOf = ({ checklist }: InspectionResultBody): Answers => ({
  ...checklist.map(({ text, ...answer }) => answer),
});

/** The way back from a result that waits to what was entered. */
export function formOf(waiting: OfflineItem): ResultForm {
  const body = bodyOf(waiting);
  const { result = '', failure_type = '', responsible = '', note, performed_at: when, meas } = body;
  const chosenBy = result && 'user';
  return { answers: answersOf(body), result, chosenBy, failure_type, responsible, note, when, meas };
}

/** An inspection with the result that the server has taken, until it is loaded again. */
export function closedBy(sent: Pick<WriteRequest, 'ops'>, reply: InspectionResultReply, inspection: Inspection) {
  const body = bodyOf(sent);
  const checklist = withAnswers(inspection.checklist, answersOf(body));
  return { ...inspection, checklist, result_note: body.note, status: reply.status || body.result || 'failed' };
}

const findings = (items: readonly WorkItem[], note?: string | null) => [
  ...items.map(item => (answerOf(item) === 'nok' ? dotted(itemText(item), decimalText(item.value), item.note) : '')),
  note?.trim() ?? '',
];

/** What was entered but isn't in the record: another result was there first. */
export function unstored({ checklist, result_note }: Inspection, { answers, note }: ResultForm): string[] {
  const stored = ['', ...findings(checklist, result_note)];
  return findings(withAnswers(checklist, answers), note).filter(line => !stored.includes(line));
}

/** A result for the queue, named by what came of it. */
export function requestOf(inspection: Inspection, path: string, body: InspectionResultBody): WriteRequest {
  const { id, seq, is_area, type_label, target_label } = inspection;
  const { nok } = counts(body.checklist);
  const outcome = is_area
    ? [type_label, nok ? t('{n} uygun değil', { n: nok }) : t('uygun')]
    : [body.result === 'failed' ? t('Kaldı') : t('Geçti'), target_label];
  return { kind: 'inspect', key: resultKey(id), label: dotted(`D-${seq}`, ...outcome), ops: [{ path, body }] };
}

/** Fails with what is missing. */
export function writeOf(inspection: Inspection, items: readonly WorkItem[], form: ResultForm): WriteRequest {
  const { id, is_area, project_id } = inspection;
  const { result, failure_type, responsible, note, meas } = form;
  const common = { id, note, performed_at: momentOf(form), mine: 1 as const };
  if (is_area) {
    checkAnswered(items);
    return requestOf(inspection, RESULT, { ...common, checklist: resultItems(items, !!project_id) });
  }
  if (!result) throw new Error(t('Geçti ya da Kaldı seçin.'));
  if (result === 'failed' && !failure_type) throw new Error(t('Hata türünü seçin.'));
  checkValues(items);
  const checklist = items.map(({ photos, local, ...item }) => item);
  return requestOf(inspection, RESULT, { ...common, result, checklist, failure_type, responsible, meas });
}
