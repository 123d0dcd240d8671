import { useMemo, useState } from 'react';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Check } from '@/kit/Check';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Row } from '@/kit/Row';
import { Tabs } from '@/kit/Tabs';
import { SearchBox } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { followersText, isSentBack, stageName } from '../model/parts';
import type { NcrControlProps } from '../pieces';
import type { NcrMulti } from '../records';
import { BringOn } from './BringOn';
import { ControlRow } from './ControlRow';
import { PartSheet } from './PartSheet';
import { ACCEPTED, finder, firstTab, partsByTab, rightsOn, WAITING } from './rules';
import { StatePill } from './StatePill';
import { useFoot } from './useFoot';
import { useSelection } from './useSelection';

/** So few parts are seen at a glance. */
const FEW = 6;

/** Takes the parts of a record through their repair and their check, one by one or many at once. */
export const NcrControl = (props: NcrControlProps) =>
  props.record.multi ? <Control {...props} multi={props.record.multi} /> : null;

function Control({ record, multi, actions, isPage }: NcrControlProps & { multi: NcrMulti }) {
  const { parts, stages } = multi;
  const may = rightsOn(record);
  const tabs = useMemo(() => partsByTab(multi), [multi]);
  const [chosenTab, setTab] = useState(() => firstTab(tabs));
  // The stages may be others by now.
  const tab = tabs.has(chosenTab) ? chosenTab : firstTab(tabs);
  const [typed, setTyped] = useState('');
  const listed = useMemo(() => (tabs.get(tab) ?? []).filter(finder(typed)), [tabs, tab, typed]);
  const { selected, toggle, select, drop } = useSelection<number>();
  const chosen = listed.filter(({ id }) => selected.has(id));
  const [openId, setOpenId] = useState(0);
  // A reply may come after the user has gone on to the next part.
  const close = () => setOpenId(now => (now === openId ? 0 : now));
  const open = parts.find(({ id }) => id === openId);

  const countIn = (key: string) => tabs.get(key)?.length ?? 0;
  const rejected = parts.filter(part => isSentBack(part, multi)).length;
  const titleOf = (key: string) => {
    if (key === WAITING) return wt('ncr.ps.wait');
    return key === ACCEPTED ? wt('ncr.ps.ok') : stageName(stages[Number(key)]);
  };
  const canBringOn = tab !== ACCEPTED && (tab === WAITING ? may.check : may.work) && listed.length > 0;
  useFoot(canBringOn && chosen.length > 0 && <BringOn {...{ record, multi, actions, tab, chosen }} onDone={drop} />, [
    record,
    canBringOn,
    listed,
    selected,
  ]);
  return (
    <>
      <Row>
        <TrText style={WT.bodyB}>{wt('ncr.ck_n', { a: countIn(ACCEPTED), n: parts.length })}</TrText>
        <StatePill kind="wait" text={wt('ncr.ck_wait_n', { n: countIn(WAITING) })} />
        {rejected > 0 && <StatePill kind="rej" text={wt('ncr.ck_rej_n', { n: rejected })} />}
      </Row>
      {!isPage && (
        <TrText style={WT.cap}>
          {dotted(`${wt('ncr.fol_h')}: ${followersText(multi) || '—'}`, may.check && wt('ncr.ck_tap'))}
        </TrText>
      )}
      <Tabs
        tight
        options={[...tabs].map(([key, { length }]) => [key, titleOf(key), length] as const)}
        value={tab}
        onChange={next => {
          setTab(next);
          select([]);
        }}
      />
      {parts.length > FEW && <SearchBox placeholder={wt('ncr.ck_search')} value={typed} onChangeText={setTyped} />}
      {canBringOn && (
        <Check
          label={wt('ncr.ck_all_sel')}
          value={chosen.length === listed.length}
          onChange={isOn => select(isOn ? listed.map(({ id }) => id) : [])}
        />
      )}
      {listed.length ? (
        <LongRows
          rows={listed}
          draw={part => (
            <ControlRow
              key={part.id}
              part={part}
              isRejected={isSentBack(part, multi)}
              isSelected={selected.has(part.id)}
              onSelect={canBringOn ? toggle : undefined}
              onOpen={setOpenId}
            />
          )}
        />
      ) : (
        <EmptyList
          none={wt('ncr.ck_tab_empty')}
          noMatch={wt('ncr.ck_search_none')}
          done={null}
          hasAny={!!typed.trim()}
        />
      )}
      {open && <PartSheet key={openId} {...{ record, multi, actions }} part={open} onClose={close} />}
    </>
  );
}
