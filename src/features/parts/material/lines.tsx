import { memo, useMemo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { f0, f1, f2, n0, sum } from '@/core/figures';
import { pc, t } from '@/core/texts';
import type { AssemblyGroup, Position, ProductType } from '@/features/steel/records';
import { tagsOf } from '@/features/steel/save';
import { typeName } from '@/features/steel/settings/typeList';
import { ST } from '@/features/steel/texts';
import { Tag } from '@/shell/kit/Tag';
import { W, WT } from '@/shell/kit/tables';
import { WIcon } from '@/shell/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import type { Calculator } from './calc';

const WIDTHS = {
  pos_no: 96,
  type: 104,
  profile: 120,
  material: 84,
  qty: 56,
  length_mm: 76,
  area_m2: 70,
  weight_unit_kg: 76,
  tot: 86,
  hrs: 70,
  pct: 50,
};

type Column = keyof typeof WIDTHS;

const COLUMNS = Object.keys(WIDTHS) as Column[];
const TEXTS: Column[] = ['pos_no', 'type', 'profile', 'material'];
const BOX = 34;

const titles = (): Record<Column, string> => ({
  pos_no: ST('c_pos'),
  type: ST('c_type'),
  profile: ST('c_profile'),
  material: ST('c_material'),
  qty: ST('c_qty'),
  length_mm: ST('c_length'),
  area_m2: ST('c_area_m2'),
  weight_unit_kg: ST('c_kg_each'),
  tot: ST('c_kg_total'),
  hrs: t('Norm sa'),
  pct: '%',
});

export const widthOf = (scale: number) => BOX + scale * sum(COLUMNS, column => WIDTHS[column]);

/** Of a phone that is set to larger letters. */
type Scaled = { scale: number };

const cell = (column: Column, scale: number) => [styles.cell, { width: WIDTHS[column] * scale }];
const figure = (column: Column) => !TEXTS.includes(column) && styles.figure;

export function HeaderLine({ scale, isOn, onTick }: Scaled & { isOn: boolean; onTick: () => void }) {
  const title = titles();
  return (
    <View style={[styles.line, styles.header]}>
      <Box isOn={isOn} label={t('Tümü')} onPress={onTick} />
      {COLUMNS.map(column => (
        <TrText key={column} numberOfLines={2} style={[WT.h3, cell(column, scale), styles.title, figure(column)]}>
          {title[column]}
        </TrText>
      ))}
    </View>
  );
}

type AssemblyProps = { name: string; rows: readonly Position[]; calc: Calculator };

/** Stands above the positions of an assembly. */
export const AssemblyLine = memo(function AssemblyLine({ name, rows, calc }: AssemblyProps) {
  const { count, kg, hrs, pct } = useMemo(() => calc.totals(rows), [calc, rows]);
  return (
    <View style={[styles.line, styles.assembly]}>
      <TrText style={WT.bodyB}>{name || `(${ST('x_no_asm')})`}</TrText>
      <RevisionTag record={rows[0] && calc.groupOf(rows[0])} />
      <TrText
        style={WT.r}
      >{`${t('{n} poz', { n: count })} · ${f0(kg)} kg · ${f1(hrs)} ${t('sa')} · ${pc(f1(pct))}`}</TrText>
    </View>
  );
});

function RevisionTag({ record }: { record?: AssemblyGroup | Position }) {
  const tags = record?.tags_json ? tagsOf(record) : [];
  const tag = ['Rev. kaldırıldı', 'Rev. kontrol'].find(text => tags.includes(text));
  return tag && <Tag text={tag} tone={tag === 'Rev. kontrol' ? 'soon' : 'bad'} />;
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
  const texts: Record<Exclude<Column, 'pos_no' | 'type'>, string> = {
    profile: position.profile ?? '',
    material: position.material ?? '',
    qty: f0(position.qty),
    length_mm: n0(position.length_mm) ? f0(position.length_mm) : '',
    area_m2: n0(position.area_m2) ? f2(position.area_m2) : '',
    weight_unit_kg: f2(position.weight_unit_kg),
    tot: f2(position.weight_total_kg),
    hrs: f1(hours),
    pct: f0(pct),
  };
  return (
    <Pressable
      disabled={!onPress}
      onPress={() => onPress?.(position)}
      style={({ pressed }) => [styles.line, isSelected && styles.selected, pressed && styles.pressed]}
    >
      <Box isOn={isSelected} label={position.pos_no || ST('c_pos')} onPress={() => onTick(position.id)} />
      <View style={cell('pos_no', scale)}>
        <TrText style={[WT.sm, styles.strong]}>{position.pos_no}</TrText>
        <RevisionTag record={position} />
      </View>
      <View style={cell('type', scale)}>
        <TypeChip type={type} fallback={position.type_key} />
      </View>
      {COLUMNS.slice(2).map(column => (
        <TrText key={column} style={[WT.sm, column === 'hrs' && styles.strong, cell(column, scale), figure(column)]}>
          {texts[column as keyof typeof texts]}
        </TrText>
      ))}
    </Pressable>
  );
});

function TypeChip({ type, fallback }: { type?: ProductType; fallback?: string | null }) {
  if (!type) return <TrText style={WT.cap}>{fallback}</TrText>;
  return (
    <TrText numberOfLines={2} style={[styles.chip, { backgroundColor: type.color || W.ind }]}>
      {typeName(type)} <TrText style={styles.unit}>{type.unit}</TrText>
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
    <View style={[styles.box, isOn && styles.checked]}>{isOn && <WIcon name="check" size={12} color={W.onInd} />}</View>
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
  header: { borderBottomWidth: 2, borderBottomColor: W.indT, backgroundColor: W.quiet },
  assembly: { gap: 10, paddingHorizontal: 8, backgroundColor: W.quiet },
  selected: { backgroundColor: W.sel },
  pressed: { backgroundColor: W.press },
  cell: { paddingHorizontal: 6, paddingVertical: 6, gap: 3 },
  figure: { textAlign: 'right' },
  title: { paddingHorizontal: 4, fontSize: 12.5, letterSpacing: 0.2 },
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
  box: {
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: W.fld,
    borderRadius: 3,
  },
  checked: { borderColor: W.ind, backgroundColor: W.ind },
});
