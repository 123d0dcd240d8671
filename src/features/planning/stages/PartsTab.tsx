import { useCallback, useDeferredValue, useMemo, useState } from 'react';
import { sum } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { useFound } from '@/kit/useFound';
import { TrText } from '@/ui/TrText';
import { PartFilters } from './PartFilters';
import { PartRow } from './PartRow';
import type { StagePart, StagePartList } from './records';
import { ALL, filtered, markRange } from './rules';
import type { PartChoice } from './usePartChoice';

/** Rows at first, and more at each press. */
const BATCH = 200;

const TEXTS = {
  nameOf: ({ mark }: StagePart) => mark,
  textOf: ({ descr, profile, assembly, zone }: StagePart) => `${descr} ${profile} ${assembly} ${zone}`,
};

type Props = { list: StagePartList; choice: PartChoice; canWrite: boolean };

/** The parts of the project with their stages; several are chosen and put into one. */
export function PartsTab({ list, choice, canWrite }: Props) {
  const { parts, types } = list;
  const { filter, known, selection, choose, goal } = choice;
  const found = useFound(parts, filter.q, TEXTS);
  // The keys come first, then the rows: until then those in view aren't the ones that are meant.
  const asked = useDeferredValue(filter);
  const isFinding = asked !== filter;
  const range = useMemo(() => markRange(parts), [parts]);
  const shown = useMemo(() => filtered(found, asked, known, range), [found, asked, known, range]);
  const kg = useMemo(() => sum(shown, part => part.kg), [shown]);
  const isWhole = useMemo(() => shown.every(({ key }) => selection.has(key)), [shown, selection]);
  const typeNames = useMemo(() => new Map(types.map(({ key, name }) => [key, name])), [types]);

  // Another filter begins with the first rows again.
  const [grown, setGrown] = useState({ asked, by: 0 });
  const count = BATCH + (grown.asked === asked ? grown.by : 0);
  const rows = useMemo(() => shown.slice(0, count), [shown, count]);
  const hidden = shown.length - rows.length;

  const toggle = useCallback((part: StagePart) => choose([part]), []);
  const draw = useCallback(
    (part: StagePart) => (
      <PartRow
        key={part.key}
        part={part}
        type={typeNames.get(part.type) ?? part.type}
        isKnown={known.has(part.stage)}
        isOn={selection.has(part.key)}
        onPress={canWrite ? toggle : undefined}
      />
    ),
    [typeNames, known, selection, canWrite],
  );

  const isStage = filter.st !== '' && filter.st !== ALL;
  const isGoalEmpty = useMemo(() => !!goal && !parts.some(({ stage }) => stage === goal), [parts, goal]);
  return (
    <>
      <PartFilters list={list} choice={choice} typeNames={typeNames} />
      <TrText aria-live="polite" style={WT.bodyB}>
        {dotted(
          isStage && wt('asm.p_in', { c: filter.st }),
          wt('asm.p_match', { n: numberText(shown.length), kg: numberText(kg, 1) }),
        )}
      </TrText>
      {canWrite && !isStage && isGoalEmpty && (
        <TrText style={WT.note}>{t('{c} aşamasında henüz parça yok: oraya gidecekleri seçin.', { c: goal })}</TrText>
      )}
      {canWrite && shown.length > 0 && (
        <Row>
          <Button
            sm
            title={wt('asm.p_sel_all', { n: numberText(shown.length) })}
            disabled={isFinding || isWhole}
            onPress={() => choose(shown, true)}
          />
          <Button
            sm
            title={wt('asm.p_unsel_all')}
            disabled={isFinding || !selection.size}
            onPress={() => choose(shown, false)}
          />
        </Row>
      )}
      {rows.length ? (
        <Panel flush>
          <LongRows rows={rows} draw={draw} />
        </Panel>
      ) : (
        <EmptyList none={wt('asm.p_no_parts')} noMatch={wt('asm.p_none_found')} done={null} hasAny={parts.length > 0} />
      )}
      {hidden > 0 && (
        <Button
          kind="ghost"
          title={wt('asm.p_more', { n: numberText(hidden) })}
          onPress={() => setGrown({ asked, by: count })}
        />
      )}
    </>
  );
}
