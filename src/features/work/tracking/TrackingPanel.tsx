import { startTransition, useCallback, useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD, today } from '@/core/dates';
import { useLeaveScreen } from '@/core/leaving';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tabs } from '@/kit/Tabs';
import { W, WT } from '@/kit/tables';
import { usePageSheet, useTabOfSheet } from '@/kit/useSheet';
import { DatePick } from '@/shared/forms/calendar/DatePick';
import { openHref } from '@/shell/links/openHref';
import { partHref } from '@/shell/links/partHref';
import type { SteelBase } from '@/steel/model';
import type { TrackingUnit } from '@/steel/units';
import { TrText } from '@/ui/TrText';
import { NewSheet } from './create/NewSheet';
import type { NewKind } from './create/newUnit';
import { DetailTab } from './DetailTab';
import { EditSheet } from './entry/EditSheet';
import { Filters } from './Filters';
import { type Filter, listed, NO_FILTER } from './filter';
import { NewMenu } from './NewMenu';
import { TableTab } from './TableTab';
import { OpenItems } from './UnitTags';
import type { useTracking } from './useTracking';
import { WeekTab } from './week/WeekTab';

type Props = { pid: number; base: SteelBase; tracking: ReturnType<typeof useTracking> };

type Part = Pick<TrackingUnit, 'key'>;

/** Finds parts, shows them in three ways, and opens one to enter its progress. */
export function TrackingPanel({ pid, base, tracking: { open, places, reload } }: Props) {
  const [tab, setTab] = useState<'table' | 'week' | 'detail'>('table');
  const [chosenDay, setChosenDay] = useState('');
  const [filter, setFilter] = useState(NO_FILTER);
  const [isMenuOpen, setMenuOpen] = useState(false);
  const [created, create, closeNew] = usePageSheet<{ kind: NewKind }>(`new part ${pid}`);
  /** The part in the sheet and the one in the details: what is entered there may have to wait. */
  const [entered, enter, closeSheet] = usePageSheet<Part>(`progress ${pid}`);
  const details = `part details ${pid}`;
  // On the other tabs nobody sees what waits there.
  const [chosen, showDetail] = usePageSheet<Part>(tab === 'detail' ? details : '');
  useTabOfSheet(details, () => setTab('detail'));
  const [week, setWeek] = useState('');
  const leaveScreen = useLeaveScreen();

  const day = today();
  // The search field and the tabs answer at once, and thousands of parts follow.
  const shown = useDeferredValue(filter);
  const view = useDeferredValue(tab);
  const units = useMemo(
    () => listed(base.units, shown, { open, places, today: day }),
    [base.units, shown, open, places, day],
  );

  const { canProgress } = base;
  const openPart = useCallback(({ key }: TrackingUnit) => openHref(partHref(pid, key)), [pid]);
  const pressRow = useCallback(
    (unit: TrackingUnit) => (canProgress ? startTransition(() => enter({ key: unit.key })) : openPart(unit)),
    [openPart, canProgress],
  );
  const choose = useCallback(({ key }: TrackingUnit) => leaveScreen(() => showDetail({ key })), []);

  const entry = { base, pid, chosenDay, reload };
  const inSheet = useUnit(base, entered);
  const inDetail = useUnit(base, chosen);

  return (
    <Panel flush>
      <Tabs
        value={tab}
        onChange={next => leaveScreen(() => setTab(next))}
        options={[
          ['table', t('Takip tablosu')],
          ['week', t('Haftalık program')],
          ['detail', t('Parça ayrıntısı')],
        ]}
      />
      <View style={styles.controls}>
        <Row>
          <DatePick
            label={t('İlerleme tarihi: bugün')}
            title={t('İlerleme tarihi')}
            value={chosenDay === day ? '' : chosenDay}
            max={day}
            // Also today is chosen then, for what was typed on another day.
            onChange={date => setChosenDay(date || day)}
          />
          {base.canEdit && (
            <Button icon="plus" aria-expanded={isMenuOpen} title={t('Yeni')} onPress={() => setMenuOpen(!isMenuOpen)} />
          )}
        </Row>
        {!!chosenDay && chosenDay !== day && (
          <TrText style={[WT.text, styles.late]}>
            {t('Girilen ilerleme {d} tarihine yazılır', { d: fmtD(chosenDay) })}
          </TrText>
        )}
      </View>
      {isMenuOpen && (
        <NewMenu
          onChoose={kind => {
            setMenuOpen(false);
            create({ kind });
          }}
        />
      )}
      <View style={styles.controls}>
        <Filters
          base={base}
          places={places}
          filter={filter}
          onChange={(change: Partial<Filter>) => setFilter(now => ({ ...now, ...change }))}
        />
      </View>

      <OpenItems value={open}>
        {view === 'table' && <TableTab base={base} units={units} onPress={pressRow} />}
        {view === 'week' && <WeekTab base={base} units={units} start={week} onStart={setWeek} onPress={openPart} />}
        {view === 'detail' && (
          <DetailTab
            {...entry}
            unit={inDetail}
            units={units}
            onChoose={choose}
            onPart={() => inDetail && openPart(inDetail)}
          />
        )}
      </OpenItems>

      {inSheet && (
        <EditSheet
          {...entry}
          unit={inSheet}
          onClose={closeSheet}
          onPart={() => {
            closeSheet();
            openPart(inSheet);
          }}
        />
      )}
      {created && (
        <NewSheet
          kind={created.kind}
          base={base}
          pid={pid}
          stage={filter.stage ?? ''}
          type={filter.type}
          onClose={closeNew}
          onSaved={() => {
            closeNew();
            reload();
          }}
        />
      )}
    </Panel>
  );
}

const useUnit = ({ units }: SteelBase, wanted: Part | null) =>
  useMemo(() => (wanted ? units.find(({ key }) => key === wanted.key) : undefined), [units, wanted]);

const styles = StyleSheet.create({
  controls: { gap: 8, padding: 12, paddingBottom: 0 },
  late: { color: W.red },
});
