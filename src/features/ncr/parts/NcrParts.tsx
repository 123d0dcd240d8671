import { useCallback, useMemo, useState } from 'react';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Counters } from '@/kit/Counters';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Select } from '@/kit/Select';
import { SearchBox } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { stageName } from '../model/parts';
import type { NcrPartsProps } from '../pieces';
import type { NcrMulti } from '../records';
import { AddParts } from './AddParts';
import { MoveParts } from './MoveParts';
import { PartCard } from './PartCard';
import { ALL_STAGES, filterParts, type PartFilter, rightsOn } from './rules';
import { Selected } from './Selected';
import { StateBar } from './StateBar';
import { useFoot } from './useFoot';
import { useSelection } from './useSelection';

/** More than that are only counted: a search finds them sooner than a thumb. */
const MOST = 200;

/** The parts of a record: how far each is, and what can be done with them. */
export const NcrParts = (props: NcrPartsProps) =>
  props.record.multi ? <Parts {...props} multi={props.record.multi} /> : null;

function Parts({ record, multi, actions, openLink }: NcrPartsProps & { multi: NcrMulti }) {
  const { parts, stages, state_n, stage_n } = multi;
  const may = rightsOn(record);
  const [filter, setFilter] = useState<PartFilter>({ state: '', stage: ALL_STAGES, typed: '' });
  const narrow = (change: Partial<PartFilter>) => setFilter(now => ({ ...now, ...change }));
  const [openId, setOpenId] = useState(0);
  const openCard = useCallback((id: number) => setOpenId(now => (now === id ? 0 : id)), []);
  const [sheet, setSheet] = useState<'add' | 'selected' | 'move' | ''>('');
  const closeSheet = () => setSheet('');
  const { selected, toggle, drop } = useSelection<number>();
  const found = useMemo(() => filterParts(multi, filter), [multi, filter]);
  const shown = useMemo(() => found.slice(0, MOST), [found]);
  // A part may have left the record since.
  const chosen = parts.flatMap(({ id }) => (selected.has(id) ? id : []));

  useFoot(
    may.work && chosen.length > 0 && (
      <Button title={wt('ncr.p_sel', { n: chosen.length })} onPress={() => setSheet('selected')} />
    ),
    [may.work, chosen.length],
  );

  const some = {
    record,
    actions,
    ids: chosen,
    onClose: closeSheet,
    onDone() {
      closeSheet();
      drop(chosen);
    },
  };

  const counter = (state: string) => [state, state_n[state] ?? 0, wt(`ncr.ps.${state}`), state === 'rej'] as const;
  return (
    <>
      {parts.length > 0 && (
        <>
          <StateBar counts={state_n} />
          <Counters
            items={[
              ['', parts.length, wt('ncr.p_all')],
              ...['new', 'fix', 'wait', 'ok'].map(counter),
              ...(state_n.rej ? [counter('rej')] : []),
            ]}
            value={filter.state}
            onChange={state => narrow({ state: state === filter.state ? '' : state })}
          />
          <SearchBox placeholder={wt('ncr.p_q')} value={filter.typed} onChangeText={typed => narrow({ typed })} />
        </>
      )}
      {stages.length > 2 && (
        <Select
          label={wt('ncr.p_stage')}
          value={filter.stage}
          options={[
            [ALL_STAGES, wt('ncr.st_all')],
            ...stages.map((stage, i) => [i, `${stageName(stage)} (${stage_n[i] ?? 0})`] as const),
          ]}
          onChange={stage => narrow({ stage })}
        />
      )}
      {may.add && <Button icon="plus" title={wt('ncr.p_add')} onPress={() => setSheet('add')} />}
      {sheet === 'add' && <AddParts record={record} actions={actions} onClose={closeSheet} />}
      {sheet === 'selected' && <Selected {...some} multi={multi} onMove={() => setSheet('move')} />}
      {sheet === 'move' && <MoveParts {...some} />}
      <LongRows
        gap={8}
        rows={shown}
        draw={part => (
          <PartCard
            key={part.id}
            {...{ record, actions, openLink, part, multi }}
            isOpen={part.id === openId}
            onToggle={openCard}
            isSelected={selected.has(part.id)}
            onSelect={may.work ? toggle : undefined}
          />
        )}
      />
      {found.length > MOST && <TrText style={WT.note}>{wt('ncr.p_more', { n: found.length - MOST })}</TrText>}
      {!found.length && (
        <EmptyList
          none={wt(may.add ? 'ncr.p_empty_ed' : 'ncr.p_empty')}
          noMatch={wt('ncr.ck_search_none')}
          done={null}
          hasAny={parts.length > 0}
        />
      )}
    </>
  );
}
