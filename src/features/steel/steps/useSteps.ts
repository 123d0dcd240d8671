import { useEffect, useRef, useState } from 'react';
import { confirm } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { dropBase } from '../base';
import type { ProjectScope, ScopeQuestion, StepsReply } from '../screenRecords';
import type { StepsEditorProps } from './StepsEditor';
import { weightOf } from './stepList';

type Edited = Pick<StepsReply, 'steps' | 'kg_weighted'>;

/** What the server keeps, what the user has made of it, and the requests that bring the two together. */
export function useSteps({ pid, T, onSaved, onDirty }: StepsEditorProps, loaded: StepsReply) {
  const [reply, setReply] = useState(loaded);
  /** Null while there is nothing to save. */
  const [edited, setEdited] = useState<Edited | null>(null);
  const [isBusy, setBusy] = useState(false);
  const [message, setMessage] = useState('');
  const [scopeError, setScopeError] = useState('');
  const isHere = useRef(true);
  useEffect(() => {
    isHere.current = true;
    return () => {
      isHere.current = false;
    };
  }, []);

  const { steps, kg_weighted } = edited ?? reply;

  /** Not while a request runs: its answer replaces the list, and with it whatever was typed meanwhile. */
  function edit(change: Partial<Edited>) {
    if (isBusy) return;
    setEdited({ steps, kg_weighted, ...change });
    onDirty?.(true);
  }

  function discard() {
    setEdited(null);
    onDirty?.(false);
  }

  async function post<T extends object>(action: string, body: object): Promise<T> {
    const answer = await api<T>(`/api/steps.php?a=${action}&pid=${pid}`, body);
    dropBase(pid);
    return answer;
  }

  function take(answer: StepsReply, news: string) {
    // Once closed, the host may have another editor open, with changes of its own.
    if (isHere.current) {
      setReply(answer);
      discard();
      setMessage(news);
    }
    onSaved?.(answer);
  }

  async function alone(work: () => Promise<void>) {
    if (isBusy) return;
    setBusy(true);
    try {
      await work();
    } finally {
      setBusy(false);
    }
  }

  const save = () =>
    alone(async () => {
      const sent = steps.map(step => ({ ...step, weight_pct: weightOf(step) }));
      take(await post('save', { steps: sent, kg_weighted: Boolean(kg_weighted) }), T('steps.saved'));
    });

  const setScope = (scope: ProjectScope) =>
    alone(async () => {
      setScopeError('');
      if (scope === reply.scope) return;
      if (edited && !(await confirm(`${T('steps.unsaved')} — ${T('steps.discard')}?`))) return;
      try {
        let answer = await post<StepsReply | ScopeQuestion>('scope', { scope });
        if ('needs_confirm' in answer && answer.needs_confirm) {
          if (!(await confirm(T('steps.confirm_tpl', { n: answer.used })))) return;
          answer = await post<StepsReply>('scope', { scope, force: 1 });
        }
        take(answer as StepsReply, T('common.saved'));
      } catch (error) {
        setScopeError(messageOf(error));
      }
    });

  return {
    reply,
    steps,
    kg_weighted,
    isDirty: edited !== null,
    isBusy,
    message,
    setMessage,
    scopeError,
    edit,
    discard,
    save,
    setScope,
  };
}
