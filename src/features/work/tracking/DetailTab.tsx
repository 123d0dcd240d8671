import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { withUnit } from '@/core/quantities';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { NoteBox } from '@/kit/notices';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { coatingName } from '@/steel/names';
import type { TrackingUnit } from '@/steel/units';
import { useRevealed } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import { Editor } from './entry/Editor';
import type { EntryProps } from './entry/useEntry';
import { UnitRow } from './UnitRow';
import { UnitTags } from './UnitTags';
import { kindText, unitTitle } from './words';

type Props = Omit<EntryProps, 'unit'> & {
  unit?: TrackingUnit;
  units: readonly TrackingUnit[];
  /** Stays the same function. */
  onChoose: (unit: TrackingUnit) => void;
};

/** One part with its dates and steps, and below it all others to go on with. */
export function DetailTab({ unit, units, onChoose, ...entry }: Props) {
  return (
    <>
      <View style={styles.detail}>
        {unit ? (
          <UnitDetail key={unit.key} {...entry} unit={unit} />
        ) : (
          <NoteBox>{t('Ayrıntısını görmek ve ilerleme girmek için bir parça seçin.')}</NoteBox>
        )}
      </View>
      <UnitList units={units} chosen={unit?.key} hasAny={entry.base.units.length > 0} onChoose={onChoose} />
    </>
  );
}

function UnitDetail(entry: EntryProps) {
  const { unit, base, onPart } = entry;
  const { stage, type_name, qty, coating, pstart, pend, started, done } = unit;
  // It may have been chosen far down in the list.
  const view = useRevealed();
  return (
    <View ref={view} style={styles.unit}>
      <TrText role="heading" style={WT.h2}>
        {unitTitle(unit)}
      </TrText>
      <Tag {...stateOf(unit)} />
      <UnitTags unit={unit.key} />
      <TrText style={WT.text}>
        {dotted(
          kindText(unit),
          stage && t('Aşama {n}', { n: stage }),
          type_name,
          withUnit(qty, unit.unit),
          t('Kaplama: {c}', { c: coatingName(coating) || '—' }),
        )}
      </TrText>
      <TrText style={WT.text}>
        {dotted(
          t('Plan {a} – {b}', { a: fmtD(pstart) || '…', b: fmtD(pend) || '…' }),
          started && t('Gerçekleşen {a} – {b}', { a: fmtD(started), b: done ? '' : '…' }),
        )}
      </TrText>
      {base.canProgress ? <Editor {...entry} /> : <Button title={t('Parça sayfası')} onPress={onPart} />}
    </View>
  );
}

function stateOf({ done, late, total }: TrackingUnit) {
  if (done) return { text: t('Bitti'), tone: 'done' };
  if (late) return { text: t('Gecikti'), tone: 'late' };
  return total > 0 ? { text: t('Devam ediyor'), tone: 'prog' } : { text: t('Başlamadı'), tone: 'mut' };
}

type ListProps = Pick<Props, 'units' | 'onChoose'> & { chosen?: string; hasAny: boolean };

/** Typing above it leaves it alone. */
const UnitList = memo(function UnitList({ units, chosen, hasAny, onChoose }: ListProps) {
  const draw = useCallback(
    (unit: TrackingUnit) => (
      <UnitRow
        key={unit.key}
        unit={unit}
        facts={dotted(unit.stage && t('Aşama {n}', { n: unit.stage }), unit.type_name, withUnit(unit.qty, unit.unit))}
        isChosen={unit.key === chosen}
        onPress={onChoose}
      />
    ),
    [chosen, onChoose],
  );
  if (!units.length)
    return <EmptyList none={t('Henüz parça yok.')} noMatch={t('Bu süzgeçle parça yok.')} done={null} hasAny={hasAny} />;
  return <LongRows rows={units} draw={draw} />;
});

const styles = StyleSheet.create({ detail: { padding: 12 }, unit: { gap: 10 } });
