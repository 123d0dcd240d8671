import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { dayOfWeek, fmtDM } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { wdShort } from '@/core/texts';
import { Panel } from '@/kit/Panel';
import { CONTROL, W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { groupCompany } from '@/shared/rich/companies';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { recordName, shortHours } from '../day/dayForm';
import type { TabProps } from '../tab';
import { hoursOr } from './names';
import type { DailyWeek } from './records';
import { cellOf, datesOf, erpOf, rowsOf, sumOf, type WeekRow } from './weekRows';

type Props = { week: DailyWeek; openDay: TabProps['openDay'] };

/** Hours by day, with a column for each area. A press opens the day. */
export function Matrix({ week, openDay }: Props) {
  const erp = erpOf(week);
  const line = (name: string, draw: (row: WeekRow) => ReactNode) => (
    <View key={name} style={styles.line}>
      <TrText style={[WT.note, styles.name]}>{name}</TrText>
      {rowsOf(week).map(row => (
        <View key={recordName(row)} style={styles.column}>
          {draw(row)}
        </View>
      ))}
    </View>
  );
  return (
    <Panel flush>
      {line('', ({ area, site }) => (
        <>
          <TrText maxFontSizeMultiplier={1} style={WT.cond}>
            {wt(`common.${area}`)}
          </TrText>
          {site !== '' && <TrText style={[WT.cap, styles.company]}>{groupCompany(site)}</TrText>}
        </>
      ))}
      {datesOf(week).map(date =>
        line(`${wdShort(dayOfWeek(date))} ${fmtDM(date)}`, row => (
          <Cell
            {...cellOf(week, row, date)}
            label={`${recordName(row)} ${fmtDM(date)}`}
            open={() => openDay(date, row.area, row.site)}
          />
        )),
      )}
      {line(wt('day.sum'), row => (
        <TrText style={WT.bodyB}>{hoursOr(sumOf(week, row))}</TrText>
      ))}
      {erp > 0.01 && <TrText style={[WT.note, styles.erp]}>{wt('day.erp_week', { h: shortHours(erp) })}</TrText>}
    </Panel>
  );
}

type CellProps = ReturnType<typeof cellOf> & { label: string; open: () => void };

function Cell({ hours, people, unsplit, isApproved, label, open }: CellProps) {
  if (!hours) return <TrText style={WT.note}>—</TrText>;
  const crew = wt('day.people', { n: people });
  return (
    <Pressable
      role="link"
      aria-label={`${label}: ${shortHours(hours)} ${wt('day.h')}, ${crew}`}
      onPress={open}
      style={({ pressed }) => [styles.cell, pressed && styles.pressed]}
    >
      <View style={styles.hours}>
        {isApproved && <WIcon name="check" size={15} color={W.ok} />}
        <TrText style={[WT.bodyB, styles.link]}>{shortHours(hours)}</TrText>
      </View>
      <TrText style={WT.cap}>{crew}</TrText>
      {unsplit > 0.01 && (
        // A long word in a narrow column.
        <TrText
          maxFontSizeMultiplier={1}
          style={styles.unsplit}
        >{`${wt('day.unsplit')} ${shortHours(unsplit)}`}</TrText>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  line: {
    minHeight: CONTROL,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  name: { width: 58 * letterScale() },
  company: { textAlign: 'right' },
  column: { flex: 1, alignItems: 'flex-end' },
  cell: { alignSelf: 'stretch', alignItems: 'flex-end', minHeight: CONTROL + 4, paddingVertical: 6 },
  pressed: { opacity: 0.6 },
  hours: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  link: { color: W.indT, textDecorationLine: 'underline' },
  unsplit: { ...WT.cap, textAlign: 'right', color: W.soon },
  erp: { paddingHorizontal: 16, paddingVertical: 12 },
});
