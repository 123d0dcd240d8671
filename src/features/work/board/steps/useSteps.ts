import { useCallback, useEffect, useMemo, useState } from 'react';
import { Keyboard } from 'react-native';
import { wt } from '@/core/server/webDict';
import { toggled } from '../../done/useList';
import { type AwFilter, type AwStepRow, awStepRows, NO_FILTER } from '../rules';
import { type Passing, usePassing } from './usePassing';

const NONE: ReadonlySet<string> = new Set();

/** The pieces by the step that they wait for, and those that the user has chosen to pass on. */
export function useSteps({ filter, ...at }: Passing & { filter: AwFilter }) {
  const passing = usePassing(at);
  const { board } = passing;
  const { steps, lock, can } = board;
  // To clear the search takes no time: on a phone all pieces of a large project are a noticeable pause.
  const all = useMemo(() => awStepRows(board, NO_FILTER), [board]);
  const rows = useMemo(() => (filter.q.trim() || filter.ret ? awStepRows(board, filter) : all), [board, filter, all]);
  const [chosenTab, setTab] = useState('');
  const [selected, setSelected] = useState(NONE);
  const [open, setOpen] = useState('');

  const counts = useMemo(() => {
    const byStep = new Map<string, number>();
    for (const { at } of rows) byStep.set(at, (byStep.get(at) ?? 0) + 1);
    return byStep;
  }, [rows]);
  const tabs = [...steps.map(({ key }) => key), 'done'];
  const tab = tabs.includes(chosenTab) ? chosenTab : (tabs.find(key => counts.has(key)) ?? steps[0]?.key ?? 'done');
  const waiting = useMemo(() => rows.filter(({ at }) => at === tab), [rows, tab]);
  const chosen = useMemo(
    () => (selected.size ? waiting.filter(({ id }) => selected.has(id)) : []),
    [waiting, selected],
  );
  // The keyboard of the search would cover the button that passes them on.
  useEffect(() => {
    if (chosen.length) Keyboard.dismiss();
  }, [selected]);
  const next = steps[steps.findIndex(({ key }) => key === tab) + 1];

  function save(pieces: readonly AwStepRow[], step: string, target: number) {
    const taken = new Set(pieces.map(({ id }) => id));
    const places = pieces.map(({ part, piece }) => ({ key: part.key, k: piece.k }));
    return passing.save(places, step, target, () => {
      // Others may have been ticked or opened meanwhile.
      setSelected(now => new Set([...now].filter(id => !taken.has(id))));
      setOpen(now => (taken.has(now) ? '' : now));
    });
  }

  return {
    passing,
    tab,
    counts,
    /** The pieces at this step, and the ticked ones among them. */
    waiting,
    chosen,
    selected,
    canPass: !!can.step && tab !== 'done' && !lock.includes(tab),
    passTitle: next ? wt('hg.aws_next', { s: next.name }) : wt('hg.aws_finish'),
    pass: () => save(chosen, tab, 100),
    save,
    showTab(key: string) {
      setTab(key);
      setSelected(NONE);
    },
    select: useCallback((row: AwStepRow) => setSelected(now => toggled(now, row.id)), []),
    selectAll: (isOn: boolean) => setSelected(isOn ? new Set(waiting.map(({ id }) => id)) : NONE),
    opened: open ? rows.find(({ id }) => id === open) : undefined,
    open: useCallback((row?: AwStepRow) => setOpen(row?.id ?? ''), []),
  };
}

export type Steps = ReturnType<typeof useSteps>;
