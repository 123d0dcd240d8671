import { useMemo } from 'react';
import { f0, f2, sum } from '@/core/figures';
import { t } from '@/core/texts';
import { ScrollTable } from '@/kit/ScrollTable';
import type { DataColumn } from '@/kit/tableLines';
import { W, WT } from '@/kit/tables';
import type { Position } from '@/steel/records';
import { ST } from '@/steel/texts';
import { TrText } from '@/ui/TrText';
import { type Calculator, type RollupEntry, rollup } from './calc';
import { Summary } from './Summary';

type Line = RollupEntry | { pos_no: '_t'; qty: number; kg: number };

const MOST_NAMES = 6;

/** How much of each position number the rows need together. */
export function RollupTable({ rows, calc }: { rows: readonly Position[]; calc: Calculator }) {
  const columns = useMemo(columnsOf, []);
  const entries = useMemo(() => rollup(rows, calc), [rows, calc]);
  const lines = useMemo((): Line[] => {
    return [...entries, { pos_no: '_t', qty: sum(entries, ({ qty }) => qty), kg: sum(entries, ({ kg }) => kg) }];
  }, [entries]);
  const total = lines.at(-1);
  return (
    <>
      <Summary>
        {t('{n} farklı poz no · {q} adet · {kg} kg', { n: entries.length, q: f0(total?.qty), kg: f0(total?.kg) })}
      </Summary>
      <ScrollTable columns={columns} rows={lines} keyOf={line => line.pos_no} />
    </>
  );
}

function columnsOf(): DataColumn<Line>[] {
  const strong = (text: string) => <TrText style={WT.bodyB}>{text}</TrText>;
  /** Empty on the line with the total. */
  const own = (write: (entry: RollupEntry) => string) => (line: Line) => ('usedIn' in line ? write(line) : '');
  return [
    { key: 'pos_no', title: ST('c_pos_no'), width: 110, render: PosNo },
    { key: 'profile', title: ST('c_profile'), width: 120, render: own(entry => entry.profile) },
    { key: 'material', title: ST('c_material'), width: 90, render: own(entry => entry.material) },
    {
      key: 'length_mm',
      title: ST('c_len_mm'),
      width: 84,
      num: true,
      render: own(entry => (entry.length_mm ? f0(entry.length_mm) : '')),
    },
    { key: 'unit_kg', title: ST('c_kg_each'), width: 94, num: true, render: own(entry => f2(entry.unit_kg)) },
    { key: 'qty', title: ST('c_total_qty'), width: 126, num: true, render: line => strong(f0(line.qty)) },
    {
      key: 'kg',
      title: ST('c_kg_total'),
      width: 96,
      num: true,
      render: line => ('usedIn' in line ? f2(line.kg) : strong(f2(line.kg))),
    },
    { key: 'usedIn', title: ST('c_in_assemblies'), width: 150, render: own(entry => namesOf(entry.usedIn)) },
  ];
}

function PosNo(line: Line) {
  if (!('usedIn' in line)) return <TrText style={WT.bodyB}>{ST('x_total')}</TrText>;
  return (
    <>
      <TrText style={WT.bodyB}>{line.pos_no}</TrText>
      {line.mixed && <TrText style={[WT.cap, { color: W.red }]}>{t('karışık')}</TrText>}
    </>
  );
}

function namesOf(assemblies: ReadonlySet<string>) {
  const names = [...assemblies].slice(0, MOST_NAMES).join(', ');
  return assemblies.size > MOST_NAMES ? `${names} +${assemblies.size - MOST_NAMES}` : names || '—';
}
