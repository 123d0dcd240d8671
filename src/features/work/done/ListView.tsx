import { type ReactNode, useDeferredValue, useMemo } from 'react';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { Step } from '@/features/daily/timesheet/FlowLine';
import { Button } from '@/kit/Button';
import { ReadOnlyNote } from '@/kit/ReadOnlyNote';
import { half, Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import type { WorkUnit } from '@/steel/workRecords';
import { TrText } from '@/ui/TrText';
import { WorkTabs } from '../log/WorkTabs';
import { workAreaPct } from '../units/model';
import { rememberWorkQuick } from '../units/prefs';
import type { WorkDoneData } from '../units/records';
import type { WorkFilter } from '../units/rows';
import { Filters } from './Filters';
import { ManualShares } from './ManualShares';
import type { Setting } from './setting';
import type { Cards } from './useCards';
import type { Chosen, List } from './useList';
import type { Work } from './useWork';
import { WorkList } from './WorkList';
import { WorkSummary } from './WorkSummary';

type Props = {
  work: Work;
  data: WorkDoneData;
  setting: Setting;
  list: List;
  chosen: Chosen;
  cards: Cards;
  detailOf: (unit: WorkUnit) => ReactNode;
  onArea: (area: string) => void;
};

/** All parts of the area, with what was done on the day and what finds them. */
export function ListView({ work, data, setting, list, chosen, cards, detailOf, onArea }: Props) {
  const { pid, date, isSaving } = work;
  const { area, areas, can } = setting;
  const { selected, setSelected } = cards;
  // Many cards at once don't hold up the next tap.
  const marked = useDeferredValue(selected);
  const used = useMemo(() => new Set(data.units.flatMap(({ type }) => type ?? [])), [setting]);
  const idle = useMemo(() => data.units.filter(unit => workAreaPct(data, unit) === null).length, [setting]);
  const { pickable } = list;
  const day = fmtD(date);

  const openHours = () => openHref(`/puantaj.php?pid=${pid}&date=${date}&area=${area}`);
  const hasHours = can.flow && can.puantaj;

  function change(next: Partial<WorkFilter>) {
    chosen.setFilter(now => ({ ...now, ...next }));
    if (next.quick !== undefined) rememberWorkQuick(next.quick);
  }

  function pickAll() {
    const listed = new Set(pickable);
    const others = [...selected].filter(key => !listed.has(key));
    const isAll = selected.size - others.length === pickable.length;
    setSelected(new Set(isAll ? others : [...others, ...pickable]));
  }

  return (
    <>
      <WorkTabs pid={pid} page="entry" disabled={isSaving} />
      {hasHours && (
        <Row>
          <Step n={1} title={wt('hg.nav_yapilan_is')} isActive />
          <Step n={2} title={wt('hg.flow_hours')} disabled={isSaving} onPress={openHours} />
        </Row>
      )}
      {areas.length > 1 ? (
        <SegTabs
          full
          value={area}
          options={areas.map(each => [each, wt(`common.${each}`)])}
          disabled={isSaving}
          onChange={next => next !== area && onArea(next)}
        />
      ) : (
        <TrText style={WT.cond}>{wt(`common.${area}`)}</TrText>
      )}
      {!can.write && <ReadOnlyNote />}
      <ManualShares {...{ work, setting }} onEnter={() => cards.actions.onForm({ name: 'pay' })} />
      {/* What was loaded without a line may be about another day. */}
      {!work.query.asOf && <WorkSummary summary={data.summary} used={used} />}
      <Filters setting={setting} units={data.units} filter={chosen.filter} onChange={change} />
      {idle > 0 && <TrText style={WT.note}>{wt('hg.kp_hidden', { n: idle })}</TrText>}
      <Row>
        {can.write && pickable.length > 0 && (
          <Button style={half} title={wt('hg.pick_vis', { n: pickable.length })} onPress={pickAll} />
        )}
        <Button
          icon="doc"
          style={half}
          title={wt('hg.sheet_btn')}
          onPress={() => cards.actions.onForm({ name: 'sheet' })}
        />
      </Row>
      <WorkList
        {...{ work, setting, list, chosen, detailOf }}
        selected={marked}
        actions={cards.actions}
        open={cards.detail}
      />
      {hasHours && (
        <>
          <TrText style={WT.note}>{wt('hg.next_hours', { d: day })}</TrText>
          <Button kind="pri" title={wt('hg.next_go')} disabled={isSaving} onPress={openHours} />
        </>
      )}
    </>
  );
}
