import { stamp } from '@/core/dates';
import type { OfflineItem, WriteRequest } from '@/core/offline/records';
import { dotted, t } from '@/core/texts';
import { type Answers, checkAnswered, counts, resultItems, type WorkItem, withAnswers } from '../../model/items';
import { checkValues } from '../../model/measured';
import type { FailureType, Inspection, InspectionResultBody } from '../../records';

/** The result of an inspection as it is being entered. */
export type ResultForm = {
  answers: Answers;
  result: 'passed' | 'failed' | '';
  /** The user's own choice stays. What the button for all the rest has chosen follows the answers. */
  chosenBy: 'user' | 'button' | '';
  failure_type: FailureType | '';
  responsible: string;
  note: string;
  /** Empty: now. */
  when: string;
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
  const by = isRest && !hasFault ? 'button' : chosenBy;
  return { answers: all, chosenBy: by, result: hasFault ? 'failed' : by === 'button' ? 'passed' : result };
}

const RESULT = '/api/inspections.php?a=result&mine=1&lite=1';

/** Names an inspection's result for the queue: a later one takes the place of one that still waits. */
export const resultKey = (id: number | string) => `inspect:${id}`;

/** The way back from a result that waits to what was entered. */
export function formOf({ ops }: Pick<OfflineItem, 'ops'>): ResultForm {
  const body = ops[0]?.body as InspectionResultBody;
  const { result = '', failure_type = '', responsible = '', note, performed_at: when } = body;
  const answers = body.checklist.map(({ text, photos, ...answer }) => answer);
  return { answers: { ...answers }, result, chosenBy: result && 'user', failure_type, responsible, note, when };
}

/** Fails with what is missing. */
export function writeOf(inspection: Inspection, items: readonly WorkItem[], form: ResultForm): WriteRequest {
  const { id, seq, is_area, type_label, target_label, project_id } = inspection;
  const { result, failure_type, responsible, note } = form;
  const { nok } = counts(items);
  const common = { id, note, performed_at: stamp(form.when), mine: 1 as const };
  const request = (body: InspectionResultBody, ...label: (string | null | undefined)[]) => ({
    kind: 'inspect',
    key: resultKey(id),
    label: dotted(`D-${seq}`, ...label),
    ops: [{ path: RESULT, body }],
  });

  if (is_area) {
    checkAnswered(items);
    const checklist = resultItems(items, !!project_id);
    return request({ ...common, checklist }, type_label, nok ? t('{n} uygun değil', { n: nok }) : t('uygun'));
  }
  if (!result) throw new Error(t('Geçti ya da Kaldı seçin.'));
  if (result === 'failed' && !failure_type) throw new Error(t('Hata türünü seçin.'));
  checkValues(items);
  const checklist = items.map(({ local, ...item }) => item);
  const body = { ...common, result, checklist, failure_type, responsible };
  return request(body, result === 'failed' ? t('Kaldı') : t('Geçti'), target_label);
}
