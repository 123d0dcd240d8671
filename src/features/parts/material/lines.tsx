import { memo, useMemo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { sum, toNumber } from '@/core/figures';
import { unitLabel } from '@/core/quantities';
import { t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import { CheckBox } from '@/kit/Check';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { tagsOf } from '@/steel/position';
import type { AssemblyGroup, Position, ProductType } from '@/steel/records';
import { typeName } from '@/steel/typeList';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import type { Calculator } from './calc';

type Column = { title: () => string; width: number; num?: boolean };

/** Behind the box that selects a row. */
const COLUMNS: Column[] = [
  { title: () => t('Poz (sütun)'), width: 96 },
  { title: () => t('Tür'), width: 104 },
  { title: () => t('Profil'), width: 120 },
  { title: () => t('Malzeme'), width: 84 },
  { title: () => t('Adet (sütun)'), width: 56, num: true },
  { title: () => t('Uzunluk'), width: 76, num: true },
  { title: () => t('Alan m²'), width: 70, num: true },
  { title: () => t('kg/adet'), width: 76, num: true },
  { title: () => t('Toplam kg'), width: 86, num: true },
  { title: () => t('Norm sa'), width: 70, num: true },
  { title: () => '%', width: 50, num: true },
];

const BOX = 34;

export const widthOf = (scale: number) => BOX + scale * sum(COLUMNS, ({ width }) => width);

/** Of a phone that is set to larger letters. */
type Scaled = { scale: number };

export const TitleLine = ({ scale, isOn, onTick }: Scaled & { isOn: boolean; onTick: () => void }) => (
  <View style={[styles.line, styles.header]}>
    <Box isOn={isOn} label={t('Tümü')} onPress={onTick} />
    {COLUMNS.map(({ title, width, num }, i) => (
      <TrText
        key={i}
        numberOfLines={2}
        style={[WT.h3, styles.cell, styles.title, { width: width * scale }, num && styles.figure]}
      >
        {title()}
      </TrText>
    ))}
  </View>
);

type AssemblyProps = { name: string; rows: readonly Position[]; calc: Calculator };

/** Stands above the positions of an assembly. */
export const AssemblyLine = memo(function AssemblyLine({ name, rows, calc }: AssemblyProps) {
  const { count, kg, hrs, pct } = useMemo(() => calc.totals(rows), [calc, rows]);
  const facts = [
    t('{n} poz', { n: count }),
    `${numberText(kg)} kg`,
    `${numberText(hrs, 1)} ${t('sa')}`,
    percentText(pct, 1),
  ];
  return (
    <View style={[styles.line, styles.assembly]}>
      <TrText style={WT.bodyB}>{name || `(${t('montajsız')})`}</TrText>
      <RevisionTag record={rows[0] && calc.groupOf(rows[0])} />
      <TrText style={WT.note}>{facts.join(' · ')}</TrText>
    </View>
  );
});

function RevisionTag({ record }: { record?: AssemblyGroup | Position }) {
  const tags = record?.tags_json ? tagsOf(record) : [];
  const tag = ['Rev. kaldırıldı', 'Rev. kontrol'].find(text => tags.includes(text));
  return tag && <Tag text={t(tag)} tone={tag === 'Rev. kontrol' ? 'soon' : 'bad'} />;
}

type PositionProps = Scaled & {
  position: Position;
  type?: ProductType;
  hours: number;
  pct: number;
  isSelected: boolean;
  onTick: (id: string) => void;
  onPress?: (position: Position) => void;
};

/** Everything that it shows is handed in by itself, so that a change draws one line. */
export const PositionLine = memo(function PositionLine(props: PositionProps) {
  const { position, type, hours, pct, scale, isSelected, onTick, onPress } = props;
  const { id, pos_no, type_key, profile, material, qty, length_mm, area_m2, weight_unit_kg, weight_total_kg } =
    position;
  const cells = [
    <>
      <TrText style={[WT.text, styles.strong]}>{pos_no}</TrText>
      <RevisionTag record={position} />
    </>,
    <TypeChip type={type} fallback={type_key} />,
    profile,
    material,
    numberText(toNumber(qty)),
    toNumber(length_mm) ? numberText(length_mm) : '',
    toNumber(area_m2) ? numberText(area_m2, 2) : '',
    numberText(toNumber(weight_unit_kg), 2),
    numberText(toNumber(weight_total_kg), 2),
    <TrText style={[WT.text, styles.strong, styles.figure]}>{numberText(hours, 1)}</TrText>,
    numberText(pct),
  ];
  return (
    <View style={[styles.line, isSelected && styles.selected]}>
      <Box isOn={isSelected} label={pos_no || t('Poz (sütun)')} onPress={() => onTick(id)} />
      <Pressable
        disabled={!onPress}
        onPress={() => onPress?.(position)}
        style={({ pressed }) => [styles.cells, pressed && styles.pressed]}
      >
        {COLUMNS.map(({ width, num }, i) => {
          const content = cells[i];
          const style = [styles.cell, { width: width * scale }];
          return typeof content === 'object' ? (
            <View key={i} style={style}>
              {content}
            </View>
          ) : (
            <TrText key={i} style={[WT.text, style, num && styles.figure]}>
              {content}
            </TrText>
          );
        })}
      </Pressable>
    </View>
  );
});

function TypeChip({ type, fallback }: { type?: ProductType; fallback?: string | null }) {
  if (!type) return <TrText style={WT.cap}>{fallback}</TrText>;
  return (
    <TrText numberOfLines={2} style={[styles.chip, { backgroundColor: type.color || W.ind }]}>
      {typeName(type)} <TrText style={styles.unit}>{unitLabel(type.unit)}</TrText>
    </TrText>
  );
}

const Box = ({ isOn, label, onPress }: { isOn: boolean; label: string; onPress: () => void }) => (
  <Pressable
    role="checkbox"
    aria-checked={isOn}
    aria-label={label}
    hitSlop={8}
    onPress={onPress}
    style={styles.boxCell}
  >
    <CheckBox isOn={isOn} />
  </Pressable>
);

const styles = StyleSheet.create({
  line: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  cells: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center' },
  header: { borderBottomWidth: 2, borderBottomColor: W.indT, backgroundColor: W.quiet },
  assembly: { gap: 10, paddingHorizontal: 8, backgroundColor: W.quiet },
  selected: { backgroundColor: W.sel },
  pressed: { backgroundColor: W.press },
  cell: { paddingHorizontal: 6, paddingVertical: 6, gap: 3 },
  figure: { paddingLeft: 0, textAlign: 'right' },
  title: { fontSize: 12.5, letterSpacing: 0.2 },
  strong: { fontFamily: F.sb },
  chip: {
    ...face(F.csb, 12.5, 16, '#FFFFFF'),
    alignSelf: 'flex-start',
    overflow: 'hidden',
    paddingHorizontal: 5,
    paddingVertical: 1,
    borderRadius: W.r.tag,
  },
  unit: { fontFamily: F.cm, opacity: 0.8 },
  boxCell: { width: BOX, alignItems: 'center', justifyContent: 'center', alignSelf: 'stretch' },
});
