import { type ReactNode, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD, today } from '@/core/dates';
import { useWebDict, wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { AlertBox } from '@/kit/notices';
import { WT } from '@/kit/tables';
import { CalModal } from '@/shared/forms/calendar/CalModal';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref } from '@/shell/links/openHref';
import { useBackKey } from '@/shell/nav/useBackKey';
import type { WorkUnit } from '@/steel/workRecords';
import { TrText } from '@/ui/TrText';
import { stateOf } from '../units/changes';
import { setLotSelection } from '../units/lotSelection';
import { workShipKey } from '../units/model';
import { BulkSheet } from './BulkSheet';
import { CellSheet } from './CellSheet';
import { Forms } from './Forms';
import { allSteps, finishSteps } from './finishing';
import { ListView } from './ListView';
import { PartActions } from './PartActions';
import { PieceView } from './PieceView';
import { SaveLine } from './SaveLine';
import type { Setting } from './setting';
import { useCards } from './useCards';
import { type Chosen, useList } from './useList';
import { useWork } from './useWork';
import { WorkDetail } from './WorkDetail';

/** An empty area is the server's choice. The part is the one to open at first. */
export type Place = { area: string; date: string; part: string };

type Props = { pid: number; place: Place; chosen: Chosen; onPlace: (place: Partial<Place>) => void };

export function WorkDonePage({ pid, place, chosen, onPlace }: Props) {
  const { date } = place;
  const dict = useWebDict('hg.', 'shp.', 'prv.', 'common.', 'howto.');
  const work = useWork(pid, place.area, date);
  const { data } = work.query;
  const list = useList(data, chosen);
  const cards = useCards(work, chosen, place.part);
  const { actions, selected, setSelected } = cards;
  const [isCalendarOpen, setCalendarOpen] = useState(false);
  /** The selected parts as they stood when their sheet opened. */
  const [bulk, setBulk] = useState<readonly WorkUnit[]>([]);

  // Only a new load changes it: a press must not draw all cards.
  const setting = useMemo(() => data, [work.query.at]);
  const piecewise = data?.units.find(({ key }) => key === cards.pieces);
  const toList = () => cards.setPieces('');
  useBackKey(piecewise && !place.part ? toList : undefined);
  const goTo = (next: Partial<Place>) => work.leave(() => onPlace(next));

  function saveSelected(sk: string, v: number) {
    setBulk([]);
    setSelected(new Set());
    work.save(bulk.map(unit => ({ key: unit.key, sk, v, seen: stateOf(unit, sk) })));
  }

  async function finishSelected(setting: Setting) {
    setBulk([]);
    if (await finishSteps(work, setting, bulk, allSteps(setting))) setSelected(new Set());
  }

  function inspectSelected() {
    setBulk([]);
    setLotSelection(pid, [...selected].map(workShipKey));
    openHref(`/inspections.php?pid=${pid}&iq=lot`);
  }

  const detailOf = (unit: WorkUnit) =>
    setting && (
      <WorkDetail
        key="detail"
        pid={pid}
        unitKey={unit.key}
        version={work.version}
        actions={<PartActions {...{ pid, setting, unit, actions }} />}
      />
    );

  const head = (right?: ReactNode) => (
    <PageHead pid={pid} title={wt('hg.nav_yapilan_is')} help="work_done" right={right} />
  );
  const page = {
    q: work.query,
    dict,
    onRefresh: () => !work.isSaving && work.refresh(),
    footer: (work.note || selected.size > 0) && (
      <View style={styles.footer}>
        {!!work.note && <SaveLine work={work} note={work.note} />}
        {selected.size > 0 && (
          <View style={styles.selection}>
            <TrText style={[WT.bodyB, styles.count]}>{wt('hg.bulk_n', { n: selected.size })}</TrText>
            <Button kind="ghost" title={wt('hg.bulk_clear')} onPress={() => setSelected(new Set())} />
            <Button
              kind="pri"
              title={wt('hg.step')}
              onPress={() => setBulk(data?.units.filter(({ key }) => selected.has(key)) ?? [])}
            />
          </View>
        )}
      </View>
    ),
  };
  // Without signal the server's day is still that of yesterday.
  const now = [data?.today ?? '', today()].sort().at(-1);
  const warning = date !== now && <AlertBox>{wt('hg.past_warn', { d: fmtD(date) })}</AlertBox>;

  return (
    <View style={styles.screen}>
      {/* Stays as it was scrolled while a part lies over it. */}
      <View aria-hidden={!!piecewise} style={styles.screen}>
        <DataPage
          {...page}
          head={head(
            data && (
              <Button
                icon="cal"
                title={wt(date === now ? 'hg.today_d' : 'hg.past_d', { d: fmtD(date) })}
                disabled={work.isSaving}
                onPress={() => setCalendarOpen(true)}
              />
            ),
          )}
        >
          {data =>
            setting && (
              <>
                {warning}
                <ListView {...{ work, data, setting, list, chosen, cards, detailOf }} onArea={area => goTo({ area })} />
              </>
            )
          }
        </DataPage>
      </View>
      {piecewise && setting && (
        <View style={StyleSheet.absoluteFill}>
          <DataPage {...page} head={head()}>
            {() => (
              <>
                {warning}
                <PieceView
                  {...{ pid, setting, actions }}
                  unit={piecewise}
                  isReopened={chosen.reopened.has(piecewise.key)}
                  onBack={toList}
                />
              </>
            )}
          </DataPage>
        </View>
      )}
      {data && setting && dict.ready && (
        <>
          <CalModal
            open={isCalendarOpen}
            title={wt('hg.pick_date')}
            value={date}
            min={data.floor}
            max={now}
            onPick={day => {
              setCalendarOpen(false);
              goTo({ area: data.area, date: day });
            }}
            onClose={() => setCalendarOpen(false)}
          />
          {bulk.length > 0 && (
            <BulkSheet
              setting={setting}
              n={bulk.length}
              isSaving={work.isSaving}
              onSave={saveSelected}
              onFinish={() => finishSelected(setting)}
              onLot={inspectSelected}
              onShip={() => {
                setBulk([]);
                actions.onForm({ name: 'ship', keys: [...selected].map(workShipKey) });
              }}
              onClose={() => setBulk([])}
            />
          )}
          {cards.form && (
            <Forms
              pid={pid}
              area={data.area}
              form={cards.form}
              onClose={cards.closeForm}
              onDone={message => {
                const isPlanned = cards.form?.name === 'ship';
                cards.closeForm();
                work.tell(message, isPlanned ? `/sevkiyat.php?pid=${pid}` : undefined);
                work.refresh();
              }}
            />
          )}
          <CellSheet store={cards.cell} onSave={change => work.save([change])} onPieces={actions.onPieces} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  footer: { flex: 1, gap: 8 },
  selection: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  count: { flex: 1 },
});
