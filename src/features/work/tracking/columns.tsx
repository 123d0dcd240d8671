import { StyleSheet, View } from 'react-native';
import { withUnit } from '@/core/quantities';
import { t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import { ProgBar } from '@/kit/ProgBar';
import type { DataColumn } from '@/kit/tableLines';
import { W, WT } from '@/kit/tables';
import type { SteelBase } from '@/steel/model';
import { stepName } from '@/steel/names';
import type { TrackingUnit } from '@/steel/units';
import { PHASES } from '@/steel/workSteps';
import { TrText } from '@/ui/TrText';
import { UnitTags } from './UnitTags';
import { kindText, phaseTitle, unitPct } from './words';

type Column = DataColumn<TrackingUnit>;

/** The columns of the table: of the progress, each phase or each step. */
export function columnsOf({ cols, stepPct }: Pick<SteelBase, 'cols' | 'stepPct'>, isDetailed: boolean): Column[] {
  const bar = (value: number) => <ProgBar width={86} pct={value} text={percentText(value)} />;
  const phases = PHASES.map(
    (phase): Column => ({
      key: phase,
      title: phaseTitle(phase),
      width: 114,
      render: ({ ph }) => (ph[phase] === null ? <TrText style={styles.none}>–</TrText> : bar(ph[phase])),
    }),
  );
  const steps = cols.map(
    (step): Column => ({
      key: step.step_key,
      title: stepName(step),
      width: 110,
      render: unit => (unit.tops.includes(step) ? bar(stepPct(unit, step)) : ''),
    }),
  );
  return [
    {
      key: 'no',
      title: t('PARÇA NO'),
      width: 146,
      render: unit => (
        <View style={styles.part}>
          <TrText style={WT.id}>{unit.label}</TrText>
          {!!unit.descr && (
            <TrText numberOfLines={1} style={WT.note}>
              {unit.descr}
            </TrText>
          )}
          <TrText style={WT.cap}>{kindText(unit)}</TrText>
          <UnitTags unit={unit.key} />
        </View>
      ),
    },
    // How far a part is comes first: on a phone, two or three columns show without scrolling sideways.
    {
      key: 'total',
      title: t('İLERLEME'),
      width: 108,
      num: true,
      render: unit => <TrText style={[WT.bodyB, unit.late && styles.late]}>{unitPct(unit, 1)}</TrText>,
    },
    ...(isDetailed ? steps : phases),
    { key: 'type_name', title: t('İŞ TÜRÜ'), width: 92 },
    { key: 'cnt', title: t('ADET'), width: 64, num: true, render: ({ count }) => numberText(count, count % 1 ? 1 : 0) },
    { key: 'qty', title: t('MİKTAR'), width: 104, num: true, render: ({ qty, unit }) => withUnit(qty, unit) },
  ];
}

const styles = StyleSheet.create({
  part: { gap: 2 },
  none: { color: W.mut },
  late: { color: W.red },
});
