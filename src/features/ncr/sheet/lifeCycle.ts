import { checkSeen } from '@/core/decide';
import { confirm, say } from '@/core/dialogs';
import { keysOf } from '@/core/keys';
import { savedMeanwhile } from '@/core/savedMeanwhile';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { ncrConfirmation, ncrDraft, ncrMissing } from '../model/draft';
import type { NcrChanges } from '../model/saveNcr';
import { NCR_FLOW, type NcrStep } from '../model/tables';
import { mergeFigure } from '../model/typed';
import { needSaved } from '../parts/usePart';
import type { NcrRecord, NcrState } from '../records';
import { type FormProps, ncrForm, PHOTOS, sendWaiting } from './form';
import { hasParts, needsStages, openParts, placeOf, wordsOf } from './rules';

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
  async function send({ status, ...texts }: NcrChanges, now: NcrRecord) {
    const hasProof = 'verify_note' in texts || 'verify_insp_id' in texts;
    const isFirst = !!status && record.status === 'verified' && hasProof;
    if (isFirst && !(await actions.save(texts, now))) return undefined;
    return actions.save({ ...texts, ...(status && { status }) }, isFirst ? undefined : now);
  }

  /** Who says that the work is done has seen all of the record, and his photos belong to what he decides. */
  async function decideOn(next: NcrState, now: NcrRecord, changed: object) {
    if (next === record.status) return;
    const isEnd = next !== now.status && ['verified', 'closed', 'void'].includes(next);
    const known = ['log', 'late', 'late_note', 'users', ...Object.keys(changed)] as (keyof NcrRecord)[];
    if (isEnd) checkSeen(record, now, known, () => savedMeanwhile(wordsOf, record, now));
    await sendPhotos();
  }

  /** With all that was typed, and in another state if one is named. */
  async function store(step?: NcrStep) {
    const fields = keysOf(ncrDraft(record));
    const saved = await draft.saveOver({
      look: actions.look,
      read: ncrForm,
      fields,
      merge: { cost: mergeFigure },
      async send(_, changes, now) {
        await decideOn(step ?? values.status, now, changes);
        return send({ ...changes, ...(step && { status: step }) }, now);
      },
    });
    if (!saved) return;
    if (step) show({ step });
    await say(wt('ncr.saved', { c }));
  }

  async function sendPhotos() {
    for (const action of PHOTOS) await sendWaiting(draft, actions, action);
  }

  /** Names all that is missing, before anything is asked. */
  function check(status = values.status) {
    if (status !== record.status) needSaved(record);
    const missing = ncrMissing(record, { ...values, status }).map(key => wt(key));
    if (!missing.length) return;
    throw new Error(
      status === 'void' ? wt('ncr.d1_need_void') : t('Kapatmak için eksik: {l}', { l: missing.join(', ') }),
    );
  }

  /** How many parts the record lets go with this state though nobody has accepted them. */
  const releasedBy = (status: NcrState) =>
    placeOf(status) > placeOf(record.status) && /verified|closed/.test(status) ? openParts(record) : 0;

  function ask(question: string, status: NcrState) {
    const n = releasedBy(status);
    return confirm(question, n ? t('{n} parça henüz kabul edilmedi, yine de serbest kalır.', { n }) : undefined);
  }

  async function save() {
    check();
    const { status } = values;
    const question = ncrConfirmation(record, values) || (releasedBy(status) && 'ncr.go_fwd_q');
    if (!question || (await ask(wt(question, { c, s: wt(`ncr.fl.${status}`) }), status))) await store();
  }

  /** Where the record can't be closed yet, the first of what is missing is shown. */
  async function moveTo(status: NcrStep, question = '') {
    const [first] = ncrMissing(record, { ...values, status });
    if (first) show({ tab: 'sum', step: first === 'ncr.root_cause' ? 'closed' : 'in_fix' });
    // What the repairer has written is most likely the measure.
    if (first === 'ncr.f_corr' && values.fix_note.trim()) draft.edit({ corrective: values.fix_note.trim() });
    check(status);
    if (!question || (await ask(question, status))) await store(status);
  }

  async function next() {
    const status = NCR_FLOW[placeOf(record.status) + 1];
    if (status === 'in_fix' && needsStages(record)) return show({ tab: 'sum', step: 'open', panel: 'stages_next' });
    if (status === 'verified' && hasParts(record)) return onControl();
    if (status) await moveTo(status, status === 'closed' ? wt('ncr.close_q', { c }) : '');
  }

  function goTo(step: NcrStep) {
    const question = placeOf(step) < placeOf(record.status) ? 'ncr.go_back_q' : 'ncr.go_fwd_q';
    return moveTo(step, wt(question, { c, s: wt(`ncr.fl.${step}`) }));
  }

  /** A colleague may have written there too: an untouched note is sent as it is by now, another is compared first. */
  async function saveFix(isDone: boolean) {
    if (isDone && !values.fix_note.trim()) throw new Error(wt('ncr.fix_need'));
    if (isDone) {
      needSaved(record);
      await sendPhotos();
    }
    await draft.saveOver({
      look: actions.look,
      read: ncrForm,
      fields: ['fix_note'],
      send: async ({ fix_note: note }) => actions.change('fix', { note, done: isDone ? 1 : 0 }),
    });
    await say(wt(isDone ? 'ncr.fix_sent' : 'ncr.fix_saved', { c }));
  }

  return { save, moveTo, next, goTo, saveFix };
}

export type LifeCycle = ReturnType<typeof lifeCycle>;
