import { memo, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtDM } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import type { LiveStore } from '@/core/liveStore';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { LongRows } from '@/kit/LongRows';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { W, WT } from '@/kit/tables';
import { groupCompany } from '@/shared/rich/companies';
import { MoreLink } from '@/shell/links/MoreLink';
import { TrText } from '@/ui/TrText';
import { shortHours } from '../../day/dayForm';
import type { TabProps } from '../../tab';
import type { DailyWeek, WeekWorker } from '../records';
import { datesOf } from '../weekRows';
import { HoursCell } from './HoursCell';
import {
  absenceAt,
  areasOf,
  cellId,
  companiesOf,
  crewIn,
  elsewhereAt,
  type Hours,
  lockedIn,
  openDays,
  type Place,
  storedAt,
} from './rules';
import type { Bulk } from './useBulk';

type Props = Pick<TabProps, 'openDay' | 'onManual'> & { week: DailyWeek; bulk: Bulk; place: Place };

/** The hours of a crew for a whole week, without saying what was worked on. */
export function BulkHours({ week, bulk, place, openDay, onManual }: Props) {
  const { area, site } = place;
  const { choose, stage, setStage, typed, fill } = bulk;
  const crew = crewIn(week, place);
  const locked = [...lockedIn(week, place)].sort();
  const companies = companiesOf(week, area);
  const isAway = ({ worker_id }: WeekWorker) => datesOf(week).some(date => absenceAt(week, worker_id, date));
  return (
    <Panel
      flush
      title={wt('day.bulk')}
      lead={wt('day.bulk_hint')}
      extra={
        <>
          {areasOf(week).length > 1 && (
            <SegTabs
              sm
              value={area}
              options={areasOf(week).map(each => [each, wt(`common.${each}`)] as const)}
              onChange={next => next !== area && choose({ area: next })}
            />
          )}
          {companies.length > 0 && (
            <SegTabs
              sm
              value={site}
              options={companies.map(each => [each, groupCompany(each)] as const)}
              onChange={next => next !== site && choose({ site: next })}
            />
          )}
        </>
      }
    >
      {week.erp_cover[area] && (
        <View style={styles.part}>
          <NoteBox>{week.erp_cover[area].msg}</NoteBox>
          <MoreLink title={wt('day.m_see')} onPress={onManual} />
        </View>
      )}
      {crew.length ? (
        <>
          <Crew {...{ week, area, site, typed }} />
          <View style={styles.part}>
            {locked[0] && (
              <Row>
                <TrText style={WT.note}>{`${locked.map(fmtDM).join(', ')}:`}</TrText>
                <MoreLink title={wt('day.bulk_locked')} onPress={() => openDay(locked[0] ?? '', area, site)} />
              </Row>
            )}
            {crew.some(isAway) && <TrText style={WT.note}>{wt('day.abs_legend')}</TrText>}
            {week.stages.length > 0 && (
              <Select
                label={wt('day.stg_pick')}
                value={stage}
                options={[
                  ['', wt('day.stg_none')],
                  ...week.stages.map(({ code, name }) => [code, dotted(code, name)] as const),
                ]}
                onChange={setStage}
              />
            )}
            <Button title={wt('day.bulk_fill')} onPress={fill} />
          </View>
        </>
      ) : (
        <View style={styles.part}>
          <NoteBox>{wt('day.no_team')}</NoteBox>
        </View>
      )}
    </Panel>
  );
}

type CrewProps = Place & { week: DailyWeek; typed: LiveStore<Hours> };

/** Stands still while hours are typed. */
const Crew = memo(function Crew({ week, area, site, typed }: CrewProps) {
  const place = { area, site };
  const days = openDays(week, place);
  return (
    <LongRows
      rows={crewIn(week, place)}
      draw={worker => (
        <View key={worker.worker_id} style={styles.worker}>
          <View style={styles.head}>
            <View style={styles.names}>
              <TrText style={WT.bodyB}>{worker.name || worker.worker_id}</TrText>
              {!!worker.trade_name && <TrText style={WT.cap}>{worker.trade_name}</TrText>}
              {datesOf(week).map(date => {
                const h = elsewhereAt(week, place, worker.worker_id, date);
                return (
                  h > 0 && (
                    <TrText key={date} style={[WT.cap, { color: W.soon }]}>
                      {`${fmtDM(date)} ${wt('day.busy', { h: shortHours(h) })}`}
                    </TrText>
                  )
                );
              })}
            </View>
            <Sum {...{ week, place, worker, typed }} />
          </View>
          <View style={styles.days}>
            {datesOf(week).map(date => (
              <HoursCell key={date} {...{ week, place, worker, date, typed }} isOpen={days.includes(date)} />
            ))}
          </View>
        </View>
      )}
    />
  );
});

type SumProps = { week: DailyWeek; place: Place; worker: WeekWorker; typed: LiveStore<Hours> };

function Sum({ week, place, worker: { worker_id: worker }, typed }: SumProps) {
  const total = useSyncExternalStore(typed.watch, () =>
    sum(datesOf(week), date =>
      toNumber(typed.read()[cellId(worker, date)]?.hours ?? storedAt(week, place, worker, date)),
    ),
  );
  return (
    <TrText style={WT.text}>
      {`${wt('day.sum')} `}
      <TrText style={WT.bodyB}>{shortHours(total)}</TrText>
    </TrText>
  );
}

const styles = StyleSheet.create({
  part: { gap: 10, padding: 16 },
  worker: { gap: 6, paddingHorizontal: 16, paddingVertical: 10, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  head: { flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
  names: { flex: 1 },
  days: { flexDirection: 'row', gap: 4 },
});
