import { confirm, say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { type NcrDraft, ncrConfirmation, ncrDraft, ncrValidation } from '../model/draft';
import type { NcrChanges } from '../model/saveNcr';
import { NCR_FLOW, type NcrStep } from '../model/tables';
import type { FormProps } from './form';
import { hasParts, needsStages, placeOf } from './rules';

export type Tab = 'sum' | 'parts' | 'photos' | 'hist' | 'cost';

/** What of a record is on screen. */
export type View = {
  tab: Tab;
  /** Empty for the one where the record stands. */
  step: NcrStep | '';
  /** What is open within the sheet; after "stages_next" the repair begins. */
  panel: '' | 'share' | 'stages' | 'stages_next';
};

type Given = FormProps & {
  show(change: Partial<View>): void;
  /** Goes to the page where the parts are checked. */
  onControl(): unknown;
};

/** All that brings a record on, or back. */
export function lifeCycle({ record, draft, actions, show, onControl }: Given) {
  const { values } = draft;
  const { code: c } = record;

  /** The proof belongs to one state alone: it is stored before the record leaves that. */
  async function send({ status, ...texts }: NcrChanges) {
    const hasProof = 'verify_note' in texts || 'verify_insp_id' in texts;
    if (status && record.status === 'verified' && hasProof && !(await actions.save(texts))) return undefined;
    return actions.save({ ...texts, ...(status && { status }) });
  }

  /** With all that was typed, and in another state if one is named. */
  async function store(step?: NcrStep) {
    const fields = Object.keys(ncrDraft(record)) as (keyof NcrDraft)[];
    const saved = await draft.save(changes => send({ ...changes, ...(step && { status: step }) }), fields);
    if (!saved) return;
    if (step) show({ step });
    await say(wt('ncr.saved', { c }));
  }

  async function save() {
    const refusal = ncrValidation(record, values);
    if (refusal) throw new Error(wt(refusal));
    const question = ncrConfirmation(record, values);
    if (!question || (await confirm(wt(question, { c })))) await store();
  }

  /** Where the record can't be closed yet, the missing text is shown. */
  async function moveTo(status: NcrStep) {
    const refusal = ncrValidation(record, { ...values, status });
    if (refusal) {
      show({ tab: 'sum', step: values.root_cause ? 'in_fix' : 'closed' });
      throw new Error(wt(refusal));
    }
    await store(status);
  }

  async function next() {
    const status = NCR_FLOW[placeOf(record.status) + 1];
    if (status === 'in_fix' && needsStages(record)) return show({ tab: 'sum', step: 'open', panel: 'stages_next' });
    if (status === 'verified' && hasParts(record)) return onControl();
    if (status && (status !== 'closed' || (await confirm(wt('ncr.close_q', { c }))))) await moveTo(status);
  }

  async function goTo(step: NcrStep) {
    const question = placeOf(step) < placeOf(record.status) ? 'ncr.go_back_q' : 'ncr.go_fwd_q';
    if (await confirm(wt(question, { c, s: wt(`ncr.fl.${step}`) }))) await moveTo(step);
  }

  /** A colleague may have written there too: an untouched note is sent as it is by now, another is compared first. */
  async function saveFix(isDone: boolean) {
    if (isDone && !values.fix_note.trim()) throw new Error(wt('ncr.fix_need'));
    await draft.save(
      async changes => {
        const latest = await actions.latest(({ fix_note }) => ({ fix_note: fix_note ?? '' }), changes);
        const { fix_note: note } = { ...latest, ...changes };
        return actions.change('fix', { note, done: isDone ? 1 : 0 });
      },
      ['fix_note'],
    );
    await say(wt(isDone ? 'ncr.fix_sent' : 'ncr.fix_saved', { c }));
  }

  return { save, moveTo, next, goTo, saveFix };
}

export type LifeCycle = ReturnType<typeof lifeCycle>;
