import { memo, useMemo } from 'react';
import { View } from 'react-native';
import { t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import { SideScroll } from '@/kit/SideScroll';
import { W } from '@/kit/tables';
import { useGrow } from '@/kit/useGrow';
import { useNearby } from '@/kit/useNearby';
import type { Position } from '@/steel/records';
import { useLetterScale } from '@/ui/letterScale';
import { byAssembly, type Calculator } from './calc';
import { AssemblyLine, PositionLine, TitleLine, widthOf } from './lines';
import { Summary } from './Summary';

/** Lines drawn and forgotten together. */
const STRETCH = 15;

/** A shorter table keeps all lines. */
const LONG = 150;

type Props = {
  rows: readonly Position[];
  calc: Calculator;
  selected: ReadonlySet<string>;
  /** These stay the same functions, or every line would be drawn again. */
  onTick: (id: string) => void;
  onTickAll: () => void;
  onOpen?: (position: Position) => void;
};

/** The positions under their assemblies. Of thousands only those near the window are drawn. */
export const PositionTable = memo(function PositionTable({ rows, calc, selected, onTick, onTickAll, onOpen }: Props) {
  const lines = useMemo(() => [...byAssembly(rows)].flatMap(([name, parts]) => [{ name, parts }, ...parts]), [rows]);
  const shown = Math.ceil(useGrow(lines.length) / STRETCH);
  const { table, look, from, to, keep, room } = useNearby(lines.length > LONG);
  const scale = useLetterScale();
  const { count, kg, hrs, pct } = useMemo(() => calc.totals(rows), [rows, calc]);
  const isAll = useMemo(() => rows.every(({ id }) => selected.has(id)), [rows, selected]);

  const draw = (line: (typeof lines)[0]) =>
    'parts' in line ? (
      <AssemblyLine key={`assembly ${line.name}`} name={line.name} rows={line.parts} calc={calc} />
    ) : (
      <PositionLine
        key={line.id}
        position={line}
        type={calc.typeOf(line.type_key)}
        hours={calc.hrs(line)}
        pct={calc.pct(line)}
        scale={scale}
        isSelected={selected.has(line.id)}
        onTick={onTick}
        onPress={onOpen}
      />
    );

  const end = Math.min(to, shown);
  const stretches = Array.from({ length: Math.max(0, end - from) }, (_, i) => from + i);
  return (
    <>
      <Summary>
        {t('{n} poz · {kg} kg · {h} norm sa · {p}', {
          n: count,
          kg: numberText(kg),
          h: numberText(hrs, 1),
          p: percentText(pct, 1),
        })}
      </Summary>
      <SideScroll ground={W.pan} arrowTop={16}>
        <View ref={table} onLayout={look} style={{ width: widthOf(scale) }}>
          <TitleLine scale={scale} isOn={isAll} onTick={onTickAll} />
          <View style={{ height: room(0, Math.min(from, shown)) }} />
          {stretches.map(stretch => (
            <View key={stretch} onLayout={event => keep(stretch, event.nativeEvent.layout.height)}>
              {lines.slice(stretch * STRETCH, (stretch + 1) * STRETCH).map(draw)}
            </View>
          ))}
          <View style={{ height: room(to, shown) }} />
        </View>
      </SideScroll>
    </>
  );
});
