import { createContext, useContext, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Link } from '@/kit/Link';
import { ScrollTable } from '@/kit/ScrollTable';
import { Tag } from '@/kit/Tag';
import { TickBox } from '@/kit/TickBox';
import type { DataColumn } from '@/kit/tableLines';
import { WT } from '@/kit/tables';
import { useStable } from '@/kit/useStable';
import { openHref } from '@/shell/links/openHref';
import type { PackUnit } from '@/steel/packing';
import { TrText } from '@/ui/TrText';

const FAULTS: Record<string, string> = { missing: 'Eksik', damaged: 'Hasarlı' };

const TOTAL = '_t';

type Props = {
  pid: number;
  units: readonly PackUnit[];
  /** The weight of the list. */
  kg: number;
  loaded: ReadonlySet<string>;
  /** Missing when nothing is being loaded. */
  onLoad?: (unit: PackUnit) => unknown;
};

/** The units on the truck. A tick draws the boxes again, not the lines of a long list. */
const LoadedCtx = createContext<Props['loaded']>(new Set());

/** What stands on the truck, unit by unit. */
export function UnitTable({ pid, units, kg, loaded, onLoad }: Props) {
  const canLoad = !!onLoad;
  const load = useStable((unit: PackUnit) => onLoad?.(unit));
  const columns = useMemo(() => columnsOf(pid, canLoad ? load : undefined), [pid, canLoad]);
  const rows = useMemo(() => {
    const total = { key: TOTAL, kg, profile: '', zone: '', stage: '' } as PackUnit;
    return units.length ? [...units, total] : [];
  }, [units, kg]);
  return (
    <LoadedCtx value={loaded}>
      <ScrollTable columns={columns} rows={rows} keyOf={({ key }) => key} empty={t('Pakete henüz parça eklenmedi.')} />
    </LoadedCtx>
  );
}

const columnsOf = (pid: number, onLoad: Props['onLoad']): DataColumn<PackUnit>[] => [
  {
    key: 'label',
    title: t('Montaj grubu / parça'),
    width: onLoad ? 190 : 150,
    render: unit =>
      unit.key === TOTAL ? (
        <TrText style={WT.bodyB}>{t('TOPLAM')}</TrText>
      ) : (
        <UnitName pid={pid} unit={unit} onLoad={onLoad} />
      ),
  },
  { key: 'profile', title: t('Profil'), width: 110 },
  {
    key: 'count',
    title: t('Adet (sütun)'),
    width: 72,
    num: true,
    render: ({ key, count }) => key !== TOTAL && numberText(count),
  },
  {
    key: 'maxLen',
    title: t('En uzun mm'),
    width: 92,
    num: true,
    render: ({ key, maxLen }) => key !== TOTAL && (maxLen ? numberText(maxLen) : <TrText style={WT.note}>—</TrText>),
  },
  {
    key: 'kg',
    title: t('Toplam kg'),
    width: 96,
    num: true,
    render: unit =>
      unit.key === TOTAL ? <TrText style={WT.bodyB}>{numberText(unit.kg, 1)}</TrText> : numberText(unit.kg, 1),
  },
  { key: 'zone', title: t('Bölge'), width: 96 },
  { key: 'stage', title: t('Aşama'), width: 80, render: ({ stage }) => !!stage && <Tag text={stage} /> },
];

type NameProps = Pick<Props, 'pid' | 'onLoad'> & { unit: PackUnit };

function UnitName({ pid, unit, onLoad }: NameProps) {
  const { kind, id, label, name, recv } = unit;
  const fault = FAULTS[recv];
  const text = dotted(label, name);
  const part = `/part.php?pid=${pid}&kind=${kind}&id=${encodeURIComponent(id)}`;
  return (
    <View style={styles.unit}>
      {onLoad && <LoadTick label={text} unit={unit} onLoad={onLoad} />}
      <View style={[styles.name, !onLoad && styles.alone]}>
        <Link onPress={() => openHref(part, text)}>
          {label || '—'}
          {!!name && <TrText style={WT.note}> · {name}</TrText>}
        </Link>
        {fault && <Tag tone="late" text={t(fault)} />}
      </View>
    </View>
  );
}

const LoadTick = ({ label, unit, onLoad }: Required<Pick<NameProps, 'unit' | 'onLoad'>> & { label: string }) => (
  <TickBox label={label} isOn={useContext(LoadedCtx).has(unit.key)} onPress={() => onLoad(unit)} />
);

const styles = StyleSheet.create({
  // The box brings the room around itself that the cell has.
  unit: { flexDirection: 'row', marginLeft: -12, marginVertical: -10 },
  name: { flex: 1, gap: 2, paddingVertical: 12 },
  alone: { marginLeft: 12 },
});
