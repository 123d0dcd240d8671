import { router } from 'expo-router';
import { useCallback, useMemo, useRef, useState } from 'react';
import { useLeaveGuard } from '@/core/leaving';
import { useRoute } from '@/shell/nav/route';
import { useBackKey } from '@/shell/nav/useBackKey';
import type { StagePart } from './records';
import { ALL, type PartFilter, type PartSelection, partFilter, type StageTab, stageRoute } from './rules';
import type { StageData } from './useStages';

export type PartChoice = ReturnType<typeof usePartChoice>;

const NOTHING: PartSelection = new Map();

/** Which parts show, and which of them are chosen for a stage. Tab and stage stand in the address. */
export function usePartChoice(data: StageData | null) {
  const route = stageRoute(useRoute().params);
  const [others, setOthers] = useState(partFilter);
  const [selection, select] = useState(NOTHING);
  const [goal, setGoal] = useState(route.st ?? '');

  const parts = data?.list.parts;
  const defined = data?.list.stages;
  const known = useMemo(() => new Set(defined?.map(({ code }) => code)), [defined]);
  const only = defined?.length === 1 ? defined[0]?.code : undefined;
  const clear = () => select(NOTHING);
  useLeaveGuard(selection.size > 0, { forget: clear });
  const chosen = useMemo(() => parts?.filter(({ key }) => selection.has(key)) ?? [], [parts, selection]);

  /** Takes parts into the selection or out of it; without `isOn` each to where it isn't. */
  const choose = useCallback((some: readonly StagePart[], isOn?: boolean) => {
    select(now => {
      const next = new Map(now);
      for (const { key, stage } of some) {
        if (isOn ?? !now.has(key)) next.set(key, stage);
        else next.delete(key);
      }
      return next;
    });
  }, []);

  /** What nobody has chosen follows the project: first what has no stage yet. */
  const asked = route.st ?? (Number(data?.overview.none.n) ? '' : ALL);
  const isThere = !asked || known.has(asked) || parts?.some(({ stage }) => stage === asked);
  const st = isThere ? asked : ALL;
  const filter = useMemo((): PartFilter => ({ ...others, st }), [others, st]);

  /** The parts stand open within the list of stages: the way back leads there. */
  const isWithin = useRef(false);
  useBackKey(route.tab === 'parts' && isWithin.current ? () => show('list') : undefined);

  function show(tab: StageTab, code = st) {
    if (tab === 'list') isWithin.current = false;
    if (known.has(code)) setGoal(code);
    // `ALL` stands there too: without a filter the page chooses.
    router.setParams({ tab, f: code.replaceAll('%', '%25') || 'none' });
  }

  return {
    tab: route.tab,
    show,
    /** All parts of a stage, whatever was filtered before. For one without any, those that could go there. */
    showStage(code: string) {
      isWithin.current = true;
      setOthers(partFilter());
      const isEmpty = known.has(code) && !parts?.some(({ stage }) => stage === code);
      if (isEmpty) setGoal(code);
      show('parts', !isEmpty ? code : parts?.some(({ stage }) => !stage) ? '' : ALL);
    },
    filter,
    setFilter({ st: code, ...change }: Partial<PartFilter>) {
      setOthers(now => ({ ...now, ...change }));
      if (code !== undefined) show('parts', code);
    },
    known,
    selection,
    choose,
    chosen,
    clear,
    /** The user has given a stage another code, or none: that his parts went along is no news to him. */
    follow(from: string, to: string) {
      select(now => new Map([...now].map(([key, stage]) => [key, stage === from ? to : stage])));
      setGoal(now => (now === from ? to : now));
      if (st === from) show(route.tab, to);
    },
    /** The stage that they go to. */
    goal: known.has(goal) ? goal : (only ?? ''),
    setGoal,
  };
}
