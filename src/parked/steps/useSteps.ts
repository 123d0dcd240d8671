import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { asSeen } from '@/core/asSeen';
import type { DataQuery } from '@/core/data/useData';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { mergeAs } from '@/core/mergeAs';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import type { wt } from '@/core/server/webDict';
import { session } from '@/core/session/session';
import { useDraft } from '@/core/useDraft';
import { dropBase } from '@/steel/base';
import type { WorkStep } from '@/steel/records';
import { type ProjectScope, readSteps, type ScopeQuestion, type StepsReply } from '@/steel/stepRecords';
import { countedIn, readingOf, type Uses, weightOf } from './stepList';

export type StepsEditorProps = {
  pid: number;
  /** The server's texts: `wt`, once the prefixes "steps.", "common." and "kur.st." are loaded. */
  T: typeof wt;
  /** After every change that the server took. */
  onSaved?: (reply: StepsReply) => void;
  /** Whether there are changes to lose. */
  onDirty?: (isDirty: boolean) => void;
};

type Edited = { steps: WorkStep[]; kg_weighted: boolean };

export type Edit = (change: (now: Edited) => Partial<Edited>) => void;

const storedIn = ({ steps, kg_weighted }: StepsReply): Edited => ({
  steps: steps.map(({ used: _, ...step }) => step),
  kg_weighted: Boolean(kg_weighted),
});

export const leaveText = (T: typeof wt) => `${T('steps.unsaved')} — ${T('steps.discard')}?`;

/** The work steps of a project as the server keeps them, and what the user makes of them. They are saved as one thing. */
export function useSteps(
  { pid, T, onSaved, onDirty }: StepsEditorProps,
  query: DataQuery<StepsReply>,
  reply: StepsReply,
) {
  const stored = useMemo(() => storedIn(reply), [reply]);
  const uses = useMemo(
    (): Uses => Object.fromEntries(reply.steps.map(({ step_key, used }) => [step_key, toNumber(used)])),
    [reply],
  );
  const draft = useDraft<Edited>(`work steps ${pid}`, stored, { question: { title: leaveText(T) } });
  const { values, isDirty, drop } = draft;
  const [message, setMessage] = useState('');
  const [scopeError, setScopeError] = useState('');
  const isBusy = query.busy;

  // The same function for good: a key press draws one row anew, not all of them. Nothing changes while a request runs, as
  // its answer brings the keys of new steps.
  const latest = useRef({ values, isBusy, write: draft.edit });
  latest.current = { values, isBusy, write: draft.edit };
  const edit: Edit = useCallback(change => {
    const now = latest.current;
    if (now.isBusy) return;
    const changed = change(now.values);
    now.values = { ...now.values, ...changed };
    now.write(changed);
  }, []);

  useEffect(() => {
    onDirty?.(isDirty);
  }, [isDirty, values.steps]);

  const forget = useRef(drop);
  forget.current = drop;
  // When its host closes it, the changes are given up; not so when the session has ended.
  useEffect(
    () => () => {
      if (session.read().me) forget.current();
    },
    [],
  );

  const post = <T extends object>(action: string, body: object) =>
    api<T>(`/api/steps.php?a=${action}&pid=${pid}`, body).finally(() => dropBase(pid));

  /** A running project gets other figures by it. */
  async function mayRecount() {
    const project = session.read().me?.projects.find(({ id }) => id === pid);
    return project?.phase === 'hazirlik' || confirm(T('common.save'), T('kur.st.running_q'), T('common.save'));
  }

  async function save() {
    const isRecounted =
      values.kg_weighted !== stored.kg_weighted || countedIn(values.steps) !== countedIn(stored.steps);
    if (isRecounted && !(await mayRecount())) return;
    // As the server will give it back: a lost answer is known by it.
    edit(({ steps }) => ({ steps: steps.map(step => ({ ...step, weight_pct: weightOf(step) })) }));
    const answer = await draft.saveOver({
      look: query.look,
      read: storedIn,
      merge: { steps: mergeAs<WorkStep[]>(readingOf) },
      send({ steps, kg_weighted }) {
        const sent = steps.map(step => ({ ...step, used: uses[step.step_key] ?? 0 }));
        return query.change(() => post<StepsReply>('save', { steps: sent, kg_weighted }).then(readSteps), 'reply');
      },
    });
    if (!answer) return;
    setMessage(T('steps.saved'));
    onSaved?.(answer);
  }

  const sendScope = (scope: ProjectScope, force?: 1) =>
    asSeen({
      shown: reply,
      look: query.look,
      read: now => ({ scope: now.scope }),
      wanted: { scope },
      send: () =>
        query.change(
          () => post<StepsReply | ScopeQuestion>('scope', { scope, force }),
          (data, answer) => ('needs_confirm' in answer ? data : readSteps(answer)),
        ),
    });

  async function setScope(scope: ProjectScope) {
    setScopeError('');
    if (scope === reply.scope) return;
    if (isDirty && !(await confirm(leaveText(T)))) return;
    if (!(await mayRecount())) return;
    try {
      let answer = await sendScope(scope);
      if (answer && 'needs_confirm' in answer) {
        if (!(await confirm(T('steps.confirm_tpl', { n: answer.used })))) return;
        answer = await sendScope(scope, 1);
      }
      drop();
      setMessage(T('common.saved'));
      onSaved?.(answer && 'steps' in answer ? readSteps(answer) : await query.look());
    } catch (error) {
      setScopeError(messageOf(error));
    }
  }

  return {
    ...values,
    uses,
    newer: draft.newer,
    isDirty,
    isBusy,
    message,
    scopeError,
    edit,
    discard: () => drop(),
    onUsed: useCallback((n: number) => setMessage(T('steps.del_used', { n })), []),
    save,
    setScope,
  };
}
