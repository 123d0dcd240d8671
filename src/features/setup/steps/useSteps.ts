import { useCallback, useEffect, useRef, useState } from 'react';
import { confirm } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import type { wt } from '@/core/server/webDict';
import { ownWork } from '@/core/session/ownWork';
import { session } from '@/core/session/session';
import { dropBase } from '@/steel/base';
import {
  type EditedStep,
  type ProjectScope,
  readSteps,
  type ScopeQuestion,
  type StepsReply,
} from '@/steel/stepRecords';
import { weightOf } from './stepList';

export type StepsEditorProps = {
  pid: number;
  /** The server's texts: `wt`, once the prefixes "steps." and "common." are loaded. */
  T: typeof wt;
  /** After every change that the server took. */
  onSaved?: (reply: StepsReply) => void;
  /** Whether there are changes to lose. */
  onDirty?: (isDirty: boolean) => void;
};

/** What the user works on; `message` is the last news. */
type Edited = { steps: EditedStep[]; kg_weighted: boolean; message: string };

export type Edit = (change: (now: Edited) => Partial<Edited>) => void;

/** What was typed when the session ended. */
const interrupted = ownWork<Omit<Edited, 'message'> | null>(null);

const opened = (reply: StepsReply) => ({
  reply,
  steps: reply.steps,
  kg_weighted: Boolean(reply.kg_weighted),
  isDirty: false,
});

/** What the server keeps, what the user has made of it, and the requests that bring the two together. */
export function useSteps({ pid, T, onSaved, onDirty }: StepsEditorProps, loaded: StepsReply) {
  const kept = interrupted(pid);
  const [state, setState] = useState(() => {
    const typed = kept.read();
    return { ...opened(loaded), ...typed, isDirty: !!typed, message: '', scopeError: '', isBusy: false };
  });
  const { reply, steps, kg_weighted, isDirty, isBusy } = state;
  const update = (part: Partial<typeof state>) => setState(now => ({ ...now, ...part }));

  // The same function for good: a key press draws one row anew, not all of them. Nothing changes while a request runs,
  // because its answer replaces the list.
  const edit: Edit = useCallback(
    change => setState(now => (now.isBusy ? now : { ...now, ...change(now), isDirty: true })),
    [],
  );
  useEffect(() => {
    if (isDirty) onDirty?.(true);
  }, [steps, kg_weighted]);

  const isHere = useRef(true);
  const latest = useRef(state);
  latest.current = state;
  useEffect(() => {
    isHere.current = true;
    kept.write(null);
    return () => {
      isHere.current = false;
      const { isDirty, steps, kg_weighted } = latest.current;
      // When its host closes it, the changes are given up.
      if (isDirty && !session.read().me) kept.write({ steps, kg_weighted });
    };
  }, []);

  function open(answer: StepsReply, message = state.message) {
    update({ ...opened(answer), message });
    onDirty?.(false);
  }

  function take(answer: StepsReply, message: string) {
    // Once this editor is closed, the host may have another one open, with changes of its own.
    if (isHere.current) open(answer, message);
    onSaved?.(answer);
  }

  async function post<T extends object>(action: string, body: object): Promise<T> {
    const answer = await api<T>(`/api/steps.php?a=${action}&pid=${pid}`, body);
    dropBase(pid);
    return answer;
  }

  async function alone(work: () => Promise<void>) {
    if (isBusy) return;
    update({ isBusy: true });
    try {
      await work();
    } finally {
      update({ isBusy: false });
    }
  }

  return {
    ...state,
    edit,
    discard: () => open(reply),
    save: () =>
      alone(async () => {
        const sent = steps.map(step => ({ ...step, weight_pct: weightOf(step) }));
        take(readSteps(await post('save', { steps: sent, kg_weighted })), T('steps.saved'));
      }),
    setScope: (scope: ProjectScope) =>
      alone(async () => {
        update({ scopeError: '' });
        if (scope === reply.scope) return;
        if (isDirty && !(await confirm(`${T('steps.unsaved')} — ${T('steps.discard')}?`))) return;
        try {
          let answer = await post<StepsReply | ScopeQuestion>('scope', { scope });
          if ('needs_confirm' in answer) {
            if (!(await confirm(T('steps.confirm_tpl', { n: answer.used })))) return;
            answer = await post<StepsReply>('scope', { scope, force: 1 });
          }
          take(readSteps(answer), T('common.saved'));
        } catch (error) {
          update({ scopeError: messageOf(error) });
        }
      }),
  };
}
