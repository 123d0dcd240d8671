import { useCallback, useMemo, useRef } from 'react';
import { asSeen } from '@/core/asSeen';
import { useData } from '@/core/data/useData';
import { confirm } from '@/core/dialogs';
import { decimalParse, numCheck } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { percentText } from '@/core/written';
import { nameIn } from '../base/names';
import { loadSetup, saveSetup } from '../base/requests';
import {
  overruled,
  scopeDifferences,
  scopeIdle,
  scopeKeepUsed,
  scopeModel,
  scopeNormalize,
  scopeNumber,
  scopePayload,
  scopeStatus,
  usesOf,
} from './model';
import { readScope, type ScopeArea, type ScopeModel, type ScopeRecord, type ScopeUses } from './records';

export type EditScope = (change: (model: ScopeModel) => ScopeModel) => void;

const EMPTY = readScope({}) as ScopeRecord;

/** A project's scope as it is stored, and what the user makes of it. It is saved as one thing. */
export function useScope(pid: number) {
  const query = useData(() => loadSetup<ScopeRecord>(pid, 'steps').then(readScope), [pid], {
    focus: true,
    offline: `scope|${pid}`,
  });
  const record = query.data ?? EMPTY;
  const stored = useMemo(() => scopeModel(record), [record]);
  const uses = useMemo(() => usesOf(record), [record]);
  const draft = useDraft<{ scope: ScopeModel }>(
    `scope ${pid}`,
    { scope: stored },
    { question: { title: wt('kur.leave') } },
  );
  const model = draft.values.scope;

  // The same function for good: typing draws one step.
  const latest = useRef({ model, uses, write: draft.edit });
  latest.current = { model, uses, write: draft.edit };
  const edit: EditScope = useCallback(change => {
    const now = latest.current;
    now.model = scopeNormalize(change(now.model), now.uses);
    now.write({ scope: now.model });
  }, []);

  const store = (scope: ScopeModel) =>
    query.change(() => saveSetup<ScopeRecord>(pid, 'steps_save', scope).then(readScope), 'reply');

  function check(scope: ScopeModel) {
    const typed = [
      ...scope.areas.map(area => [nameIn(area), area.share] as const),
      ...scope.steps.flatMap(step => [step, ...step.subs]).map(step => [nameIn(step), step.w] as const),
    ];
    numCheck(typed, text => Math.abs(decimalParse(text) ?? 0));
    const { shareBad, sumBad } = scopeStatus(scope);
    if (shareBad || sumBad) throw new Error(wt(shareBad ? 'kur.st.bar_share' : 'kur.st.bar_sum'));
    const idle = scopeIdle(scope);
    if (idle) throw new Error(idleText(idle));
  }

  /** Undefined when the user thinks better of it. */
  async function save() {
    check(model);
    // Work may have been recorded since the page was opened.
    const now = await query.look();
    const lost = lostRecords(model, scopeModel(now), usesOf(now));
    if (lost && !(await confirm(t('Bu kayıtlar artık sayılmaz'), lost, wt('kur.save'), true))) return;
    if (now.durum !== 'hazirlik' && !(await confirm(wt('kur.save'), wt('kur.st.running_q'), wt('kur.save')))) return;
    // As the server will give it back: a lost answer is known by it. A template leaves the shipping as it is.
    edit(typed => scopePayload({ ...typed, ship: typed.ship ?? stored.ship }));
    return draft.saveOver({
      look: query.look,
      read: now => ({ scope: scopeModel(now) }),
      // By now more of it may be in use.
      send: ({ scope }, _, now) => store(scopeKeepUsed(scope, scopeModel(now), usesOf(now))),
    });
  }

  /** Takes the proposed scope as it is. */
  async function adopt() {
    check(stored);
    await asSeen({
      shown: record,
      look: query.look,
      read: now => ({ scope: scopeModel(now), isDone: now.scope_done }),
      wanted: { isDone: true },
      send: () => store(scopePayload(stored)),
    });
  }

  const differences = draft.isDirty ? scopeDifferences(model, stored) : [];
  return {
    query,
    record,
    model,
    uses,
    changes: draft.isDirty ? differences.length || 1 : 0,
    /** What a colleague has made of it meanwhile, where that differs from the user's. */
    newer: draft.newer.scope && differences.map(labelOf).join(', '),
    drop: draft.drop,
    edit,
    save,
    adopt,
  };
}

export const idleText = (area: ScopeArea) => t('{n}: payı var, ama hiç adımı yok.', { n: nameIn(area) });

const labelOf = (row: ReturnType<typeof scopeDifferences>[number]) => {
  const percent = 'w' in row ? row.w : 'share' in row ? row.share : null;
  return nameIn(row) + (percent === null ? '' : ` ${percentText(scopeNumber(percent), 1)}`);
};

/** Steps that get sub-steps only now: their own records no longer count. */
const lostRecords = (model: ScopeModel, stored: ScopeModel, uses: ScopeUses) =>
  overruled(model, stored, uses)
    .map(step => dotted(nameIn(step), wt('kur.st.used', { n: uses[step.key] })))
    .join('\n');
